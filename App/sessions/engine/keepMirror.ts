import { type Store } from '@reduxjs/toolkit'

import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { getAsyncStorageItem } from '#/shell/storedValues'
import { type RootState } from '#/state/rootState'
import { type TimedSession, timedSessions, type TimerSliceState } from '#/state/timer'

import { linkedPumpKeys, type Mirror, mirrorOf, voiceCommandsOf, voiceNotesAfter } from './mirror'

async function write(changes: Mirror): Promise<void> {
  const entries = Object.entries(changes)
  const removed = entries.flatMap(([key, value]) => (value === null ? [key] : []))
  const set = entries.flatMap(([key, value]) =>
    value === null ? [] : [[key, String(value)] as const],
  )
  await Promise.all([
    removed.length > 0 && keyValueStore.multiRemove(removed),
    set.length > 0 && keyValueStore.multiSet(set),
  ])
}

/** Clears the voice assistant's last command, if it was about a session of this kind. */
export async function forgetVoiceCommand(kind: TimedSession): Promise<void> {
  const { LAST_SIRI_SESSION } = GlobalConstants
  const command = await getAsyncStorageItem(LAST_SIRI_SESSION)
  if (voiceCommandsOf[kind].includes(command)) await write({ [LAST_SIRI_SESSION]: '' })
}

async function forgetVoiceSession(kind: TimedSession): Promise<void> {
  await Promise.all([forgetVoiceCommand(kind), write(voiceNotesAfter[kind])])
}

/** Writes what has changed of the mirror, now and after each change, until the result is called. */
export function keepMirror(store: Store<RootState>): () => void {
  let mirrored: TimerSliceState | undefined
  let written: Mirror = {}

  function update() {
    const { timer, home } = store.getState()
    if (timer === mirrored) return
    const changes: Mirror = {}
    for (const kind of timedSessions) {
      for (const [key, value] of Object.entries(mirrorOf[kind](timer))) {
        if (home.isPumpSessionActive && linkedPumpKeys.includes(key)) delete written[key]
        else if (value !== written[key]) changes[key] = written[key] = value
      }
      if (mirrored?.sessions[kind] && !timer.sessions[kind]) {
        forgetVoiceSession(kind).catch(() => undefined)
      }
    }
    mirrored = timer
    // The slice is the truth. After a failure, its next change writes everything again.
    write(changes).catch(() => (written = {}))
  }

  update()
  return store.subscribe(update)
}
