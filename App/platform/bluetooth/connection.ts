import BleManager from 'react-native-ble-manager'

import { isIos } from '#/platform/os'

import { type Characteristic, type ConnectedDevice } from './types'
import { plainUuid } from './uuid'

/** iOS would wait for ever for a device that has gone out of range. */
const longestAttempt = 15_000

/** The devices that this run of the app has connected, unless it has heard of their loss. */
const connected = new Set<string>()

/**
 * The library is asked about no other device. On Android it would name one that another app holds, and
 * crash if the permission has been withdrawn, which ends every run of the app.
 */
export async function isConnected(id: string): Promise<boolean> {
  return connected.has(id) && BleManager.isPeripheralConnected(id)
}

function noteConnection(id: string): void {
  if (connected.has(id)) return
  connected.add(id)
  const loss = BleManager.onDisconnectPeripheral(({ peripheral }) => {
    if (peripheral !== id) return
    connected.delete(id)
    loss.remove()
  })
}

export async function connect(id: string): Promise<ConnectedDevice> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The device did not answer')), longestAttempt)
  })
  try {
    const { name } = await Promise.race([
      BleManager.connect(id).then(() => BleManager.retrieveServices(id)),
      tooLate,
    ])
    noteConnection(id)
    return connectedDevice(id, name ?? null)
  } catch (error) {
    // A device that stays half connected no longer advertises, so no scan would find it again.
    BleManager.disconnect(id).catch(() => {})
    throw error
  } finally {
    clearTimeout(timer)
  }
}

/**
 * On iOS the library reports a refused subscription as if it had succeeded. Only this event tells them
 * apart. Call it before the subscription is asked for.
 */
function awaitNotifying(id: string, uuid: string) {
  let giveUp = () => {}
  const isNotifying = new Promise<void>((resolve, reject) => {
    const answers = BleManager.onDidUpdateNotificationStateFor((event) => {
      if (event.peripheral !== id || plainUuid(event.characteristic) !== uuid) return
      answers.remove()
      if (event.isNotifying) resolve()
      else reject(new Error('The device refuses to notify'))
    })
    giveUp = () => {
      answers.remove()
      reject(new Error('The device has disconnected'))
    }
  })
  // The subscription may fail before anybody waits for this.
  isNotifying.catch(() => undefined)
  return { isNotifying, giveUp: () => giveUp() }
}

function connectedDevice(id: string, name: string | null): ConnectedDevice {
  const address = ({ service, uuid }: Characteristic) =>
    [id, plainUuid(service), plainUuid(uuid)] as const

  return {
    id,
    name,
    read: async (characteristic) =>
      Uint8Array.from(await BleManager.read(...address(characteristic))),
    write: (characteristic, value) => BleManager.write(...address(characteristic), [...value]),
    async subscribe(characteristic, listener) {
      const [, service, uuid] = address(characteristic)
      const values = BleManager.onDidUpdateValueForCharacteristic((event) => {
        const isWanted =
          event.peripheral === id &&
          plainUuid(event.service) === service &&
          plainUuid(event.characteristic) === uuid
        if (isWanted) listener(Uint8Array.from(event.value))
      })
      const answer = isIos ? awaitNotifying(id, uuid) : undefined
      const loss = BleManager.onDisconnectPeripheral(({ peripheral }) => {
        if (peripheral === id) stop()
      })
      // The device goes on notifying until the connection ends: another listener may still need it.
      function stop() {
        values.remove()
        loss.remove()
        answer?.giveUp()
      }
      try {
        await BleManager.startNotification(id, service, uuid)
        await answer?.isNotifying
      } catch (error) {
        stop()
        throw error
      }
      return stop
    },
  }
}
