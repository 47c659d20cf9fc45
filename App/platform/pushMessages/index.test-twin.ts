import { type PushMessage, type PushMessages } from './types'

export type * from './types'

let handler: ((message: PushMessage) => void) | undefined

export const pushMessages: PushMessages = {
  onBackgroundMessage(newHandler) {
    handler = newHandler
  },
}

/** Lets a message arrive while the app is not in front. */
export function receivePushMessage(message: PushMessage): void {
  handler?.(message)
}
