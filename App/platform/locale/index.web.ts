import { plainTag } from './plainTag'
import { type DeviceLocale } from './types'

export type { DeviceLocale }

/** A browser has no clock setting of its own: its language's custom stands in for it. */
export const deviceLocale: DeviceLocale = {
  languages: () => navigator.languages.map(plainTag),
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
  uses24HourClock: () =>
    !new Intl.DateTimeFormat(navigator.language, { hour: 'numeric' }).resolvedOptions().hour12,
}
