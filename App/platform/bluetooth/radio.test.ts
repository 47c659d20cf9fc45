/*
 * Drives the scanner and the connections through a mocked Bluetooth library on fake time. The
 * tests call the code as the app would, play the phone's part with `emit`, and then check what
 * listeners heard or which library calls were made. Some expectations depend on Platform.OS,
 * because Android scans can be shared and iOS scans can't. The mock's listeners are kept for the
 * whole run of tests, not emptied between them.
 */
import { Platform } from 'react-native'
import BleManager from 'react-native-ble-manager'

import { connect, isConnected } from './connection'
import { createScanner } from './scanner'

/** The library as far as it is asked. `emit` plays the phone. */
jest.mock('react-native-ble-manager', () => {
  const listeners: Record<string, Set<(event: object) => void>> = {}
  const on = (name: string) => (listener: (event: object) => void) => {
    // `add` returns the set itself, so `all` is the set that `remove` later deletes from.
    const all = (listeners[name] ??= new Set()).add(listener)
    return { remove: () => all.delete(listener) }
  }
  const emit = (name: string, event: object) => listeners[name]?.forEach((hear) => hear(event))
  const succeeds = () => jest.fn(async () => ({}))
  // The event goes out before the promise resolves, so a listener added only after the call has
  // returned would miss it.
  const startNotification = async (peripheral: string, _service: string, characteristic: string) =>
    emit('notifying', { peripheral, characteristic, isNotifying: true })
  return {
    __esModule: true,
    BleScanMode: {},
    default: {
      ...{ scan: succeeds(), stopScan: succeeds(), connect: succeeds(), disconnect: succeeds() },
      ...{
        isPeripheralConnected: succeeds(),
        retrieveServices: succeeds(),
        startNotification: jest.fn(startNotification),
      },
      onDiscoverPeripheral: on('found'),
      onStopScan: on('stopped'),
      onDisconnectPeripheral: on('lost'),
      onDidUpdateValueForCharacteristic: on('value'),
      onDidUpdateNotificationStateFor: on('notifying'),
    },
    emit,
  }
})

const { emit } = jest.requireMock<{ emit(name: string, event: object): void }>(
  'react-native-ble-manager',
)

