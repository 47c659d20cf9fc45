/** How old the baby is, or how long until it is due, in the user's language. */
import { counted, t } from '#/i18n'
import { languageCode } from '#/shell/locale'

import { daysSince, yearsAndMonthsSince } from './calendarAge'

/** Polish and Russian have one plural for 2 to 4, 22 to 24 and so on, and another for the rest. */
function plural<Key>(count: number, few: Key, many: Key): Key {
  if (!['pl', 'ru'].includes(languageCode())) return few
  return [2, 3, 4].includes(count % 10) && !isTeen(count) ? few : many
}

/** Russian counts 21, 31 and so on in the singular. */
const isSingular = (count: number) =>
  languageCode() === 'ru' ? count % 10 === 1 && !isTeen(count) : count === 1

const isTeen = (count: number) => count % 100 > 10 && count % 100 < 20

function monthsText(months: number): string {
  if (months === 0) return ''
  if (months === 1) return counted(1, t('my_baby.month'))
  return counted(months, t(plural(months, 'my_baby.months', 'my_baby.5_months')))
}

function yearsText(years: number): string {
  if (isSingular(years)) return counted(years, t('my_baby.year'))
  return counted(years, t(plural(years, 'my_baby.years', 'my_baby.5_years')))
}

export function calculateDaysDiff(birthday: string, now: number): string {
  const days = daysSince(birthday, now)
  if (days < 0) {
    const weeks = Math.ceil(-days / 7)
    const time = counted(weeks, t(weeks === 1 ? 'my_baby.week' : 'my_baby.weeks'))
    return t('my_baby.before_birth', { time })
  }
  if (days === 0) return t('my_baby.same_day_born_message')
  if (days === 1) return counted(1, t('my_baby.day_old'))
  if (days <= 7) return counted(days, t(plural(days, 'my_baby.days_old', 'my_baby.5_days_old')))
  if (days <= 60) {
    const weeks = Math.floor(days / 7)
    if (weeks === 1) return counted(1, t('my_baby.week_old'))
    return counted(weeks, t(plural(weeks, 'my_baby.weeks_old', 'my_baby.5_weeks_old')))
  }
  const { years, months } = yearsAndMonthsSince(birthday, now)
  if (years === 0) return monthsText(months)
  if (months === 0) return yearsText(years)
  return t('my_baby.years_and_months', { years: yearsText(years), months: monthsText(months) })
}
