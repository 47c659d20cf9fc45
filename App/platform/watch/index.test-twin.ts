/** A watch that the test plays. */
import { type Watch, type WatchListener, type WatchMessage } from './types'

export type * from './types'

const listeners = new Set<WatchListener>()

/** Every new message that the app has sent so far. */
export const sentToWatch: WatchMessage[] = []

export const sendFromWatch: WatchListener = (message, reply) => {
  for (const listener of [...listeners]) listener(message, reply)
}

export const watch: Watch = {
  onMessage(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
  async send(message) {
    sentToWatch.push(message)
  },
}
