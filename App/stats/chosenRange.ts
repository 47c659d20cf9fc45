import { choosePeriod, type Period } from '#/components/calendar'
import { type Days } from '#/storage/entries'

/** What was last confirmed in the calendar of ranges. Its days are those of that moment. */
export interface ChosenRange extends Days {
  readonly period: Period
}

/**
 * The days that a choice means today: "Today" chosen before midnight is another day after it, and only
 * "Custom" keeps its days. Nothing for "All", or without a choice.
 */
export function daysOfRange(range: ChosenRange | undefined, today: string): Days | undefined {
  if (!range || range.period === 'all') return undefined
  const { start, end } = choosePeriod(
    { ...range, start: range.from, end: range.to },
    range.period,
    today,
  )
  return { from: start, to: end ?? start }
}
