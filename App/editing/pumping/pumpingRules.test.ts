import { durationProblem } from './pumpingRules'

test.each([
  [undefined, 'calendar.timer_alert'],
  [0, 'stats_breastfeeding.error_sleep_duration_total_min'],
  [6000, undefined],
  [6001, 'stats_breastfeeding.error_sleep_duration_total_min'],
  [7200, 'stats_breastfeeding.error_sleep_duration_min'],
])('a session of %s seconds: %s', (seconds, problem) => {
  expect(durationProblem(seconds)).toBe(problem)
})
