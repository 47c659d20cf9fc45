import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'react-redux'

import { now } from '#/platform/clock'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

import { liveValues, modelOf } from './liveRules'

export const linkedValues = ({ home }: RootState) => liveValues(GetterSetter.getPumpName(), home)

/** The seconds of the session as the linked pump last reported them. */
export const secondsOnPump = (state: RootState) => linkedValues(state).timer

/**
 * Whether the screen mirrors a pump: from its opening, or from the moment at which a pump connects.
 * Nothing switches it back. `onTakeOver` is called when a pump takes the place of the stopwatch, but
 * not when it comes back to a session of its own, nor while a paused stopwatch waits to be saved.
 */
export function useLink(isOpenedLinked: boolean, onTakeOver: () => void) {
  const store = useStore<RootState>()
  const [hasConnected, setConnected] = useState(false)
  const isLinked = isOpenedLinked || hasConnected
  if (isOpenedLinked && !hasConnected) setConnected(true)

  const takeOver = useEffectEvent(onTakeOver)
  useEffect(() => {
    if (isLinked) return
    let { home } = store.getState()
    return store.subscribe(() => {
      const before = home
      home = store.getState().home
      if (before.isConnected || !home.isConnected) return
      setConnected(true)
      const isPaused = store.getState().timer.pumpingState === 'pause'
      if (!isPaused && !before.isPumpSessionActive && !before.watchedSession) takeOver()
    })
  }, [isLinked, store])

  const isRunning = useAppSelector(({ home }) => home.pumpRunning)
  const title = useAppSelector(() => modelOf(GetterSetter.getPumpName())?.title)
  return { isLinked, title, start: usePumpStart(isRunning) }
}

/** The pump link dates a session back from its end by the time that the pump has counted. */
function usePumpStart(isRunning: boolean): number {
  const store = useStore<RootState>()
  const isBegun = useAppSelector(
    (state) => Boolean(state.home.isPumpSessionActive) && secondsOnPump(state) > 0,
  )
  const reckon = () => ({
    isRunning,
    isBegun,
    start: now() - (isBegun ? secondsOnPump(store.getState()) * 1000 : 0),
  })
  const [known, setKnown] = useState(reckon)
  if (known.isRunning !== isRunning || known.isBegun !== isBegun) setKnown(reckon)
  return known.start
}
