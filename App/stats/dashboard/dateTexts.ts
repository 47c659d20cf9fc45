/** The texts of the date line. Months are English in every language but Arabic. */
import { toDate } from '#/shell/dates'
import { engToArabicNumber, monthsArab, monthsEng } from '#/shell/locale'
import { type Days } from '#/storage/entries'

export type DateForm = 'arabic' | 'american' | 'other'

const weekdays = [
  'sunday',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
] as const

/**
 * `getDay` counts from 0 for Sunday, which fixes the order of the list. An unreadable date gives
 * NaN, hence the fallback.
 */
export const weekdayKey = (day: string) =>
  `days.${weekdays[toDate(day).getDay()] ?? 'invalid date'}` as const

/**
 * 11 to 13 take "th" despite their last digit: 12th, but 22nd. A last digit of 0 finds the empty
 * string and 4 to 9 find nothing, so both fall through to "th".
 */
function ordinal(number: number): string {
  const isTeen = number > 10 && number < 14
  return `${number}${(!isTeen && ['', 'st', 'nd', 'rd'][number % 10]) || 'th'}`
}

function dayText(day: string, form: DateForm): string {
  // Only the American form turns the day into a number, so "05" becomes "5th" there but stays "05"
  // elsewhere.
  const [year = '', month = '', date = ''] = day.split('-')
  const name = (form === 'arabic' ? monthsArab : monthsEng)[Number(month) - 1]
  if (form === 'arabic') return `${engToArabicNumber(date)} ${name} ${engToArabicNumber(year)}`
  return form === 'american'
    ? `${name} ${ordinal(Number(date))} ${year}`
    : `${date} ${name} ${year}`
}

export function daysText({ from, to }: Days, form: DateForm): string {
  return from === to ? dayText(to, form) : `${dayText(from, form)} - ${dayText(to, form)}`
}