beforeEach(() => {
  jest.useFakeTimers()
  // This forgets the calls but keeps implementations set with `mockImplementation`, so call counts
  // start at zero in each test.
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

test.each([
  ['passes that follow each other', 3000, 0],
  ['short scans with pauses between them', 100, 2900],
])(
  '%s each hear the pump, and Android is never asked for a sixth scan in 30 seconds',
  async (_, length, pause) => {
    // On Android each start is compared with the one five places earlier: less than 30 seconds
    // between them would mean six starts in that time. The first five have no such partner and are
    // measured from 0, which is far enough back to pass.
    const starts: number[] = []
    let isScanning = false
    jest.mocked(BleManager.scan).mockImplementation(async () => {
      starts.push(Date.now())
      isScanning = true
    })
    jest.mocked(BleManager.stopScan).mockImplementation(async () => void (isScanning = false))
    const scanner = createScanner(async () => {})
    const heard = jest.fn()

    for (let pass = 0; pass < 20; pass++) {
      scanner.start(['FEE7'], heard)
      await jest.advanceTimersByTimeAsync(length)
      // The same advertisement comes twice but must be heard once, so 20 calls in the end mean one
      // for each pass. Without a running scan nothing is emitted, and the pass would be missed.
      for (let time = 0; time < 2 && isScanning; time++) emit('found', { id: 'a', advertising: {} })
      scanner.stop()
      if (pause) await jest.advanceTimersByTimeAsync(pause)
    }
    // A stop can be put off by at most 31 seconds after a start, so by now the last system scan
    // must have ended.
    await jest.advanceTimersByTimeAsync(31_000)

    expect(heard).toHaveBeenCalledTimes(20)
    expect(isScanning).toBe(false)
    // An iPhone reports a device only once in a scan.
    if (Platform.OS === 'ios') expect(starts).toHaveLength(20)
    else expect(starts.filter((at, place) => at - (starts[place - 5] ?? 0) < 30_000)).toEqual([])
  },
)

test('a scan that the phone has refused is not shared, and an old one ends without a timer', async () => {
  const scanner = createScanner(async () => {})
  scanner.start(['FEE7'], () => {})
  await jest.advanceTimersByTimeAsync(3000)
  // A status other than 0 makes the scanner forget its scan. The next start therefore asks the
  // library again, although it wants the same service only 3 seconds later.
  emit('stopped', { status: 2 })
  scanner.stop()
  scanner.start(['FEE7'], () => {})
  await jest.advanceTimersByTimeAsync(8000)
  expect(BleManager.scan).toHaveBeenCalledTimes(2)

  // No time is advanced here, so the promise resolves only if the stop needs no timer. With two
  // starts on record there is no fourth latest one, and the wait is 0.
  await new Promise((stopped) => {
    jest.mocked(BleManager.stopScan).mockImplementationOnce(async () => stopped(true))
    scanner.stop()
  })
})

test('while timers stand still, a scan ends at its find; after many starts, when the pump next sends', async () => {
  const scanner = createScanner(async () => {})
  // Advancing by 0 moves no time but lets pending promises run, which both starting and stopping a
  // scan depend on.
  const settle = () => jest.advanceTimersByTimeAsync(0)
  for (let find = 1; find <= 4; find++) {
    scanner.start(['FEE7'], scanner.stop)
    await settle()
    emit('found', { id: 'a', advertising: {} })
    await settle()
    // No time passes between the finds. On Android the fourth start fills the record, so its stop
    // has to wait 31 seconds and the count stays at 3.
    expect(BleManager.stopScan).toHaveBeenCalledTimes(
      Platform.OS === 'ios' ? find : Math.min(find, 3),
    )
  }
  // This moves the clock without running timers, as in a background where they stand still. The
  // value event then finds a remaining wait of 0 and stops the scan.
  jest.setSystemTime(Date.now() + 31_000)
  emit('value', { peripheral: 'a', service: '180F', characteristic: '2A19', value: [1] })
  await settle()
  expect(BleManager.stopScan).toHaveBeenCalledTimes(4)
})

test('the library is asked only about a device that this run has connected', async () => {
  expect(await isConnected('c')).toBe(false)
  await connect('c')
  expect(await isConnected('c')).toBeTruthy()
  emit('lost', { peripheral: 'c' })
  expect(await isConnected('c')).toBe(false)
  // One library call for three questions: those before the connection and after its loss are
  // answered without it.
  expect(BleManager.isPeripheralConnected).toHaveBeenCalledTimes(1)
})

test('a subscription hears its characteristic however it is spelled, until the connection ends', async () => {
  const long = (short: string) => `0000${short}-0000-1000-8000-00805f9b34fb`
  const heard: number[] = []
  const device = await connect('a')
  await device.subscribe({ service: long('180f'), uuid: long('2A19') }, (value) =>
    heard.push(...value),
  )
  const notify = (peripheral: string, service: string, characteristic: string, byte: number) =>
    emit('value', { peripheral, service, characteristic, value: [byte] })

  // Values 1 and 2 name the same characteristic, short and long. Value 3 has another
  // characteristic, 4 another device, and 5 comes after the connection was lost.
  notify('a', '180F', '2A19', 1)
  notify('a', long('180f'), long('2a19'), 2)
  notify('a', '180F', '2A24', 3)
  notify('b', '180F', '2A19', 4)
  emit('lost', { peripheral: 'a' })
  notify('a', '180F', '2A19', 5)
  expect(heard).toEqual([1, 2])
})

test('a refused subscription fails, though an iPhone calls it done', async () => {
  const device = await connect('a')
  // Android's refusal is a failed call. On iOS the call succeeds, and only the event with
  // `isNotifying: false` tells of the refusal.
  jest.mocked(BleManager.startNotification).mockImplementationOnce(async () => {
    if (Platform.OS !== 'ios') throw new Error('Refused')
    emit('notifying', { peripheral: 'a', characteristic: '2a19', isNotifying: false })
  })
  const subscription = device.subscribe({ service: '180F', uuid: '2A19' }, () => {})
  await expect(subscription).rejects.toThrow(/refuse/i)
})

test('an attempt that is never answered ends, and leaves no half connection', async () => {
  jest.mocked(BleManager.retrieveServices).mockReturnValueOnce(new Promise(() => {}))
  // The expectation is attached before time moves on, so that the rejection already has a handler
  // when it comes.
  const attempt = expect(connect('a')).rejects.toThrow('did not answer')
  await jest.advanceTimersByTimeAsync(15_000)
  await attempt
  expect(BleManager.disconnect).toHaveBeenCalledWith('a')
})
