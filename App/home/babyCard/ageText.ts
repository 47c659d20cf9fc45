/** How old the baby is, or how long until it is due, in the user's language. */
import { t } from '#/i18n'
import { languageCode } from '#/shell/locale'

import { daysSince, yearsAndMonthsSince } from './calendarAge'

/** These languages have another plural from five on. */
const fromFive = <Key>(count: number, few: Key, many: Key): Key =>
  count > 4 && ['pl', 'ru'].includes(languageCode()) ? many : few

function monthsText(months: number): string {
  if (months === 0) return ''
  if (months === 1) return `1 ${t('my_baby.month')}`
  return `${months} ${t(fromFive(months, 'my_baby.months', 'my_baby.5_months'))}`
}

function yearsText(years: number): string {
  if (years === 1) return `1 ${t('my_baby.year')}`
  return `${years} ${t(fromFive(years, 'my_baby.years', 'my_baby.5_years'))}`
}

export function calculateDaysDiff(birthday: string, now: number): string {
  const days = daysSince(birthday, now)
  if (days < 0) {
    const weeks = Math.ceil(-days / 7)
    const time = `${weeks} ${t(weeks === 1 ? 'my_baby.week' : 'my_baby.weeks')}`
    return t('my_baby.before_birth', { time })
  }
  if (days === 0) return t('my_baby.same_day_born_message')
  if (days === 1) return `1 ${t('my_baby.day_old')}`
  if (days <= 7) return `${days} ${t(fromFive(days, 'my_baby.days_old', 'my_baby.5_days_old'))}`
  if (days <= 60) {
    const weeks = Math.floor(days / 7)
    if (weeks === 1) return `1 ${t('my_baby.week_old')}`
    return `${weeks} ${t(fromFive(weeks, 'my_baby.weeks_old', 'my_baby.5_weeks_old'))}`
  }
  const { years, months } = yearsAndMonthsSince(birthday, now)
  if (years === 0) return monthsText(months)
  return `${yearsText(years)} ${months > 0 ? ',' : ''} ${monthsText(months)}`
}
