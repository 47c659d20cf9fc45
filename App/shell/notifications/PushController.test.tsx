import { render, waitFor } from '@testing-library/react-native'

import { service } from '#/platform/notifications/index.test-twin'
import { user } from '#/platform/permissions/index.test-twin'
import { NavigationService } from '#/shell/navigation'

import { readScreenTarget } from './notificationData'
import { PushController } from './PushController'

test('the pressed reminder opens once, after the question for the permission', async () => {
  jest.spyOn(console, 'log').mockImplementation()
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
  const data = { id: 12, screen: { screen: 'ReminderScreen', reminderType: 'Countdown' } }
  const pressed = { id: '12', title: 'Reminder', body: 'Pumping', data }
  service.launchedBy = pressed

  render(<PushController screenName="Tracking" />).unmount()
  await waitFor(() => expect(navigate).toHaveBeenCalled())
  expect(navigate).toHaveBeenCalledWith('ReminderScreen', { notificationData: pressed })
  expect(user.asked).toEqual([['notifications']])

  render(<PushController screenName="MyBaby" />)
  await new Promise((resolve) => setTimeout(resolve, 0))
  expect(navigate).toHaveBeenCalledTimes(1)
})

test.each([
  [{ id: '7', screen: { screen: 'FreezerTrackingScreen' } }, { screen: 'FreezerTrackingScreen' }],
  [{ id: '7', screen: { screen: 'AnotherScreen' } }, undefined],
  [{ id: '7' }, undefined],
  [null, undefined],
])('data %j leads to %j', (data, target) => {
  expect(readScreenTarget(data)).toEqual(target)
})
