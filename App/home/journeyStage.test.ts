/*
 * Checks the limits of each journey stage, and how often analytics is told of it. The second test
 * depends on the order of its calls, because the stored time of the last report carries over from
 * one to the next.
 */
import { analyticsLog } from '#/platform/analytics/index.web'

import { checkBabyBirth, stageAt } from './journeyStage'

/**
 * Noon lies half a day from midnight, and the fraction is cut off: a birthday in 182 days counts
 * as 181, one tomorrow as 0.
 */
const noon = new Date(2026, 6, 1, 12).getTime()
const birthdayIn = (days: number) =>
  new Date(Date.UTC(2026, 6, 1 + days)).toISOString().slice(0, 10)

afterEach(() => jest.useRealTimers())

test.each([
  [182, '1st_trimester_pregnancy'],
  [181, '2nd_trimester_pregnancy'],
  [92, '2nd_trimester_pregnancy'],
  [91, '3rd_trimester_pregnancy'],
  [2, '3rd_trimester_pregnancy'],
  [1, 'none'],
  [0, 'none'],
  [-1, '0-1_week_after_birth'],
  [-7, '0-1_week_after_birth'],
  [-8, '1-4_weeks_after_birth'],
  [-28, '1-4_weeks_after_birth'],
  [-29, '1-6_months_after_birth'],
  [-180, '1-6_months_after_birth'],
  [-181, '6+_months_after_birth'],
])('a birthday in %d days: %s', (days, stage) => {
  expect(stageAt(birthdayIn(days), noon)).toBe(stage)
})

test('the stage is told as soon as there is a birthday, and again after more than a day', async () => {
  const toldAfter = async (minutes: number, birthday?: string) => {
    jest.useFakeTimers({ now: noon + minutes * 60_000 })
    await checkBabyBirth({ birthday })
    // Emptying the log leaves each call with only its own reports.
    return analyticsLog.splice(0)
  }
  const told = [{ property: 'journey_stage', value: '0-1_week_after_birth' }]
  expect(await toldAfter(0)).toEqual([])
  expect(await toldAfter(0, birthdayIn(-2))).toEqual(told)
  expect(await toldAfter(1440, birthdayIn(-2))).toEqual([])
  expect(await toldAfter(1441, birthdayIn(-2))).toEqual(told)
})
