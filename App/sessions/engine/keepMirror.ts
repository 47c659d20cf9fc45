import { type Store } from '@reduxjs/toolkit'

import { GlobalConstants } from '#/shell/constants'
import { changeStoredTexts, getAsyncStorageItem } from '#/shell/storedValues'
import { type PumpSession } from '#/state/home/pumpSessions'
import { type RootState } from '#/state/rootState'
import { type TimedSession, timedSessions, type TimerSliceState } from '#/state/timer'

import { type Mirror, mirrorOf, pumpingOnPump, voiceCommandsOf, voiceNotesAfter } from './mirror'

/** Clears the voice assistant's last command, if it was about a session of this kind. */
export async function forgetVoiceCommand(kind: TimedSession): Promise<void> {
  const { LAST_SIRI_SESSION } = GlobalConstants
  const command = await getAsyncStorageItem(LAST_SIRI_SESSION)
  if (voiceCommandsOf[kind].includes(command)) await changeStoredTexts({ [LAST_SIRI_SESSION]: '' })
}

async function forgetVoiceSession(kind: TimedSession): Promise<void> {
  await Promise.all([forgetVoiceCommand(kind), changeStoredTexts(voiceNotesAfter[kind])])
}

/** Writes what has changed of the mirror, now and after each change, until the result is called. */
export function keepMirror(store: Store<RootState>): () => void {
  let mirrored: { timer?: TimerSliceState; onPump?: PumpSession } = {}
  let written: Mirror = {}

  function update() {
    const { timer } = store.getState()
    const onPump = pumpingOnPump(store.getState())
    if (timer === mirrored.timer && onPump === mirrored.onPump) return
    const changes: Mirror = {}
    for (const kind of timedSessions) {
      for (const [key, value] of Object.entries(mirrorOf[kind](timer, onPump))) {
        if (value !== written[key]) changes[key] = written[key] = value
      }
      if (mirrored.timer?.sessions[kind] && !timer.sessions[kind]) {
        forgetVoiceSession(kind).catch(() => undefined)
      }
    }
    mirrored = { timer, onPump }
    // The slice is the truth. After a failure, its next change writes everything again.
    changeStoredTexts(changes).catch(() => (written = {}))
  }

  update()
  return store.subscribe(update)
}
