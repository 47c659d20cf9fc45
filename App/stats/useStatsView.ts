import { useEffect, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'
import { useIsFocused } from '@react-navigation/native'

import { useAppRoute } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import {
  type ChangeView,
  firstView,
  type StatsView,
  withBaby,
  withoutSelection,
  withPumpingList,
} from './view'

/**
 * The view, with what changes it from outside: another baby, day or screen, the route's parameter, a
 * pump's session and a deep link.
 */
export function useStatsView(today: string): [StatsView, ChangeView] {
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  const [view, setView] = useState(() => firstView(babyId))
  if (view.babyId !== babyId) setView(withBaby(view, babyId))

  const [lastDay, setLastDay] = useState(today)
  if (today !== lastDay) {
    setLastDay(today)
    // The list of "Today" has other entries now.
    setView(withoutSelection)
  }

  const { params } = useAppRoute<'StatsScreen'>()
  const isInFront = useIsFocused()
  const opening = isInFront && params?.openListView ? params : undefined
  const [lastOpening, setLastOpening] = useState<typeof opening>()
  if (opening !== lastOpening) {
    setLastOpening(opening)
    if (opening) setView(withPumpingList)
  }

  const sessionId = useAppSelector(({ nav }) => nav.trackingId)
  const [lastSessionId, setLastSessionId] = useState(sessionId)
  if (sessionId !== lastSessionId) {
    setLastSessionId(sessionId)
    if (sessionId) setView((before) => ({ ...before, handedOverId: sessionId }))
  }
  if (view.handedOverId && !isInFront) setView((before) => ({ ...before, handedOverId: undefined }))
  // While rows are marked, the list would not show an entry that she adds on another screen.
  if (view.selectedTrackingItems.length > 0 && !isInFront) setView(withoutSelection)

  useEffect(() => {
    const link = DeviceEventEmitter.addListener('event.onDeepLink', () => setView(withPumpingList))
    return () => link.remove()
  }, [])

  return [view, setView]
}
