/*
 * Asks the phone at each call and fills the gaps: a missing time zone comes from `Intl`, an
 * unknown clock setting counts as 24 hours.
 */
import { getCalendars, getLocales } from 'expo-localization'

import { plainTag } from './plainTag'
import { type DeviceLocale } from './types'

export type { DeviceLocale }

export const deviceLocale: DeviceLocale = {
  languages: () => getLocales().map(({ languageTag }) => plainTag(languageTag)),
  timeZone: () => getCalendars()[0].timeZone ?? Intl.DateTimeFormat().resolvedOptions().timeZone,
  uses24HourClock: () => getCalendars()[0].uses24hourClock ?? true,
}
