import { useRef, useState } from 'react'
import { useStore } from 'react-redux'

import { returnToTab, useEntrySave } from '#/components/entry'
import { type EntryValues } from '#/services/entries/saveEntry'
import { type RootState } from '#/state/rootState'
import { type TimedSession, TimerActions, type TimerSliceState } from '#/state/timer'

import { useStopwatchBaby } from './useSessionBaby'
import { useSessionStart } from './useSessionStart'

/** Makes the entry of the paused stopwatches, or nothing when it is not to be saved. */
type BuildEntry = (timer: TimerSliceState) => Omit<EntryValues, 'trackAt'> | undefined

type Options = Omit<NonNullable<Parameters<typeof useEntrySave>[0]>, 'baby'> & {
  /** The session has been saved or discarded: time to clear what else belonged to it. */
  onEnd?: () => void
}

/**
 * A timed session as its screen sees it. `save` pauses it and saves it under its own id; it is cleared
 * only once the phone has the entry, so after a refusal everything is still there.
 */
export function useSession(kind: TimedSession, { onEnd, ...options }: Options = {}) {
  const store = useStore<RootState>()
  const { start, setStart, forgetStart } = useSessionStart(kind)
  const baby = useStopwatchBaby(kind)
  const saving = useEntrySave({ ...options, baby })
  /** Rises with each end. As a `key`, it empties a field that holds its own value. */
  const [edition, setEdition] = useState(0)
  const hasEnded = useRef(false)
  /**
   * The screen takes a moment to close, in which a press would save the emptied stopwatch. One that
   * was covered at that moment stays open, and may time another session.
   */
  const isOver = () => hasEnded.current && !store.getState().timer.sessions[kind]

  function end() {
    hasEnded.current = true
    forgetStart()
    store.dispatch(TimerActions.clearSession(kind))
    setEdition((before) => before + 1)
    onEnd?.()
  }

  async function save(build: BuildEntry): Promise<void> {
    if (isOver()) return
    store.dispatch(TimerActions.pauseSession(kind))
    const { timer } = store.getState()
    const values = build(timer)
    if (!values) return
    const session = timer.sessions[kind]
    await saving.save(
      { ...values, trackAt: session?.start ?? start, babyId: session?.babyId },
      { id: session?.id, onStored: end },
    )
  }

  function discard(leave: () => unknown = returnToTab) {
    end()
    leave()
  }

  return { ...saving, start, setStart, save, discard, isOver, edition }
}
