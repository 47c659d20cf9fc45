/** The browser's Bluetooth reaches the simulated pumps of the local server (`dev/pumps`). */
import { adapterState, onStateChange, requestEnable } from './browserAdapter'
import { createPumpSocket } from './pumpSocket'
import { type BluetoothManager, type ConnectedDevice, type ScannedDevice } from './types'

export type * from './types'

export function createBluetoothManager(): BluetoothManager {
  let scan: { number: number; found(device: ScannedDevice): void } | undefined
  const connected = new Set<string>()
  const subscriptions = new Map<number, (value: Uint8Array) => void>()
  const lossListeners = new Set<(id: string) => void>()

  function lose(id: string) {
    if (connected.delete(id)) lossListeners.forEach((listener) => listener(id))
  }

  const socket = createPumpSocket({
    heard(message) {
      if (message.kind === 'disconnected') lose(message.id)
      if (message.kind === 'found' && message.number === scan?.number) scan.found(message.device)
      if (message.kind === 'notification') {
        subscriptions.get(message.number)?.(Uint8Array.from(message.value))
      }
    },
    closed: () => connected.forEach(lose),
  })
  onStateChange((state) => state !== 'PoweredOn' && socket.close())

  const deviceOf = (id: string, name: string | null): ConnectedDevice => ({
    id,
    name,
    async read(characteristic) {
      const { value = [] } = await socket.send({ call: 'read', id, characteristic }).answer
      return Uint8Array.from(value)
    },
    async write(characteristic, value) {
      await socket.send({ call: 'write', id, characteristic, value: [...value] }).answer
    },
    async subscribe(characteristic, listener) {
      const { number, answer } = socket.send({ call: 'subscribe', id, characteristic })
      subscriptions.set(number, listener)
      await answer
      return () => void subscriptions.delete(number)
    },
  })

  return {
    state: async () => adapterState(),
    onStateChange,
    requestEnable,
    startDeviceScan(services, listener) {
      if (adapterState() !== 'PoweredOn') return listener(new Error('Bluetooth is off'), null)
      const { number, answer } = socket.send({ call: 'scan', services })
      scan = { number, found: (device) => listener(null, device) }
      answer.catch((error: Error) => scan?.number === number && listener(error, null))
    },
    stopDeviceScan() {
      if (scan) socket.send({ call: 'stopScan' }).answer.catch(() => {})
      scan = undefined
    },
    async connect(id) {
      if (adapterState() !== 'PoweredOn') throw new Error('Bluetooth is off')
      const { name = null } = await socket.send({ call: 'connect', id }).answer
      connected.add(id)
      return deviceOf(id, name)
    },
    isConnected: async (id) => connected.has(id),
    async cancelConnection(id) {
      await socket.send({ call: 'cancel', id }).answer
    },
    onDisconnect(listener) {
      lossListeners.add(listener)
      return () => void lossListeners.delete(listener)
    },
  }
}
