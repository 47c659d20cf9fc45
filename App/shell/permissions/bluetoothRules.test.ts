/*
 * Tables check the two pure rules: which permissions a system version takes, and what a list of
 * statuses comes to. No phone state is involved, so both systems are covered in one run.
 */
import { type OperatingSystem } from '#/platform/os'
import { type PermissionStatus } from '#/platform/permissions'

import { bluetoothPermissions, bluetoothState } from './bluetoothRules'

test.each<[OperatingSystem, number, string[]]>([
  ['android', 30, ['fineLocation']],
  ['android', 31, ['bluetoothScan', 'bluetoothConnect', 'bluetoothAdvertise']],
  ['ios', 0, ['bluetoothPeripheral']],
])('%s %i needs %j', (os, version, permissions) => {
  expect(bluetoothPermissions(os, version)).toEqual(permissions)
})

// Order matters: "denied" before "blocked" gives "denied", and the reverse gives "blocked".
// "unavailable" counts as blocked on Android but gives no answer on iOS.
test.each<[OperatingSystem, PermissionStatus[], string | undefined]>([
  ['android', ['granted', 'granted', 'granted'], 'granted'],
  ['android', ['granted', 'granted', 'neverAskAgain'], 'never_ask'],
  ['android', ['denied', 'blocked', 'granted'], 'denied'],
  ['android', ['granted', 'blocked', 'denied'], 'blocked'],
  ['android', ['undetermined'], 'denied'],
  ['android', ['unavailable'], 'blocked'],
  ['ios', ['granted'], 'granted'],
  ['ios', ['blocked'], 'blocked'],
  ['ios', ['unavailable'], undefined],
])('on %s, %j come to %s', (os, statuses, state) => {
  expect(bluetoothState(os, statuses)).toBe(state)
})
