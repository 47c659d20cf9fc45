/** A phone in American English in Zurich, until a test sets it otherwise. */
import { plainTag } from './plainTag'
import { type DeviceLocale } from './types'

export type { DeviceLocale }

let device = {
  languages: ['en-US'] as readonly string[],
  timeZone: 'Europe/Zurich',
  uses24HourClock: true,
}

export function setDeviceLocale(settings: Partial<typeof device>): void {
  device = { ...device, ...settings }
}

export const deviceLocale: DeviceLocale = {
  languages: () => device.languages.map(plainTag),
  timeZone: () => device.timeZone,
  uses24HourClock: () => device.uses24HourClock,
}
