import { toDate } from '#/shell/dates'

import { isRatingDue } from './ratingRules'

const open = { isAnswered: false, answerDay: null, refusals: 0 }
const answered = { isAnswered: true, answerDay: '2026-03-10', refusals: 2 }

test.each([
  ['49 entries', open, 49, '2026-03-10T12:00', false],
  ['50 entries', open, 50, '2026-03-10T12:00', true],
  ['the eve of the retry day', answered, 50, '2026-07-09T23:59', false],
  ['the retry day', answered, 50, '2026-07-10T00:01', true],
  ['the day after it', answered, 50, '2026-07-11T00:01', false],
  ['three refusals', { ...answered, refusals: 3 }, 50, '2026-07-10T12:00', false],
  ['an answer without its day', { ...answered, answerDay: null }, 50, '2026-07-10T12:00', false],
])('the rating question: %s', (_, answers, entryCount, time, isDue) => {
  expect(isRatingDue(answers, entryCount, toDate(time).getTime())).toBe(isDue)
})
