/** Wear OS, through the app's own native module in `modules/wear-connectivity`. */
import { requireOptionalNativeModule } from 'expo'

import { type Watch } from './types'

export type * from './types'

interface WearConnectivity {
  sendMessage(json: string): Promise<void>
  addListener(
    event: 'onMessageReceived',
    listener: (event: { json: string }) => void,
  ): { remove(): void }
}

const native = requireOptionalNativeModule<WearConnectivity>('AndroidWearConnectivity')

export const watch: Watch = {
  onMessage(listener) {
    const subscription = native?.addListener('onMessageReceived', ({ json }) => listener(json))
    return () => subscription?.remove()
  },
  async send(message) {
    await native?.sendMessage(JSON.stringify(message))
  },
}
