/** The Bluetooth library's native half, on the simulated pumps. */
import { type ConnectedDevice, type ScannedDevice } from '#/platform/bluetooth/types'

import { Central } from '../../pumps/Central'
import { EventEmitter } from './expoObjects'
import { type Callback, type Play, turboModule } from './played'

/**
 * Each name serves twice: as the event that `emit` accepts, and as the method by which the library
 * adds a listener for it.
 */
const eventNames = [
  'onDidUpdateState',
  'onDiscoverPeripheral',
  'onStopScan',
  'onDidUpdateValueForCharacteristic',
  'onDidUpdateNotificationStateFor',
  'onDisconnectPeripheral',
] as const

/** The library takes the manufacturer's data apart, into the company and the rest. */
function discovered({ id, name, localName, manufacturerData }: ScannedDevice) {
  // The first two bytes are the company, low byte first, and the rest is the content. The bytes 2a
  // 00 05 give the key "002a" with [5]. Without data, `company` is false and no entry is made.
  const data = Buffer.from(manufacturerData ?? '', 'base64')
  const company = data.length > 0 && data.readUInt16LE().toString(16).padStart(4, '0')
  const parts = company ? { [company]: { bytes: [...data.subarray(2)] } } : {}
  return { id, name, advertising: { localName, manufacturerData: parts } }
}

/**
 * Each call begins with its own central, no connections and Bluetooth not yet started.
 */
export const bluetooth: Play = ({ os, bridge, pumps, fault }) => {
  const central = new Central(pumps, os)
  const connections = new Map<string, ConnectedDevice>()
  const events = new EventEmitter()
  // Listeners get the copy that the bridge has made, not the object from this side.
  const emit = (name: (typeof eventNames)[number], event: object) =>
    bridge.callBack((copy) => events.emit(name, copy), event)
  // The connection is forgotten first, so a listener that asks for it at once is told that there
  // is none.
  central.onDisconnect((peripheral) => {
    connections.delete(peripheral)
    emit('onDisconnectPeripheral', { peripheral })
  })
  let isStarted = false

  // Inside `answers` this error reaches the callback as "Error: Peripheral not found".
  function connected(id: string): ConnectedDevice {
    const connection = connections.get(id)
    if (!connection) throw new Error('Peripheral not found')
    return connection
  }

  /** A function's last argument is a callback, which takes an error or else the result. */
  const answers =
    (work: (...values: never[]) => unknown) =>
    (...values: [...unknown[], Callback]) => {
      if (!isStarted) fault('Bluetooth is used before it was started.')
      const done = values.at(-1)
      if (typeof done !== 'function') throw new Error('The callback is missing')
      // The work runs inside the promise, so an error thrown at once and a promise that fails
      // later both end in the callback as text. Success puts null in the place of the error.
      new Promise((resolve) => resolve(Reflect.apply(work, undefined, values))).then(
        (result) => bridge.callBack((...copies) => done(...copies), null, result),
        (error) => bridge.callBack((...copies) => done(...copies), String(error)),
      )
    }

  const members = {
    ...Object.fromEntries(
      eventNames.map((name) => [name, (listener: Callback) => events.addListener(name, listener)]),
    ),
    // Not wrapped in `answers`, which would report a fault, as nothing is started before this
    // call.
    start(_options: object, done: Callback) {
      isStarted = true
      bridge.callBack(done)
    },
    // Also answers before the start, and gives the state to the callback as its only value,
    // without a place for an error.
    checkState: (done: Callback) => bridge.callBack(done, 'on'),
    scan: answers(({ serviceUUIDs }: { serviceUUIDs: string[] }) =>
      central.startDeviceScan(serviceUUIDs, (_, device) =>
        emit('onDiscoverPeripheral', discovered(device)),
      ),
    ),
    stopScan: answers(() => central.stopDeviceScan()),
    connect: answers(async (id: string) => void connections.set(id, await central.connect(id))),
    disconnect: answers((id: string) => central.cancelConnection(id)),
    retrieveServices: answers((id: string) => ({ id, name: connected(id).name })),
    getConnectedPeripherals: answers(() => [...connections.keys()].map((id) => ({ id }))),
    read: answers(async (id: string, service: string, uuid: string) => [
      ...(await connected(id).read({ service, uuid })),
    ]),
    write: answers((id: string, service: string, uuid: string, value: number[]) =>
      connected(id).write({ service, uuid }, Uint8Array.from(value)),
    ),
    startNotification: answers(async (peripheral: string, service: string, uuid: string) => {
      // From here on each value of the pump goes out as an event, with the ids by which the app
      // can tell whose it is.
      const subscription = connected(peripheral).subscribe({ service, uuid }, (value) =>
        emit('onDidUpdateValueForCharacteristic', {
          peripheral,
          service,
          characteristic: uuid,
          value: [...value],
        }),
      )
      // Elsewhere than on iOS, a subscription that fails reaches the callback as an error.
      if (os !== 'ios') return void (await subscription)
      // The library hands on an error that React Native turns into nothing.
      const isNotifying = await subscription.then(
        () => true,
        () => false,
      )
      // On iOS the callback hears of no failure. Only `isNotifying` in this event tells whether
      // the subscription holds.
      emit('onDidUpdateNotificationStateFor', { peripheral, characteristic: uuid, isNotifying })
    }),
  }
  return [turboModule('react-native-ble-manager', 'BleManager', members)]
}
