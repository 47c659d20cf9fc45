import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

import { createDashboardData } from './data/dashboardData'
import { createProgress } from './data/progress'
import { useNow } from '#/components/useNow'

/** Keeps the phone up to date while the dashboard lives, and tells what there is to see of it. */
export function useDashboard() {
  const store = useStore<RootState>()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const hasBaby = useAppSelector(({ home }) => Boolean(home.selected_baby.babyId))
  const isInFront = useIsFocused()
  const now = useNow()
  const [percentage, setPercentage] = useState<number>()
  /** Until the first load has ended, a phone that has nothing yet shows that something is coming. */
  const [isWaiting, setWaiting] = useState(() => isOnline && !GetterSetter.getDashboardLoaded())
  const [hasFailed, setFailed] = useState(false)
  const [data] = useState(() => {
    GetterSetter.setCompletedApis(0)
    return createDashboardData(store, createProgress(setPercentage), {
      onBusy: (isBusy) => {
        if (!isBusy) setWaiting(false)
      },
      onFailed: setFailed,
    })
  })

  useEffect(() => data.start(), [data])
  useEffect(() => {
    // Looked at again with each minute, as the user may have been away since.
    if (isOnline && isInFront) data.loadOnce()
  }, [data, isOnline, isInFront, now])

  return {
    now,
    percentage,
    isLoading: isWaiting && !hasBaby,
    /** A phone that already has a baby shows that instead, and offline the note says what is wrong. */
    hasFailed: hasFailed && !hasBaby && isOnline,
    retry() {
      setWaiting(true)
      data.retry()
    },
    stopWaiting: () => setWaiting(false),
  }
}
