/*
 * The permission functions run here against a simulated user, whose statuses lie in localStorage
 * and who records what was asked and offered. Expectations depend on the system the tests run for,
 * so `isIos` picks between them. Each later test sets the status or fields it relies on.
 */
import { isIos } from '#/platform/os'
import { user } from '#/platform/permissions/index.test-twin'

import {
  _checkNotificationPermissionForAndroid,
  checkNotificationPermission,
  checkPermissions,
  openPermissionAlert,
  requestNotificationPermission,
  requestPermissions,
} from './index'

const setStatus = (permission: string, status: string) =>
  localStorage.setItem(`permission:${permission}`, status)

test('the user is asked once for all that reaching a pump takes', async () => {
  expect(await checkPermissions()).toBe('denied')
  // Checking must not open a dialog; the single entry below comes from the request alone.
  expect(user.asked).toEqual([])
  expect(await requestPermissions()).toBe('granted')
  expect(user.asked).toEqual([
    isIos ? ['bluetoothPeripheral'] : ['bluetoothScan', 'bluetoothConnect', 'bluetoothAdvertise'],
  ])
  expect(await checkPermissions()).toBe('granted')
})

test('notifications that arrive quietly count as allowed', async () => {
  setStatus('notifications', 'provisional')
  expect(await checkNotificationPermission()).toBe(true)
  setStatus('notifications', 'blocked')
  expect(await requestNotificationPermission()).toBe(false)
})

// Version 33 is the first with something to ask for, so 32 gives false even when denied. On iOS
// every row expects false.
test.each([
  [32, 'denied', false],
  [33, 'denied', true],
  [33, 'blocked', false],
  [33, 'granted', false],
])('Android %i with notifications %s: to be asked %s', async (version, status, isToBeAsked) => {
  user.androidVersion = version
  setStatus('notifications', status)
  expect(await _checkNotificationPermissionForAndroid()).toBe(isToBeAsked && !isIos)
})

test.each([true, false])('the alert closes once, with the settings open: %s', async (wants) => {
  user.settingsOpened = 0
  user.wantsSettings = wants
  // The count is read inside the callback, which shows that the settings were opened before the
  // alert reported its close.
  const settingsAtClose = await new Promise((resolve) =>
    openPermissionAlert(() => resolve(user.settingsOpened)),
  )
  expect(settingsAtClose).toBe(wants ? 1 : 0)
  expect(user.offers.at(-1)?.message.includes('Location')).toBe(!isIos)
})
