import { now } from '#/platform/clock'

import { findNewZone } from './engineZone'
import { isWallClock, type Moment, timestampOf, toDate } from './moments'
import type * as ZoneTable from './zoneTable'

/** Read on its first use: it is large, and needed only until the script has restarted after a flight. */
// eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would read it at start
const zoneTable = (): typeof ZoneTable => require('./zoneTable')

/**
 * The time of an entry as it is stored: in the zone where the phone is, with its offset. A text without
 * an offset is a time on the wall there. Rejects for what is no time at all.
 */
export async function appendTimeZone(moment: Moment = now()): Promise<string> {
  const date = toDate(moment)
  if (Number.isNaN(date.getTime())) throw new RangeError('Not a time')
  const name = findNewZone()
  const zone = name && zoneTable().findZone(name)
  return zone
    ? zoneTable().writeInZone(zone, isWallClock(moment) ? moment : date)
    : timestampOf(date)
}
