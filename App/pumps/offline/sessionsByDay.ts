/*
 * Groups pumping entries by calendar day for a sectioned list, with the formatted date as both key
 * and title.
 */
import { GlobalConstants } from '#/shell/constants'
import { formatDate, newestFirst } from '#/shell/dates'
import { type Tracking } from '#/storage/records'

type Entry = Pick<Tracking, 'trackAt' | 'trackingType' | 'isMother'>

const isPumping = ({ trackingType, isMother }: Entry) =>
  trackingType === GlobalConstants.TRACKING_TYPE_PUMPING && !isMother

/** The pumping sessions among the entries, the newest first. `locale` is the phone's language tag. */
export function sessionsByDay<Session extends Entry>(entries: readonly Session[], locale: string) {
  // Any other tag, even another English one, puts the day first: 5 March 2026 is 05/03/2026.
  const pattern = locale === 'en-US' ? 'MM/DD/YYYY' : 'DD/MM/YYYY'
  const days = new Map<string, Session[]>()
  // A Map keeps the order in which its keys were added, so sorting before grouping puts both the
  // days and the sessions of a day newest first.
  for (const session of newestFirst(entries.filter(isPumping))) {
    const day = formatDate(session.trackAt, pattern)
    days.set(day, [...(days.get(day) ?? []), session])
  }
  return [...days].map(([title, items]) => ({ key: title, title, items }))
}
