/** The library demands its native module on import, so only this file may name it. */
import {
  getIsPaired,
  getIsWatchAppInstalled,
  getReachability,
  sendMessage,
  transferUserInfo,
  watchEvents,
} from 'react-native-watch-connectivity'

import { type Watch } from './types'

export type * from './types'

export const watch: Watch = {
  onMessage(listener) {
    const stopMessages = watchEvents.on('message', (message, reply) =>
      listener(message, reply ?? undefined),
    )
    const stopTransfers = watchEvents.on('user-info', (messages) => {
      for (const message of messages) listener(message)
    })
    return () => {
      stopMessages()
      stopTransfers()
    }
  },
  async send(message) {
    // The watch owes no reply, and the library reports a missing one as an error.
    if (await getReachability()) sendMessage(message, undefined, () => {})
    else if ((await getIsPaired()) && (await getIsWatchAppInstalled())) transferUserInfo(message)
  },
}
