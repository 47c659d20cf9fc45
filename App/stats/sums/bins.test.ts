/*
 * Checks the bar heights for hours and for seven days, and the marks of the daily overview.
 * Entries are built by helpers and listed newest first, the order that the bar functions rely on.
 * Most results go through `bars`, which drops empty bins and keeps the rest under their place: the
 * hour in a day, or 0 to 6 in a week.
 */
import {
  getBottleData,
  getBreastFeedingData,
  getDurationData,
  getGrowthData,
  getIntensityData,
  getNappyData,
  getPumpingData,
  getSleepData,
} from './bins'
import { dayMarks } from './dayMarks'
import { shownEntries } from './period'
import { contraction, day, entry, milk, shown } from './testEntries'

const today = shown(1)
/**
 * The chosen day is the last of the seven, so its entries land in bin 6. The bar functions do not
 * look at the type in here, which lets one period serve several kinds.
 */
const week = shown(1, { isTodaySelected: false })

/** The bins that have a bar, by their place. */
const bars = (values: readonly (number | undefined)[]) =>
  Object.fromEntries(
    [...values.entries()].filter(([, value]) => value !== 0 && value !== undefined),
  )

test('an hour rounds each feed by itself, a day rounds once', () => {
  const feeds = [
    entry(1, '23:59', { durationLeft: 40 }),
    entry(1, '23:00', { durationLeft: 40, durationRight: 90 }),
  ]
  // Each 40 seconds round up to 1 minute, so the hour shows 2 on the left. The week adds first,
  // and 80 seconds round to 1.
  expect(getBreastFeedingData(feeds, today).map(bars)).toEqual([{ 23: 2 }, { 23: 2 }])
  expect(getBreastFeedingData(feeds, week).map(bars)).toEqual([{ 6: 1 }, { 6: 2 }])
})

test('the seven days run across the end of a month, each entry on its written day', () => {
  const times = [
    '2026-01-27T23:59',
    '2026-01-28T00:00',
    '2026-01-31T23:30',
    '00:00',
    '2026-02-04T00:00',
  ]
  const sleeps = times.map((at) => entry(5, at, { durationTotal: 5400 }))
  const taken = shownEntries(sleeps, { ...week, type: 5 })
  // The bins run from 28 January to 3 February. The entries just outside, on 27 January and 4
  // February, are left out, and the others fall in bins 0, 3 and 6.
  expect(getSleepData(taken, week)).toEqual([1.5, 0, 0, 1.5, 0, 0, 1.5])
})

test('pumped volumes are shown in the unit of the user, in total or by side', () => {
  const sessions = [
    entry(2, '12:05', { ...milk(4, 'oz'), durationTotal: 600 }),
    entry(2, '00:30', {
      ...milk(100, 'ml'),
      amountLeft: 60,
      amountLeftUnit: 'ml',
      amountRight: 40,
    }),
  ]
  // An hour keeps the decimals of 4 oz as 118.28 ml. The week below takes the rounded 118 and adds
  // 100, which gives 218.
  expect(getPumpingData(sessions, today, false).map(bars)).toEqual([
    { 0: 100, 12: 118.28 },
    { 12: 10 },
  ])
  expect(getPumpingData(sessions, { ...today, isImperial: true }, false).map(bars)[0]).toEqual({
    0: 3.38,
    12: 4,
  })
  expect(getPumpingData(sessions, today, true).map(bars)).toEqual([{ 0: 60 }, { 0: 40 }])
  expect(getPumpingData(sessions, week, false).map(bars)).toEqual([{ 6: 218 }, { 6: 10 }])
  expect(getPumpingData(sessions, week, true).map(bars)).toEqual([{ 6: 60 }, { 6: 40 }])
})

test('bottles and nappies are stacked by what was in them', () => {
  const bottles = [1, 4, 2, 3].map((feedType) =>
    entry(3, '08:00', { feedType, ...milk(10 * feedType, 'ml') }),
  )
  // Feed types 1 and 4 both count as breast milk, so 10 and 40 ml stack to 50.
  expect(getBottleData(bottles, today).map(bars)).toEqual([{ 8: 50 }, { 8: 20 }, { 8: 30 }])
  expect(getBottleData(bottles, week).map(bars)).toEqual([{ 6: 50 }, { 6: 20 }, { 6: 30 }])
  const nappies = [1, 3, 0].map((batchType) => entry(4, '08:00', { batchType }))
  // Batch type 0 is counted with 3 as both, hence the 2 in the last list.
  expect(getNappyData(nappies, today).map(bars)).toEqual([{ 8: 1 }, {}, { 8: 2 }])
})

