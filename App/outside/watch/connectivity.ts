import { network } from '#/platform/network'
import { type WatchMessage } from '#/platform/watch'
import { BleDManager } from '#/shell/bluetooth'

/** Reports whether Bluetooth and Wi-Fi are on, now and at each change. Returns the way to stop. */
export function followConnectivity(send: (message: WatchMessage) => void): () => void {
  let data = { bleOnOff: false, wifiOnOff: false }
  function report(change: Partial<typeof data>) {
    data = { ...data, ...change }
    send({ type: 'connectivity', data })
  }
  const stopBluetooth = BleDManager.getBleManagerInstance().onStateChange((state) =>
    report({ bleOnOff: state === 'PoweredOn' }),
  )
  const stopWifi = network.onWifiChange((wifiOnOff) => report({ wifiOnOff }))
  return () => {
    stopBluetooth()
    stopWifi()
  }
}
