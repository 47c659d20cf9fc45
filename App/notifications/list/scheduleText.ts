import { currentLocale, isRtl, t } from '#/i18n'
import { formatDate, toDate } from '#/shell/dates'
import { type ReminderSchema } from '#/storage/records'

import { isCountdown } from '../reminderRules'

/** With the digits and the calendar that the rest of the app shows. */
function longDate(date: Date): string {
  const locale = `${currentLocale().slice(0, 2)}-u-ca-gregory-nu-latn`
  return date.toLocaleDateString(locale, { year: 'numeric', month: 'long', day: 'numeric' })
}

/** When a reminder rings: "May 10, 2026 , 14:30", or "14:30 Every 2 hours 0 min". */
export function scheduleText(reminder: ReminderSchema, is24Hour: boolean): string {
  const { time, countdownHours: hours, countdownMinutes: minutes } = reminder
  const clock = formatDate(time, is24Hour ? 'HH:mm' : 'hh:mm A')
  if (!isCountdown(reminder)) return `${longDate(toDate(time))} ${t('time.separator')} ${clock}`
  const hourUnit = t(hours > 1 ? 'time.hours' : 'time.hour')
  const minuteUnit = t(minutes > 1 ? 'time.mins' : 'time.min')
  // Without the mark, the hours would join the English word and stand beside the Arabic for minutes.
  const direction = isRtl() ? '\u200f' : ''
  return `${clock} Every ${direction}${hours} ${hourUnit} ${minutes} ${minuteUnit}`
}
