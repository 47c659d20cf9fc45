/** Which entries a view is about. */
import { addDays } from '#/components/calendar'
import { GlobalConstants } from '#/shell/constants'
import { type EntryFilter } from '#/storage/entries'

import { daysOfRange } from '../chosenRange'
import { daysToRead, type Shown } from '../sums/period'
import { type StatsType } from '../typeRow/statsHeaderConfig'
import { chosenMemberIds, type StatsView } from '../view'

const { TRACKING_TYPE_CONTRACTION, TRACKING_TYPE_SELECT_ALL, TRACKING_TYPE_DAILY_TRACK } =
  GlobalConstants

function ofType(type: StatsType, babyId = ''): EntryFilter {
  if (type === TRACKING_TYPE_CONTRACTION) return { of: 'mother' }
  const isMixed = type === TRACKING_TYPE_SELECT_ALL || type === TRACKING_TYPE_DAILY_TRACK
  return { of: { babyId }, trackingType: isMixed ? undefined : type }
}

/** Contractions are the user's own, whoever is chosen. */
export function listFilter(view: StatsView, today: string): EntryFilter {
  const { typeSelected, babyId, listRange } = view
  const filter = { ...ofType(typeSelected, babyId), days: daysOfRange(listRange, today) }
  return filter.of === 'mother' ? filter : { ...filter, memberIds: chosenMemberIds(view) }
}

/** The dashboard never filters by member. */
export function dashboardFilter(shown: Shown, babyId: string | undefined): EntryFilter {
  return { ...ofType(shown.type, babyId), days: daysToRead(shown) }
}

/** A baby's day is asked for with the day before, whose sleep may reach into it. */
export function withDayBefore(filter: EntryFilter): EntryFilter {
  const { of, days } = filter
  if (of === 'mother' || !days || days.from !== days.to) return filter
  return { ...filter, days: { from: addDays(days.to, -1), to: days.to } }
}
