/*
 * Checks how the times of an entry are judged after each change and which start, end and durations
 * come out. Every test passes the same fixed `now`, and the phone's zone is set first, because
 * times without an offset are read in it. Most cases open an entry, change it through `setTime`,
 * `setDay` or `showSide`, and then look at `problem` or `timingOf`.
 */
import { type Moment } from '#/shell/dates'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import {
  openTimes,
  setDay,
  setTime,
  showSide,
  startText,
  timingOf,
  type TimeRules,
} from './entryTimes'

setPhoneTimeZone('Europe/Zurich')

/**
 * The 30 seconds matter: an end at 14:20 has passed, while 14:21 lies ahead.
 */
const now = Date.parse('2024-03-05T14:20:30+01:00')
const span: TimeRules = { showStartEndTime: true, durationInLimit: 100 }
const sleep: TimeRules = { showStartEndTime: true, differentDates: true }
const bothSides: TimeRules = { showStartEndTime: true, dualTimer: true, durationInLimit: 100 }

function open(rules: TimeRules, startTime: Moment, endTime: Moment, startTimeRight?: Moment) {
  return openTimes(rules, startTime, { startTime, endTime, startTimeRight }, now)
}

const invalid = 'calendar.timer_alert'
const tooLong = 'stats_breastfeeding.error_sleep_duration_total_min'
const overADay = 'stats_breastfeeding.duration_cant_exceed_a_day'

// The limits are tested on both sides. 10:00 to 11:40 is exactly the 100 minutes allowed, and
// 11:41 is over. A span of 24 hours is refused for one side, but with `dualTimer` that rule is
// skipped.
test.each([
  ['in order', span, '2024-03-05T12:00', '2024-03-05T13:00', null],
  ['ending this minute', span, '2024-03-05T14:00', '2024-03-05T14:20', null],
  ['ending in a minute', span, '2024-03-05T14:00', '2024-03-05T14:21', invalid],
  ['as long as allowed', span, '2024-03-05T10:00', '2024-03-05T11:40', null],
  ['a minute longer', span, '2024-03-05T10:00', '2024-03-05T11:41', tooLong],
  ['ending before the start', span, '2024-03-04T23:30', '2024-03-04T00:15', invalid],
  ['without any length', span, '2024-03-04T12:00', '2024-03-04T12:00', invalid],
  ['over midnight', sleep, '2024-03-03T23:30', '2024-03-04T00:15', null],
  ['just below a day', sleep, '2024-03-03T08:00', '2024-03-04T07:59', null],
  ['a day', sleep, '2024-03-03T08:00', '2024-03-04T08:00', overADay],
  [
    'both sides, a day',
    { ...sleep, dualTimer: true },
    '2024-03-03T08:00',
    '2024-03-04T08:00',
    null,
  ],
])('%s', (_, rules, start, end, problem) => {
  // Both starts are set because with `dualTimer` and `differentDates` either side is judged. The
  // states in between may have a problem; only the one after the last change counts.
  const earlier = open(rules, '2024-03-01T10:00', '2024-03-01T10:30', '2024-03-01T10:00')
  const started = setTime(setTime(earlier, 'default', start, now), 'right', start, now)
  expect(setTime(started, 'end', end, now).problem).toBe(problem)
})

test('an entry without a length is in order until a time of it is changed', () => {
  // Seconds are left out, so 12:00:10 and 12:00:50 give a span of 0. `setDay` leaves `isChanged`
  // false, which lets that pass; `setTime` makes it true.
  const entry = open(span, '2024-03-04T12:00:10+01:00', '2024-03-04T12:00:50+01:00')
  const moved = setDay(entry, 'all', '2024-03-03', now)
  expect(moved.problem).toBeNull()
  expect(setTime(moved, 'end', '2024-03-03T12:00', now).problem).toBe(invalid)
})

test('a time that lies ahead is refused but not lost: on the day before it is right', () => {
  const entry = open(span, '2024-03-05T13:00', '2024-03-05T13:30')
  const ahead = setTime(entry, 'end', '2024-03-05T14:30', now)
  expect(ahead.problem).toBe(invalid)
  const dayBefore = setDay(ahead, 'all', '2024-03-04', now)
  expect(dayBefore.problem).toBeNull()
  expect(timingOf(dayBefore, now).duration).toBe(90 * 60)
})

// An untouched time is the given moment, seconds included. After a new day it is read from the
// wall time, so the seconds become 00 and July brings +02:00. 23:30 at -05:00 is 05:30 the next
// day in Zurich.
test('a time is written with the offset of its own day', () => {
  const winter = openTimes({}, '2024-01-10T08:00:20+01:00', undefined, now)
  expect(startText(winter)).toBe('2024-01-10T08:00:20+01:00')
  expect(startText(setDay(winter, 'all', '2023-07-10', now))).toBe('2023-07-10T08:00:00+02:00')
  const elsewhere = openTimes({}, '2024-01-10T23:30:00-05:00', undefined, now)
  expect(startText(elsewhere)).toBe('2024-01-11T05:30:00+01:00')
})

test('the night when the clocks go back', () => {
  // From 2:50 before the change to 2:10 after it.
  const entry = open(sleep, '2023-10-29T02:50:00+02:00', '2023-10-29T02:10:00+01:00')
  // By the digits alone the end would lie 40 minutes before the start. Both still read as given,
  // so the given moments count: 00:50 to 01:10 UTC.
  expect(timingOf(entry, now).duration).toBe(20 * 60)
  const later = setTime(entry, 'end', '2023-10-29T03:10', now)
  expect(timingOf(later, now).duration).toBe(80 * 60)
})

describe('two sides on one day', () => {
  const entry = () => open(bothSides, '2024-03-04T10:00', '2024-03-04T10:30', '2024-03-04T10:30')

  test('the side that was not set keeps its times', () => {
    // The right side runs from 10:30 to 10:30, which no longer passes once a time has changed. As
    // the left side fits, the right one falls back on its given span of 0.
    const left = setTime(entry(), 'default', '2024-03-04T10:10', now)
    expect(left.problem).toBeNull()
    expect(timingOf(left, now)).toMatchObject({ duration: 20 * 60, durationRight: 0 })
  })

  test('an entry nobody changed comes back as it was', () => {
    expect(timingOf(entry(), now)).toMatchObject({ duration: 30 * 60, durationRight: 0 })
  })

  test('the shown side is the one that is judged', () => {
    const ended = setTime(entry(), 'end', '2024-03-04T10:20', now)
    expect(ended.problem).toBeNull()
    const right = showSide(ended, 'right', now)
    // The right side starts at 10:30, ten minutes after the new end, though the left side is in
    // order.
    expect(right.problem).toBe(invalid)
    const set = setTime(right, 'right', '2024-03-04T10:05', now)
    expect(set.problem).toBeNull()
    expect(timingOf(set, now)).toMatchObject({ duration: 20 * 60, durationRight: 15 * 60 })
  })

  test('the earlier side keeps its times when only the later one fits the new end', () => {
    const late = setTime(entry(), 'end', '2024-03-04T12:00', now)
    const right = showSide(late, 'right', now)
    expect(right.problem).toBeNull()
    // The left side would last 120 minutes, over the limit of 100, so it keeps its 30. The right
    // side takes the new end and lasts 90.
    expect(timingOf(right, now)).toMatchObject({ duration: 30 * 60, durationRight: 90 * 60 })
  })
})
