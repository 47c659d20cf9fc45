/*
 * Connects a chosen pump and copies what it tells about itself into its record. Only the
 * connection is awaited. The confirmation and the reads run on by themselves, so callers go on
 * before these settle, and their failures end in the log.
 */
import {
  type BluetoothManager,
  type ConnectedDevice,
  type ScannedDevice,
} from '#/platform/bluetooth'
import { isIos } from '#/platform/os'
import { GlobalConstants } from '#/shell/constants'
import { type PumpRecord } from '#/state/serverRecords'

import { confirmPairing } from '../radio'
import { isCalyra } from './pairingRules'

export type Radio = Pick<BluetoothManager, 'state' | 'isConnected' | 'connect' | 'cancelConnection'>

const deviceInformation = [
  ['softwareRevision', GlobalConstants.SOFTWARE_REVISION_UUID],
  ['modelNumber', GlobalConstants.MODEL_NUMBER_UUID],
  ['serialNumber', GlobalConstants.SERIAL_NUMBER_UUID],
  ['firmwareRevision', GlobalConstants.FIRMWARE_REVISION_UUID],
  ['hardwareRevision', GlobalConstants.HARDWARE_REVISION_UUID],
] as const

const logged = (what: string) => (error: unknown) => console.log(what, error)

/** Connects the pump and confirms the pairing to it. Rejects when it can't be connected. */
export async function connectPump(manager: Radio, { id, name }: ScannedDevice) {
  // Asked before connecting, since afterwards the pump would count as connected in any case. iOS
  // skips the question, so there a pump other than a Calyra is confirmed at each connect.
  const wasConnected = !isIos && (await manager.isConnected(id))
  const pump = await manager.connect(id)
  if (!wasConnected && !isCalyra(name ?? '')) void confirmPairing(pump)
  return pump
}

/** Writes each value into the record as it arrives. One that can't be read stays out. */
export function readDeviceInformation(pump: ConnectedDevice, record: PumpRecord): void {
  for (const [field, uuid] of deviceInformation) {
    // Other pumps keep whatever serial number the record already holds.
    if (field === 'serialNumber' && !isCalyra(record.name)) continue
    pump
      .read({ service: GlobalConstants.DEVICE_INFORMATION_SERVICE_UUID, uuid })
      .then((bytes) => (record[field] = String.fromCharCode(...bytes)))
      .catch(logged(`The pump's ${field} was not read`))
  }
}
