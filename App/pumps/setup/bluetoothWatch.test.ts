/*
 * Checks when the watch calls the user ready, and that it asks for a missing permission or a
 * switched-off adapter without repeating itself. Permissions are mocked and the adapter is turned
 * by hand, while fake timers step over the delay before each check.
 */
import { type AdapterState } from '#/platform/bluetooth'
import { isIos } from '#/platform/os'
import { BleDManager } from '#/shell/bluetooth'
import { type PermissionState } from '#/shell/constants'
import { checkPermissions, openPermissionAlert, requestPermissions } from '#/shell/permissions'

import { watchBluetooth } from './bluetoothWatch'

jest.mock('#/shell/permissions')

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  // The permission mocks belong to the whole module, so their answers and call counts have to be
  // wiped between tests.
  jest.useRealTimers()
  jest.restoreAllMocks()
  jest.resetAllMocks()
})

const allow = (state?: PermissionState) => jest.mocked(checkPermissions).mockResolvedValue(state)
/**
 * As long as the watch's own delay. The async form also lets the awaited permission answers
 * settle.
 */
const wait = () => jest.advanceTimersByTimeAsync(500)

async function watch(state: AdapterState) {
  const manager = BleDManager.getBleManagerInstance()
  const adapter = { turn: (_state: AdapterState) => {} }
  // Reports the given state on subscribing, then keeps the listener so that a test can change the
  // state later.
  jest.spyOn(manager, 'onStateChange').mockImplementation((listener) => {
    adapter.turn = listener
    listener(state)
    return () => {}
  })
  const enable = jest.spyOn(manager, 'requestEnable').mockResolvedValue()
  const onReady = jest.fn()
  const onMissing = jest.fn()
  const watching = watchBluetooth(onReady, onMissing)
  await wait()
  return { ...watching, adapter, enable, onReady, onMissing }
}

test('waits for the adapter, which only Android is asked to switch on', async () => {
  allow('granted')
  const { adapter, enable, onReady } = await watch('PoweredOff')
  expect(enable).toHaveBeenCalledTimes(isIos ? 0 : 1)
  expect(onReady).not.toHaveBeenCalled()
  adapter.turn('PoweredOn')
  await wait()
  expect(onReady).toHaveBeenCalledTimes(1)
})

test('a query that answers nothing does not block the next one', async () => {
  // No answer is neither a grant nor a refusal: it opens no alert, and the check is free to run
  // again.
  allow(undefined)
  const { checkAgain, onReady } = await watch('PoweredOn')
  expect(onReady).not.toHaveBeenCalled()
  allow('granted')
  checkAgain()
  await wait()
  expect(onReady).toHaveBeenCalledTimes(1)
})

test('a refusal is explained once, and the return from the settings goes on', async () => {
  allow('denied')
  jest.mocked(requestPermissions).mockResolvedValue('blocked')
  const { checkAgain, onReady, onMissing } = await watch('PoweredOn')
  expect(onMissing).toHaveBeenLastCalledWith(true)
  // Does nothing yet: the check stays locked while the alert is open, which keeps the alert to
  // one.
  checkAgain()
  await wait()
  expect(openPermissionAlert).toHaveBeenCalledTimes(1)

  // Calls the callback that the alert was given, which unlocks the check.
  jest.mocked(openPermissionAlert).mock.lastCall?.[0]()
  allow('granted')
  checkAgain()
  await wait()
  expect(onMissing).toHaveBeenLastCalledWith(false)
  expect(onReady).toHaveBeenCalledTimes(1)
})

test('leads nowhere after the user has left', async () => {
  allow('granted')
  const { adapter, stop, onReady } = await watch('PoweredOff')
  // Starts the 500 ms delay, so `stop` has a pending check to clear.
  adapter.turn('PoweredOn')
  stop()
  await wait()
  expect(onReady).not.toHaveBeenCalled()
})
