import { analyticsLog } from '#/platform/analytics/index.web'

import { Analytics } from './analytics'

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
