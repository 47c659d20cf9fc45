/*
 * Runs the wrapper against the web analytics service, which records calls in the array
 * `analyticsLog`. The first test checks the shape of the entries, the second how the profile's
 * opt-out flag silences them.
 */
import { analyticsLog } from '#/platform/analytics/index.web'

import { createAppStore } from '#/state/createAppStore'
import { reducers } from '#/state/reducers'
import { UserActions } from '#/state/user'

import { Analytics, heedOptOut } from './analytics'

test('what is reported, and under which names', async () => {
  jest.spyOn(console, 'log').mockReturnValue()
  const analytics = new Analytics()
  await analytics.logOnPress(7)
  await analytics.logEvent('share')
  await analytics.logScreenView('settings_screen')
  await analytics.setProperty('pump_user', 'manual')
  expect(analyticsLog).toEqual([
    { event: 'button_click', parameters: { button: '7' } },
    { event: 'share' },
    { screen_name: 'settings_screen', screen_class: 'settings_screen' },
    { property: 'pump_user', value: 'manual' },
  ])
})

// Three calls follow, so 3 means that all got through. A missing flag counts as opted out.
test.each([
  ['has opted out', { analyticsOptout: true }, 0],
  ['has not said', {}, 0],
  ['agrees', { analyticsOptout: false }, 3],
])('of a user who %s, this much is reported', async (_, mother, count) => {
  const { store } = createAppStore(reducers, function* () {})
  // Replaces the check that the previous row installed, so this row's store is the one consulted.
  heedOptOut(store)
  store.dispatch(UserActions.getUserProfileSuccess({ mother }))
  // Emptied in place, because the service goes on writing to this same array.
  analyticsLog.length = 0
  const analytics = new Analytics()
  await analytics.logOnPress(7)
  await analytics.logScreenView('settings_screen')
  await analytics.setProperty('pump_user', 'manual')
  expect(analyticsLog).toHaveLength(count)
})
