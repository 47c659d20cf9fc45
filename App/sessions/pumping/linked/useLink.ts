import { useState } from 'react'

import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

import { liveValues } from './liveRules'

export const linkedValues = ({ home }: RootState) => liveValues(GetterSetter.getPumpName(), home)

/** The seconds of the session as the linked pump last reported them. */
export const secondsOnPump = (state: RootState) => linkedValues(state).timer

/**
 * Whether the screen shows a pump's session: from its opening, or from the moment at which a pump connects.
 * Nothing switches it back.
 */
export function useIsLinked(isOpenedLinked: boolean): boolean {
  const isConnected = useAppSelector(({ home }) => home.isConnected)
  const [wasConnected, setWasConnected] = useState(isConnected)
  const [isLinked, setLinked] = useState(isOpenedLinked)
  if (isConnected !== wasConnected) setWasConnected(isConnected)
  if (!isLinked && (isOpenedLinked || (isConnected && !wasConnected))) setLinked(true)
  return isLinked
}
