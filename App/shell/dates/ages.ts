/** How long ago something was, in the user's language. */
import { counted, t } from '#/i18n'
import { now } from '#/platform/clock'

import { oneDay, oneHour, oneMinute } from './lengths'
import { toDate, type Moment } from './moments'

const month = 30 * oneDay
const year = 365 * oneDay

function distance(one: Moment, other: Moment) {
  const length = Math.abs(toDate(other).getTime() - toDate(one).getTime())
  return {
    days: Math.floor(length / oneDay),
    hours: Math.floor(length / oneHour) % 24,
    minutes: Math.floor(length / oneMinute) % 60,
  }
}

/**
 * Some languages say "ago" first ("il y a 5 min"). Their tables have that word in `time.ago`, the
 * others have it in the units ("mins ago").
 */
const ago = (time: string) => t('time.ago', { time })

/** To the minute: "1 day, 2 h, 5 mins ago". The order of the two moments doesn't matter. */
export function diffInHoursMinutes(one: Moment, other: Moment): string {
  const { days, hours, minutes } = distance(one, other)
  if (days > 0 && hours === 0 && minutes === 0) {
    return ago(`${days} ${t(days === 1 ? 'time.day_ago' : 'time.days_ago')}`)
  }
  const comma = t('time.separator')
  const wholeDays = days > 0 ? `${days} ${t(days === 1 ? 'time.day' : 'time.days')}${comma} ` : ''
  if (minutes === 0 && hours === 0) return t('time.just_now')
  if (minutes === 0) {
    return ago(`${wholeDays}${hours} ${t(hours === 1 ? 'time.hour_ago' : 'time.hours_ago')}`)
  }
  const wholeHours = hours > 0 ? `${hours} ${t('time.h')}${comma} ` : ''
  const rest = minutes === 1 ? `1 ${t('time.min_ago')}` : `${minutes} ${t('time.mins_ago')}`
  return ago(wholeDays + wholeHours + rest)
}

/** Age of stored milk by its largest part: "2 days old". */
export function getMilkAge(one: Moment, other: Moment): string {
  const { days, hours, minutes } = distance(one, other)
  if (days > 0) return counted(days, t(days === 1 ? 'time.day_old' : 'time.days_old'))
  if (hours > 0) return `${hours} ${t('time.h_old')}`
  if (minutes > 0)
    return minutes === 1 ? `1 ${t('time.min_old')}` : `${minutes} ${t('time.mins_old')}`
  return t('time.just_now')
}

/** By the largest part that has passed in full: "5 mins ago". "" for a moment just ahead. */
export function diffInDaysFromNow(moment: Moment, at: number = now()): string {
  const passed = at - toDate(moment).getTime()
  const length = Math.abs(passed)
  const steps = [
    [year, t('time.year_ago'), t('time.years_ago')],
    [month, t('time.month_ago'), t('time.months_ago')],
    [oneDay, `1 ${t('time.day_ago')}`, t('time.days_ago')],
    [oneHour, `1 ${t('time.hour_ago')}`, t('time.hours_ago')],
    [oneMinute, `1 ${t('time.min_ago')}`, t('time.mins_ago')],
  ] as const
  for (const [unit, single, several] of steps) {
    const count = Math.floor(length / unit)
    if (count > 1) return ago(counted(count, several))
    if (count === 1) return passed > 0 ? ago(single) : ''
  }
  return passed >= 0 ? t('time.just_now') : ''
}
