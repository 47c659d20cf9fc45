import { dayOf } from '#/components/calendar/days'

function dayFrom(now: number, { years = 0, days = 0 }): string {
  const date = new Date(now)
  date.setFullYear(date.getFullYear() + years, date.getMonth(), date.getDate() + days)
  return dayOf(date)
}

export const dayAfter = (now: number) => dayFrom(now, { days: 1 })

/** A baby is at most three years old, or due within 38 weeks. */
export function birthdayLimits(now: number) {
  return { minDate: dayFrom(now, { years: -3 }), maxDate: dayFrom(now, { days: 38 * 7 }) }
}
