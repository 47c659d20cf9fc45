import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { type ReleaseNote } from '#/state/serverRecords'

import { createDashboardData } from './data/dashboardData'
import { createProgress } from './data/progress'
import { checkBabyBirth } from './journeyStage'
import { useNow } from '#/components/useNow'
import { useReturnToFront } from '#/components/useReturnToFront'

/** Keeps the phone up to date while the dashboard lives, and tells what there is to see of it. */
export function useDashboard() {
  const store = useStore<RootState>()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const hasBaby = useAppSelector(({ home }) => Boolean(home.selected_baby.babyId))
  const birthday = useAppSelector(({ home }) => home.selected_baby.birthday)
  const isInFront = useIsFocused()
  const now = useNow()
  const [percentage, setPercentage] = useState<number>()
  /** Until the first load has ended, a phone that has nothing yet shows that something is coming. */
  const [isWaiting, setWaiting] = useState(() => isOnline && !GetterSetter.getDashboardLoaded())
  const [hasFailed, setFailed] = useState(false)
  const [notes, setNotes] = useState<readonly ReleaseNote[]>([])
  const [endedDownloads, setEndedDownloads] = useState(0)
  const [data] = useState(() => {
    GetterSetter.setCompletedApis(0)
    return createDashboardData(store, createProgress(setPercentage), {
      onBusy: (isBusy) => {
        if (!isBusy) setWaiting(false)
      },
      onFailed: setFailed,
      onNotes: setNotes,
      onDownloadEnd: () => setEndedDownloads((count) => count + 1),
    })
  })

  useEffect(() => data.start(), [data])
  useReturnToFront(data.comeBack)
  useEffect(() => {
    if (isInFront) data.comeForward()
  }, [data, isInFront])
  useEffect(() => {
    if (isOnline && isInFront) checkBabyBirth({ birthday }).catch(console.warn)
  }, [isOnline, isInFront, birthday])

  return {
    now,
    percentage,
    notes,
    endedDownloads,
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
