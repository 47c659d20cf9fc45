import { dayOf } from '#/components/calendar/days'
import { toDate } from '#/shell/dates'

/** The user is asked once a baby has so many entries. */
export const entriesBeforeRating = 50
const mostRefusals = 3
const daysUntilRetry = 122

export interface RatingAnswers {
  isAnswered: boolean
  /** The day of the last answer, as `dayOf` writes it. */
  answerDay: string | null
  refusals: number
}

/** An answered question comes back on one day only. */
export function isRatingDue(answers: RatingAnswers, entryCount: number, now: number): boolean {
  const { isAnswered, answerDay, refusals } = answers
  if (entryCount < entriesBeforeRating || refusals >= mostRefusals) return false
  if (!isAnswered) return true
  if (!answerDay) return false
  const retry = toDate(answerDay)
  retry.setDate(retry.getDate() + daysUntilRetry)
  return dayOf(retry) === dayOf(now)
}
