/*
 * Checks the timing rules as pure functions of a reminder and a moment, first in the phone's zone
 * as it is and then in Zurich, where clock changes and foreign offsets matter. The tables give the
 * stored time, the current time and the expected next time.
 */
import { formatDate, timestampOf, toDate } from '#/shell/dates'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import { asOfNow, caughtUpTime, isDue, isOutOfStep, repeatedTime } from './reminderRules'

/** Times are of 2026, in the phone's zone. */
const at = (time: string) => toDate(`2026-${time}`).getTime()
const shown = (time: string) => formatDate(time, 'MM-DD HH:mm')

/**
 * `countdown` is in minutes, and leaving it out makes a fixed time. 90 becomes 1 hour and 30
 * minutes; -5 becomes 0 hours and -5 minutes, a length without rounds.
 */
const reminder = (time: string, countdown?: number, repeatType = true) => ({
  time: timestampOf(at(time)),
  reminderType: countdown === undefined ? 'FixedTime' : 'Countdown',
  countdownHours: Math.trunc((countdown ?? 0) / 60),
  countdownMinutes: (countdown ?? 0) % 60,
  repeatType,
})

test.each([
  ['a fixed time just due', reminder('05-11 09:00'), '05-11 09:00:30', '05-12 09:00'],
  ['a fixed time days late', reminder('05-11 09:00'), '05-14 10:00', '05-15 09:00'],
  ['a fixed time that has moved on already', reminder('05-12 09:00'), '05-11 09:05', '05-12 09:00'],
  ['a countdown', reminder('05-11 10:00', 90), '05-11 10:40', '05-11 11:30'],
  ['a countdown, into the past', reminder('05-11 10:00', 60), '05-11 12:15', '05-11 11:00'],
])('repeating %s', (_, due, now, next) => {
  expect(shown(repeatedTime(due, at(now)))).toBe(next)
})

// Unlike the repeat button, this keeps a time whose minute is still running. The 300-minute
// countdown first moves one whole day to 05-12 10:00, then five rounds to 05-13 11:00; rounds
// alone would lead to 12:00. Countdowns without a positive length repeat daily.
test.each([
  ['a single time', reminder('05-11 09:00', undefined, false), '05-12 09:01', '05-11 09:00'],
  ['a fixed time in its minute', reminder('05-11 09:00'), '05-11 09:00:59', '05-11 09:00'],
  ['a fixed time', reminder('05-11 09:00'), '05-11 09:01', '05-12 09:00'],
  ['a fixed time days behind', reminder('05-11 09:00'), '05-14 08:00', '05-14 09:00'],
  ['a countdown in its minute', reminder('05-11 10:00', 45), '05-11 10:00:59', '05-11 10:00'],
  ['a countdown', reminder('05-11 10:00', 45), '05-11 12:00', '05-11 12:15'],
  ['a countdown days behind', reminder('05-11 10:00', 300), '05-13 09:00', '05-13 11:00'],
  ['a countdown months ahead', reminder('05-11 10:00', 180), '02-01 09:00', '02-01 10:00'],
  ['an empty countdown', reminder('05-11 10:00', 0), '05-13 11:00', '05-14 10:00'],
  ['a negative countdown', reminder('05-11 10:00', -5), '05-11 11:00', '05-12 10:00'],
])('the next time of %s', (_, stored, now, next) => {
  expect(shown(asOfNow(stored, at(now)).time)).toBe(next)
})

// One round plus a minute may lie ahead. At 08:58:59 there are 61 minutes and a second left, just
// too many.
test.each([
  ['05-11 09:59:59', [false, false]],
  ['05-11 10:00:59', [true, false]],
  ['05-11 10:01:00', [false, true]],
  ['05-11 08:58:59', [false, true]],
])('a countdown of an hour for 10:00 is due or out of step at %s', (now, expected) => {
  const hourly = reminder('05-11 10:00', 60)
  expect([isDue(hourly, at(now)), isOutOfStep(hourly, at(now))]).toEqual(expected)
})

describe('in Zurich', () => {
  setPhoneTimeZone('Europe/Zurich')

  // The written hour counts and its offset doesn't: 09:00 from Helsinki is 08:00 in Zurich, yet at
  // 08:01 it is still to come at 09:00.
  test.each([
    ['09:00 over a clock change', '2026-02-20T09:00:00+01:00', '04-10 08:30', '04-10 09:00'],
    ['02:30 in the night that skips it', '2026-03-28T02:30:00+01:00', '03-28 03:00', '03-29 03:30'],
    ['02:30 after that night', '2026-03-28T02:30:00+01:00', '03-29 04:00', '03-30 02:30'],
    ['09:00 that was set in New York', '2026-05-11T09:00:00-04:00', '05-11 08:00', '05-11 09:00'],
    ['09:00 that was set in Helsinki', '2026-05-11T09:00:00+03:00', '05-11 08:01', '05-11 09:00'],
  ])('a daily %s', (_, time, now, next) => {
    const daily = asOfNow({ ...reminder(now), time }, at(now))
    expect(shown(daily.time)).toBe(next)
    // What the editor shows, and saves.
    expect(daily.time.slice(11, 19)).toBe(time.slice(11, 19))
  })

  test('a countdown keeps its length when the clocks go back', () => {
    const time = '2026-10-25T02:00:00+01:00'
    // 02:00 comes twice that night, so the explicit offset picks the second. Falling back to the
    // first would end the two hours at 03:00 instead of 04:00.
    const countdown = { ...reminder('10-25 02:00', 120), time }
    const next = caughtUpTime(countdown, toDate(time).getTime() + 60_000)
    expect(next).toBe('2026-10-25T04:00:00+01:00')
  })
})
