/** The pump link, the pairing screens and the pumping form. */
import { type BluetoothManager, type ScannedDevice } from '#/platform/bluetooth'
import { holdPumpLink } from '#/pumps/link/hold'
import { startPumpLink } from '#/pumps/link/pumpLink'
import { pairPump } from '#/pumps/pairing/pairPump'
import { searchPumps } from '#/pumps/pairing/search'
import { registeredPumps } from '#/pumps/registeredPumps'
import { dataOf, formOf } from '#/sessions/pumping/pumpingForm'
import { ContainerType, Location } from '#/services/milk'
import { splitEvenly } from '#/services/milk/amounts'
import { HomeActions } from '#/state/home'

import { store, succeeds } from './shared'

export function startLink(bluetooth: BluetoothManager) {
  startPumpLink(store(), bluetooth)
}

export async function pair(bluetooth: BluetoothManager, model: string): Promise<void> {
  const release = holdPumpLink()
  const [device] = await new Promise<ScannedDevice[]>((end) => searchPumps(bluetooth, model, end))
  if (device) pairPump(store(), bluetooth, device, () => {})
  release()
}

/** As the pairing screens register a pump that has no link to the app. */
export const registerPump = (pumpId: string, name: string) =>
  succeeds(HomeActions.addPump({ pumps: [{ pumpId, name }] }))

export const removePump = (pumpId: string) => succeeds(HomeActions.deletePump(pumpId))

export const listPumps = () => succeeds(HomeActions.getPumpList())

/** Those that the lists show. */
export const shownPumps = () => registeredPumps(store().getState())

export function pumpAsShown() {
  const { pumps, isConnected, isPumpSessionActive } = store().getState().home
  return { isPaired: Boolean(pumps?.pumps?.length), isConnected, isPumpSessionActive }
}

/** The milk goes into the fridge, in a bottle that has the amount for its number. */
export function enterAmount(millilitres: number) {
  const form = formOf(store().getState().home.manualDataFromPumping, 'ml')
  const label = {
    containerType: ContainerType.bottle,
    location: Location.fridge,
    number: String(millilitres),
    tray: '1',
  }
  const amounts = splitEvenly(millilitres)
  store().dispatch(HomeActions.pumpingManualData(dataOf({ ...form, amounts, label })))
}
