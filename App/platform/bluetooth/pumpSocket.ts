/** The browser's way to the simulated pumps: a socket that is opened by the first call. */
import { os } from '#/platform/os'

import { type Answer, type Call, type Message, socketPath } from './socketMessages'

interface Listeners {
  heard(message: Message): void
  /** Every connection has ended with the socket. */
  closed(): void
}

/**
 * At most one socket is current. After a close the next `send` opens another, while the numbers
 * keep counting, so a number never comes back.
 */
export function createPumpSocket({ heard, closed }: Listeners) {
  let current: { socket: WebSocket; opened: Promise<unknown> } | undefined
  let lastNumber = 0
  const waiting = new Map<number, (answer: Answer) => void>()

  function close() {
    if (!current) return
    // The handlers go first: a late close event of this socket would otherwise run `close` again
    // and could end its successor.
    Object.assign(current.socket, { onmessage: null, onclose: null }).close()
    current = undefined
    // Calls still waiting are rejected through their own answer function, also those whose socket
    // never opened, since `opened` itself never rejects.
    waiting.forEach((answer) => answer({ error: 'The device has disconnected' }))
    waiting.clear()
    closed()
  }

  function open() {
    // Only the first "http" is replaced, so https becomes wss.
    const socket = new WebSocket(`${location.origin.replace('http', 'ws')}${socketPath}?os=${os}`)
    socket.onclose = close
    socket.onmessage = ({ data }) => {
      const message: Message = JSON.parse(data)
      if (message.kind !== 'answer') return heard(message)
      // An answer settles its call once; a second one with the same number finds nothing.
      waiting.get(message.number)?.(message)
      waiting.delete(message.number)
    }
    return { socket, opened: new Promise((resolve) => (socket.onopen = resolve)) }
  }

  /** Later messages about this call carry its `number`. */
  function send(call: Call): { number: number; answer: Promise<Answer> } {
    const number = ++lastNumber
    const { socket, opened } = (current ??= open())
    // Calls made before the socket is open wait on the same promise and go out in the order they
    // were made.
    void opened.then(() => socket.send(JSON.stringify({ ...call, number })))
    const answer = new Promise<Answer>((resolve, reject) =>
      waiting.set(number, (reply) =>
        reply.error ? reject(new Error(reply.error)) : resolve(reply),
      ),
    )
    return { number, answer }
  }

  return { send, close }
}
