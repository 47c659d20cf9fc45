import { use, useEffect, useState } from 'react'
import { AppState } from 'react-native'
import { useStore } from 'react-redux'

import { DialogStackContext } from '#/components/dialog'
import { useNow } from '#/components/useNow'
import { restartApp } from '#/platform/restart'
import { noteTimeZone } from '#/services/profile'
import { isSaveUnderWay } from '#/services/sync/saveAndSend'
import { findNewZone } from '#/shell/dates'
import { NavigationService, tabs } from '#/shell/navigation'
import { isPumpInSession } from '#/state/home/pumpLink'
import { type RootState } from '#/state/rootState'

/** Milliseconds. In that time a link, widget or notification that opened the app has led somewhere. */
const pause = 3000

/** Here nothing is entered. A shop's page may hold an order. */
const restingPlaces: readonly (string | undefined)[] = [
  tabs.Baby,
  tabs.Stats,
  tabs.Album,
  tabs.More,
]

const checkAt = (time: number) => ({ time, newZone: findNewZone() })

/** Also while she stays in the app: a phone often learns of its new zone a little after she has opened it. */
function useZoneCheck() {
  const time = useNow()
  const [check, setCheck] = useState(() => checkAt(time))
  if (check.time !== time) setCheck(checkAt(time))
  return check
}

/**
 * After a flight the script has to start again to learn the phone's time zone. It does once the user is
 * at one of the tabs and nothing is under way that she or a pump would lose.
 */
export function TimeZoneChange() {
  const store = useStore<RootState>()
  const dialogs = use(DialogStackContext)
  const { newZone } = useZoneCheck()
  // Without a stored profile, the next start tries again.
  useEffect(() => void noteTimeZone().catch(() => undefined), [newZone])

  useEffect(() => {
    if (!newZone) return undefined
    const isAtRest = () =>
      AppState.currentState === 'active' &&
      restingPlaces.includes(NavigationService.routeInFront()) &&
      !dialogs?.shown().length &&
      !isSaveUnderWay() &&
      !isPumpInSession(store.getState())
    const waiting = setInterval(() => {
      if (!isAtRest()) return
      clearInterval(waiting)
      void restartApp()
    }, pause)
    return () => clearInterval(waiting)
  }, [newZone, dialogs, store])

  return null
}
