/** Gives each page that opens the socket a Bluetooth of its own. It ends with the page; the pumps stay. */
import { type WebSocket } from 'ws'

import { type Answer, type Message, type NumberedCall } from '#/platform/bluetooth/socketMessages'
import { type ConnectedDevice } from '#/platform/bluetooth/types'

import { type Central } from './Central'

/**
 * Answers carry the number of their call, because several calls can be under way at once. A scan
 * or a subscription goes on sending under its own number after it has been answered.
 */
export function serveCentral(socket: WebSocket, central: Central): void {
  const devices = new Map<string, ConnectedDevice>()
  const send = (message: Message) => socket.send(JSON.stringify(message))

  // The error thrown here reaches the page as the answer to its call, by way of the `catch` in the
  // message handler.
  function device(id: string): ConnectedDevice {
    const found = devices.get(id)
    if (!found) throw new Error('The device is not connected')
    return found
  }

  async function answer(call: NumberedCall): Promise<Answer | void> {
    const { number } = call
    switch (call.call) {
      case 'scan':
        return central.startDeviceScan(call.services, (_, found) =>
          send({ kind: 'found', number, device: found }),
        )
      case 'stopScan':
        return central.stopDeviceScan()
      case 'connect':
        devices.set(call.id, await central.connect(call.id))
        return { name: device(call.id).name }
      case 'cancel':
        return central.cancelConnection(call.id)
      case 'read':
        // Bytes travel as a plain array, since JSON would turn a `Uint8Array` into an object with
        // numbered keys.
        return { value: [...(await device(call.id).read(call.characteristic))] }
      case 'write':
        return device(call.id).write(call.characteristic, Uint8Array.from(call.value))
      case 'subscribe':
        await device(call.id).subscribe(call.characteristic, (value) =>
          send({ kind: 'notification', number, value: [...value] }),
        )
    }
  }

  central.onDisconnect((id) => send({ kind: 'disconnected', id }))
  socket.on('close', () => central.kill())
  // Terminating leads to "close", so the central is killed in that one place.
  socket.on('error', () => socket.terminate())
  socket.on('message', async (data) => {
    const call: NumberedCall = JSON.parse(String(data))
    // A call without a result gives undefined, which spreads to nothing: the page then gets just
    // the number, as a sign that the call is done.
    const outcome = await answer(call).catch((error: Error) => ({ error: error.message }))
    send({ kind: 'answer', number: call.number, ...outcome })
  })
}
