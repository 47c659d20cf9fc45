import { type EventSubscription, Platform } from 'react-native'
import BleManager, { BleScanMode } from 'react-native-ble-manager'

import { now } from '#/platform/clock'

import { manufacturerDataAsSent } from './manufacturerData'
import { type BluetoothManager } from './types'
import { plainUuid } from './uuid'

/**
 * Android silently ignores a sixth start of a scan within 30 seconds. So after `mostStarts` the system's
 * scan goes on until it could be started again, and the scans that the app starts meanwhile listen to it.
 * They miss nothing, since Android reports every advertisement. iOS reports a device once, and needs a new
 * start each time. The fifth start is left for a scan for other services, which can't be shared.
 */
const mostStarts = 4
const startsCountFor = 31_000
/** Android stops searching for a scan that has lasted many minutes. */
const longestSystemScan = 4 * 60_000

type ScanListener = Parameters<BluetoothManager['startDeviceScan']>[1]

export function createScanner(startLibrary: () => Promise<void>) {
  const sharesScans = Platform.OS === 'android'
  let systemScan: { services: string; since: number } | undefined
  let reports: EventSubscription | undefined
  let latestStarts: number[] = []
  let cancelDelayedStop: (() => void) | undefined

  // Android tells only in this way that it has refused a scan, which later passes would go on sharing.
  BleManager.onStopScan(({ status }) => {
    if (status) systemScan = undefined
  })

  function stopSystemScan() {
    systemScan = undefined
    // Without an adapter there is no scan to stop, which the library reports as a failure.
    startLibrary()
      .then(() => BleManager.stopScan())
      .catch(() => {})
  }

  function stopListening() {
    cancelDelayedStop?.()
    cancelDelayedStop = undefined
    reports?.remove()
    reports = undefined
  }

  function start(services: readonly string[], listener: ScanListener) {
    stopListening()
    reports = reportDevices(listener)

    const serviceUUIDs = services.map(plainUuid)
    const scan = { services: serviceUUIDs.join(), since: now() }
    if (systemScan) {
      const isYoung = scan.since - systemScan.since < longestSystemScan
      if (sharesScans && isYoung && systemScan.services === scan.services) return
      stopSystemScan()
    }
    systemScan = scan
    latestStarts = [scan.since, ...latestStarts].slice(0, mostStarts)
    startLibrary()
      .then(() =>
        BleManager.scan({ serviceUUIDs, allowDuplicates: false, scanMode: BleScanMode.Balanced }),
      )
      .catch((reason) => {
        if (systemScan !== scan) return
        systemScan = undefined
        listener(new Error(String(reason)), null)
      })
  }

  function stop() {
    stopListening()
    if (!systemScan) return
    if (!sharesScans) return stopSystemScan()
    // Not by a timer, which stands still in the background. The next pass may have begun by then.
    void Promise.resolve().then(stopWhenAllowed)
  }

  function timeUntilNextStart(): number {
    const age = now() - (latestStarts[mostStarts - 1] ?? -Infinity)
    // A negative age means that the phone's clock was set back.
    return age < 0 ? 0 : Math.max(0, startsCountFor - age)
  }

  function stopWhenAllowed() {
    if (reports) return
    stopListening()
    if (!systemScan) return
    const rest = timeUntilNextStart()
    if (rest === 0) return stopSystemScan()
    const timer = setTimeout(stopWhenAllowed, rest)
    // In the background, what the connected pump sends stands in for the timer.
    const values = BleManager.onDidUpdateValueForCharacteristic(() => {
      if (timeUntilNextStart() === 0) stopWhenAllowed()
    })
    cancelDelayedStop = () => {
      clearTimeout(timer)
      values.remove()
    }
  }

  return {
    start,
    stop,
    /** The system's scan has ended with the adapter. */
    adapterWentOff() {
      if (systemScan) stopSystemScan()
    },
  }
}

/** A device's name or data may come only with its second advertisement, which is then reported too. */
function reportDevices(listener: ScanListener): EventSubscription {
  const reported = new Set<string>()
  return BleManager.onDiscoverPeripheral(({ id, name, advertising }) => {
    const device = {
      id,
      name: name ?? null,
      localName: advertising.localName ?? null,
      manufacturerData: manufacturerDataAsSent(advertising.manufacturerData),
    }
    const description = JSON.stringify(device)
    if (reported.has(description)) return
    reported.add(description)
    listener(null, device)
  })
}
