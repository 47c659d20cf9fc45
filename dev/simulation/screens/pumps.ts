/** The pump link, the pairing screens and the pumping form. */
import { type BluetoothManager, type ScannedDevice } from '#/platform/bluetooth'
import { holdPumpLink } from '#/pumps/link/hold'
import { startPumpLink } from '#/pumps/link/pumpLink'
import { pairPump } from '#/pumps/pairing/pairPump'
import { searchPumps } from '#/pumps/pairing/search'
import { registeredPumps } from '#/pumps/registeredPumps'
import { dataOf } from '#/sessions/pumping/pumpingForm'
import { ContainerType, Location } from '#/services/milk'
import { splitEvenly } from '#/services/milk/amounts'
import { HomeActions } from '#/state/home'
import { latestSession } from '#/state/home/pumpSessions'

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
const formWith = (millilitres: number) =>
  dataOf(
    {
      amounts: splitEvenly(millilitres),
      label: {
        containerType: ContainerType.bottle,
        location: Location.fridge,
        number: String(millilitres),
        tray: '1',
      },
    },
    'ml',
  )

/** On the screen of the linked pump. */
export function enterAmount(millilitres: number) {
  const { dispatch, getState } = store()
  const { home } = getState()
  const session = latestSession(home, home.pumpId)
  if (!session) return
  const form = { ...session.form, ...formWith(millilitres) }
  dispatch(HomeActions.changePumpSession(session.id, { form }))
}
