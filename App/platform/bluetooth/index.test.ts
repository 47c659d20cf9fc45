/*
 * Checks that listeners hear the adapter's current state once and then changes alone, although the
 * mocked library broadcasts at every question. The test drives the mock's single adapter through
 * set, which reaches the manager by way of the listener that its start registers.
 */
import { type BleState } from 'react-native-ble-manager'

import { bluetoothAuthorization, createBluetoothManager } from './index'

/** The library as far as it is asked: every question about the state is answered to everyone. */
jest.mock('react-native-ble-manager', () => {
  const listeners: ((event: { state: string }) => void)[] = []
  const adapter = {
    state: 'unknown',
    set(state: string) {
      adapter.state = state
      listeners.forEach((listener) => listener({ state }))
    },
  }
  return {
    __esModule: true,
    BleState: { Unknown: 'unknown', Unauthorized: 'unauthorized', Off: 'off', On: 'on' },
    default: {
      start: async () => {},
      onStopScan() {},
      onDidUpdateState: (listener: (event: { state: string }) => void) => listeners.push(listener),
      // Broadcasts before it answers, so a repeated state would reach the listeners twice if the
      // manager didn't filter it.
      checkState: async () => {
        adapter.set(adapter.state)
        return adapter.state
      },
    },
    adapter,
  }
})

const { adapter } = jest.requireMock<{ adapter: { set(state: `${BleState}`): void } }>(
  'react-native-ble-manager',
)

/**
 * A timeout of zero fires after the pending promise steps, here those of the library's start and
 * the first checkState.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 0))

test('listeners hear the current state once and then every change, whoever else asks', async () => {
  const manager = createBluetoothManager()
  const first: string[] = []
  const second: string[] = []
  manager.onStateChange((state) => first.push(state))
  // Without this wait the change to 'on' would come before the manager listens to the library, and
  // first would miss 'Unknown'.
  await settled()
  // Stays pending while the state is 'Unknown'; the change to 'on' settles it as granted.
  const authorization = bluetoothAuthorization()

  adapter.set('on')
  const stop = manager.onStateChange((state) => second.push(state))
  // Lets the queued current state reach second, and makes the library repeat 'on', which must add
  // nothing to either list.
  await manager.state()
  adapter.set('off')
  stop()
  adapter.set('on')

  expect(first).toEqual(['Unknown', 'PoweredOn', 'PoweredOff', 'PoweredOn'])
  expect(second).toEqual(['PoweredOn', 'PoweredOff'])
  expect(await authorization).toBe('granted')
})
