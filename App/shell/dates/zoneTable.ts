/**
 * Time zones other than the engine's own, from a table that comes with the app: engines of phones
 * differ in what they know. It covers about five years on either side of its release.
 */
import { DateTimeFormatter, Instant, LocalDateTime, ZoneId } from '@js-joda/core'
import '@js-joda/timezone/dist/js-joda-timezone-10-year-range'

const withOffset = DateTimeFormatter.ofPattern("yyyy-MM-dd'T'HH:mm:ssxxx")

/** A moment, or a time on the wall such as "2024-03-05 14:07", written in the zone with its offset. */
export function writeInZone(zone: ZoneId, time: Date | string): string {
  const zoned =
    typeof time === 'string'
      ? LocalDateTime.parse(time.length > 10 ? time.replace(' ', 'T') : `${time}T00:00`).atZone(
          zone,
        )
      : Instant.ofEpochMilli(time.getTime()).atZone(zone)
  return zoned.format(withOffset)
}

/** Nothing for a name that the table lacks. */
export function findZone(name: string): ZoneId | undefined {
  try {
    return ZoneId.of(name)
  } catch {
    return undefined
  }
}
