import NetInfo, { NetInfoStateType } from '@react-native-community/netinfo'

import { type Network } from './types'

export type { Network }

// Without this it keeps asking a server of its own choice, for an answer that the app doesn't use.
NetInfo.configure({ reachabilityShouldRun: () => false })

export const network: Network = {
  async isConnected() {
    return (await NetInfo.fetch()).isConnected === true
  },
  onChange: (listener) =>
    NetInfo.addEventListener(({ isConnected }) => {
      // Null: the system has not found out yet.
      if (isConnected !== null) listener(isConnected)
    }),
  onWifiChange: (listener) =>
    NetInfo.addEventListener(({ type }) => listener(type === NetInfoStateType.wifi)),
}
