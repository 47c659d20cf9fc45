import { GlobalConstants } from '#/shell/constants'
import { compareTimeWithPastAndFuture, oneDay } from '#/shell/dates'
import { type EntryFilter, getEntriesOutside } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

/** The sessions of a pumping list whose time can't be true, as a pump with an empty battery records them. */
export async function findInvalidSessions(filter: EntryFilter, now: number): Promise<Tracking[]> {
  if (filter.trackingType !== GlobalConstants.TRACKING_TYPE_PUMPING) return []
  // The database leaves out those that are surely valid; the rule decides on the others.
  const doubtful = await getEntriesOutside(filter, now - 9 * 365 * oneDay, now - oneDay)
  return doubtful.filter(({ trackAt }) => !compareTimeWithPastAndFuture(trackAt, now))
}
