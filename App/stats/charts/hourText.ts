import { deviceLocale } from '#/platform/locale'

/** An hour of the day as the phone's clock shows it: "14:00" or "2:00 pm". */
export function hourText(hour: number, minutes = '00'): string {
  if (deviceLocale.uses24HourClock()) return `${hour}:${minutes}`
  return `${hour % 12 || 12}:${minutes} ${hour < 12 ? 'am' : 'pm'}`
}
