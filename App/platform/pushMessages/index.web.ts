/**
 * In the browser, messages come over the channel "push-messages", to which any page of the same
 * origin can post: `new BroadcastChannel('push-messages').postMessage({ data: { hello: 'world' } })`.
 */
import { type PushMessage, type PushMessages } from './types'

export type * from './types'

export const pushMessages: PushMessages = {
  onBackgroundMessage(handler) {
    const channel = new BroadcastChannel('push-messages')
    channel.onmessage = ({ data }: MessageEvent<PushMessage>) => {
      if (document.hidden) handler(data)
    }
  },
}