test('a bottle without a kind is breast milk in the hours as in the week', () => {
  const bottles = [entry(3, '08:00', { feedType: 0, ...milk(90, 'ml') })]
  expect(getBottleData(bottles, today).map(bars)).toEqual([{ 8: 90 }, {}, {}])
  expect(getBottleData(bottles, week).map(bars)).toEqual([{ 6: 90 }, {}, {}])
})

test('the latest measurement of a bin gives its bar', () => {
  const lengths = [
    entry(7, '09:50', { height: 600, heightUnit: 'mm' }),
    entry(7, '09:05', { height: 50, heightUnit: 'cm' }),
  ]
  // The first entry of the bin wins, so 600 mm from 09:50 gives the bar and the 50 cm from 09:05
  // is ignored.
  expect(bars(getGrowthData(lengths, { ...today, isImperial: true }))).toEqual({ 9: 23.5 })
})

test('contractions add up their times, and show the pain of the first', () => {
  const contractions = [
    contraction('14:40', { durationTotal: 45, frequency: 2100, painLevel: 4 }),
    contraction('14:05', { durationTotal: 60, frequency: 300, painLevel: 2 }),
  ]
  // The pauses of 2100 and 300 seconds become 35 and 5 minutes, together 40.
  expect(getDurationData(contractions, today).map(bars)).toEqual([{ 14: 105 }, { 14: 40 }])
  // With the newest first, the earliest contraction is the last in its bin: that of 14:05, with
  // level 2.
  expect(bars(getIntensityData(contractions, today))).toEqual({ 14: 2 })
})

test('an unreadable time or a missing duration hides no other bar', () => {
  const sleeps = [
    entry(5, 'noon', { durationTotal: 60 }),
    entry(5, '22:30', { durationTotal: NaN }),
    entry(5, '22:10', { durationTotal: 5400 }),
  ]
  // `total` counts a value that is not a number as 0, so the 5400 seconds from 22:10 still give
  // 1.5 hours.
  expect(bars(getSleepData(sleeps, today))).toEqual({ 22: 1.5 })
})

describe('the daily overview', () => {
  const lasting = (type: number, at: string, hours: number) =>
    entry(type, at, { durationTotal: hours * 3600 })

  // Each expected mark is a column with its first and last hour. Two hours from 21:15 cover 21 and
  // 22, though they end at 23:15, and 45 minutes from 10:50 stay within 10. A sleep begun the day
  // before starts at 0, one running past midnight stops at 23, and two nappies in the same hour
  // share one mark.
  test.each([
    ['at midnight', [entry(4, '00:00')], [[3, 0, 0]]],
    ['less than an hour', [lasting(1, '10:50', 0.75)], [[0, 10, 10]]],
    ['exactly two hours', [lasting(5, '21:15', 2)], [[4, 21, 22]]],
    ['from the day before', [lasting(5, '2026-02-02T22:30', 3.5)], [[4, 0, 1]]],
    ['into the next day', [lasting(2, '23:30', 1.1)], [[1, 23, 23]]],
    [
      'overlapping',
      [lasting(5, '10:00', 3), lasting(5, '11:30', 3)],
      [
        [4, 11, 13],
        [4, 10, 12],
      ],
    ],
    ['twice in an hour', [entry(4, '10:15'), entry(4, '10:45')], [[3, 10, 10]]],
    [
      'what has no place',
      [entry(4, '2026-02-02T23:00'), entry(6, '08:00'), entry(4, 'noon'), contraction('08:00', {})],
      [],
    ],
  ])('%s', (_, entries, expected) => {
    const marks = dayMarks(shownEntries(entries, shown(0)), day)
    expect(marks.map(({ column, first, last }) => [column, first, last])).toEqual(expected)
  })
})
