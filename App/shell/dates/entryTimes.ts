import { now } from '#/platform/clock'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'

import { isWallClock, type Moment, timestampOf, toDate } from './moments'
import type * as ZoneTable from './zoneTable'

/** Read on its first use: it is large, and few users have chosen another zone than their phone's. */
// eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would read it at start
const zoneTable = (): typeof ZoneTable => require('./zoneTable')

/**
 * The time of an entry as it is stored: in the user's own zone and with its offset. A text without
 * an offset is a time on the wall there. Rejects for what is no time at all.
 */
export async function appendTimeZone(moment: Moment = now()): Promise<string> {
  const date = toDate(moment)
  if (Number.isNaN(date.getTime())) throw new RangeError('Not a time')
  const name = await getStoredText(GlobalConstants.SELECTED_TIME_ZONE)
  // The engine's answer, since `formatDate` goes by the engine's clock.
  const isPhones = !name || name === Intl.DateTimeFormat().resolvedOptions().timeZone
  const zone = isPhones ? undefined : zoneTable().findZone(name)
  if (!zone) return timestampOf(date)
  return zoneTable().writeInZone(zone, isWallClock(moment) ? moment : date)
}
