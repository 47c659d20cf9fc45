import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { addDays } from '#/components/calendar'
import { useCatchUp } from '#/components/useCatchUp'
import { GlobalConstants } from '#/shell/constants'
import { dayAsWritten } from '#/shell/dates'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { getEntryPage } from '#/storage/entries'
import { readRecords } from '#/storage/reads'
import { type Tracking } from '#/storage/records'
import { watchChanges } from '#/storage/underway'

import { dashboardFilter } from '../data/filters'
import { readMeasurements } from '../data/requests'
import { useStored } from '#/components/useStored'
import { cardTypes } from '../sums/cards'
import { isGrowthType, isWhoShown, type Shown } from '../sums/period'

import { measurementsToShow, type ServerMeasurements } from './measurements'

const noLimit = -1

/** The newest weights or lengths may have come without an amount. */
const measurementsRead = 10

/** The newest entry of each card's type up to a day: a card without entries says when the last one was. */
async function readLatest(babyId: string, day: string): Promise<Tracking[]> {
  // Anything older is a session from a pump that has lost its time.
  const days = { from: addDays(day, -3650), to: day }
  const pages = cardTypes.map((trackingType) =>
    getEntryPage(
      { of: { babyId }, trackingType, days },
      isGrowthType(trackingType) ? measurementsRead : 1,
    ),
  )
  return (await Promise.all(pages)).flat()
}

async function readShown(shown: Shown, babyId: string) {
  const filter = dashboardFilter(shown, babyId)
  const { trackingType } = filter
  const [entries, latest] = await Promise.all([
    isWhoShown(shown)
      ? readRecords('Tracking', { babyId, trackingType })
      : getEntryPage(filter, noLimit),
    shown.type === GlobalConstants.TRACKING_TYPE_SELECT_ALL ? readLatest(babyId, shown.day) : [],
  ])
  return { shown, entries, latest }
}

/**
 * The entries of the shown period, or for the WHO chart all weights or lengths since birth. It serves
 * one baby and one type. Until another period has been read, `content` is still that of the one
 * before, so that stepping through the days doesn't flicker.
 */
export function useDashboardEntries(shown: Shown, babyId: string, today: string) {
  const whoType = isWhoShown(shown) ? Number(shown.type) : undefined
  const { answer, askAgain } = useServerMeasurements(babyId, whoType, today)
  const { lastValue, hasFailed, readAgain } = useStored(['Tracking'], shown, () =>
    readShown(shown, babyId),
  )
  const content =
    lastValue && isWhoShown(lastValue.shown)
      ? { ...lastValue, entries: measurementsToShow(lastValue.entries, answer) }
      : lastValue
  return { content, hasFailed, readAgain, askForMeasurements: askAgain }
}

/** Asked for whenever the WHO chart comes into view, and when the app catches up while it shows. */
function useServerMeasurements(babyId: string, trackingType: number | undefined, today: string) {
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const birthday = useAppSelector(({ home }) => home.selected_baby.birthday) ?? ''
  const isInFront = useIsFocused()
  const [attempt, setAttempt] = useState(0)
  const [answer, setAnswer] = useState<ServerMeasurements>()
  const askAgain = () => setAttempt((count) => count + 1)
  useCatchUp(askAgain)

  useEffect(() => {
    if (trackingType === undefined || !babyId || !isOnline || !isInFront) return undefined
    let isCurrent = true
    const hasChanged = watchChanges()
    const days = { from: dayAsWritten(birthday), to: today }
    void readMeasurements(dispatch, babyId, trackingType, days).then((entries = []) => {
      if (isCurrent) setAnswer({ entries, hasChanged })
    })
    return () => {
      isCurrent = false
    }
  }, [dispatch, babyId, birthday, trackingType, today, isOnline, isInFront, attempt])

  return { answer, askAgain }
}
