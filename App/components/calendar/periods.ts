/** The range of days that the statistics look at, and how it changes by its buttons and by the days pressed. */
import { t } from '#/i18n'

import { addDays, type Day, dayOf } from './days'

/** In the order of the buttons. Each is known to the screens by its label. */
export const periods = ['period', 'today', 'yesterday', 'last_week', 'last_month', 'all'] as const

export type Period = (typeof periods)[number]

export interface DayRange {
  start: Day
  /** None while only the first day was pressed. */
  end: Day | null
  /** None for a label that the language of today doesn't have. */
  period?: Period
}

export const labelOfPeriod = (period: Period): string => t(`calendar.${period}`)

/** Nothing for a label of another language. */
export function periodOf(label: string | undefined): Period | undefined {
  return periods.find((period) => labelOfPeriod(period) === label)
}

/** How many days before today a period begins and ends. */
const distances: Partial<Record<Period, readonly [start: number, end: number]>> = {
  today: [0, 0],
  yesterday: [1, 1],
  last_week: [6, 0],
  last_month: [30, 0],
}

/** What a button makes of the range. Those without days of their own keep it. */
export function choosePeriod(held: DayRange, period: Period, today: Day): DayRange {
  const distance = distances[period]
  if (distance) {
    const [start, end] = distance
    return { start: addDays(today, -start), end: addDays(today, -end), period }
  }
  return { ...held, end: period === 'all' ? (held.end ?? held.start) : held.end, period }
}

/** The first day pressed begins a range, the next one ends it; an earlier one begins it anew. */
export function chooseDay({ start, end, period }: DayRange, day: Day): DayRange {
  const isEnd = period === 'period' && end === null && day >= start
  return isEnd ? { start, end: day, period } : { start: day, end: null, period: 'period' }
}

/** The range that a screen remembers. Its "Today" means the day on which the calendar opens. */
export function openRange(
  dates: readonly (string | null | undefined)[],
  label: string | undefined,
  today: Day,
): DayRange {
  const start = dayOf(dates[0]) || today
  const held = { start, end: dayOf(dates[1]) || start, period: periodOf(label) }
  return held.period ? choosePeriod(held, held.period, today) : held
}
