/** What the pairing and the link both look for, and say to a pump. */
import { type ConnectedDevice } from '#/platform/bluetooth'
import { GlobalConstants as Ids } from '#/shell/constants'

/** Every pump advertises one of them. */
export const pumpServices = [Ids.LUNOVA_PUMP_SERVICE_UUID_OLD, Ids.LUNOVA_PUMP_SERVICE_UUID]

/** The characteristic to which `pairingConfirmation` is written. */
export const pairingPoint = {
  service: Ids.LUNOVA_KORVAS_SERICE_UUID_VERDANE,
  uuid: Ids.LUNOVA_KORVAS_CHARACTERISTIC_UUID,
}

export const pairingConfirmation = () =>
  Uint8Array.of(parseInt(Ids.VERDANE_PAIRING_CONFIRMATION_MAGIC_NUMBER, 16))

const confirmed = new Set<string>()

/** Since the app's start. */
export const isPairingConfirmed = ({ id }: ConnectedDevice) => confirmed.has(id)

/** Every pump but a Calyra waits for this each time that it was set up. */
export async function confirmPairing(pump: ConnectedDevice): Promise<void> {
  try {
    await pump.write(pairingPoint, pairingConfirmation())
    confirmed.add(pump.id)
  } catch (error) {
    console.log('The pairing was not confirmed', error)
  }
}
