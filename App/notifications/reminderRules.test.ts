import { formatDate, timestampOf, toDate } from '#/shell/dates'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import { caughtUpTime, isDue, isOverdue, repeatedTime } from './reminderRules'

/** Times are of 2026, in the phone's zone. */
const at = (time: string) => toDate(`2026-${time}`).getTime()
const shown = (time: string) => formatDate(time, 'MM-DD HH:mm')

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

test.each([
  ['a fixed time', reminder('05-11 09:00'), '05-11 09:01', '05-12 09:00'],
  ['a fixed time days behind', reminder('05-11 09:00'), '05-14 08:00', '05-14 09:00'],
  ['a countdown', reminder('05-11 10:00', 45), '05-11 12:00', '05-11 12:15'],
  ['a countdown days behind', reminder('05-11 10:00', 300), '05-13 09:00', '05-13 11:00'],
  ['an empty countdown', reminder('05-11 10:00', 0), '05-13 11:00', '05-14 10:00'],
  ['a negative countdown', reminder('05-11 10:00', -5), '05-11 11:00', '05-12 10:00'],
])('catching up %s', (_, overdue, now, next) => {
  expect(shown(caughtUpTime(overdue, at(now)))).toBe(next)
})

test.each([
  ['05-11 08:59:59', true, [false, false]],
  ['05-11 09:00:59', true, [true, false]],
  ['05-11 09:01:00', true, [false, true]],
  ['05-12 09:00:00', false, [false, false]],
])('due and overdue at %s, repeating: %s', (now, repeats, expected) => {
  const nine = reminder('05-11 09:00', undefined, repeats)
  expect([isDue(nine, at(now)), isOverdue(nine, at(now))]).toEqual(expected)
})

describe('in Zurich', () => {
  setPhoneTimeZone('Europe/Zurich')

  test('a daily reminder keeps its time of day over a clock change', () => {
    expect(shown(caughtUpTime(reminder('02-20 09:00'), at('04-10 08:30')))).toBe('04-10 09:00')
  })

  test('a daily 02:30 rings at 03:30 in the night that skips it, and at 02:30 again afterwards', () => {
    const daily = reminder('03-28 02:30')
    const time = caughtUpTime(daily, at('03-28 02:31'))
    expect(shown(time)).toBe('03-29 03:30')
    expect(shown(caughtUpTime({ ...daily, time }, at('03-29 03:31')))).toBe('03-30 02:30')
  })

  test.each([
    ['New York', '2026-05-11T09:00:00-04:00', '05-11 15:01'],
    ['Helsinki', '2026-05-11T09:00:00+03:00', '05-11 08:01'],
  ])('a daily 09:00 that was set in %s goes on at 09:00 in Zurich', (_, time, now) => {
    expect(shown(caughtUpTime({ ...reminder(now), time }, at(now)))).toBe('05-12 09:00')
  })
})
