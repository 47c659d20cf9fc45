/** The pump link, the pairing screens and the pumping form. */
import { type BluetoothManager, type ScannedDevice } from '#/platform/bluetooth'
import { now } from '#/platform/clock'
import { holdPumpLink } from '#/pumps/link/hold'
import { startPumpLink } from '#/pumps/link/pumpLink'
import { pairPump } from '#/pumps/pairing/pairPump'
import { searchPumps } from '#/pumps/pairing/search'
import { registeredPumps } from '#/pumps/registeredPumps'
import { clearStoreAfterApiCall } from '#/sessions/pumping/clearForm'
import { offeredSession } from '#/sessions/pumping/linked/offeredSession'
import { containerOf, dataOf, entryOf, formOf } from '#/sessions/pumping/pumpingForm'
import { saveEntry } from '#/services/entries/saveEntry'
import { ContainerType, Location } from '#/services/milk'
import { splitEvenly } from '#/services/milk/amounts'
import { HomeActions } from '#/state/home'
import { TimerActions } from '#/state/timer'

import { openScreen, store, succeeds } from './shared'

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
  const { home } = store().getState()
  const { pumps, pumpId, isConnected, isPumpSessionActive } = home
  const last = offeredSession(home, pumpId, now())
  return {
    isPaired: Boolean(pumps?.pumps?.length),
    ...{ pumpId, isConnected, isPumpSessionActive },
    /** Of the session that has just ended, once it has its entry. */
    savedIndex: last?.entryId && last.index,
  }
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
  const session = offeredSession(home, home.pumpId, now())
  if (!session) return
  const form = { ...session.form, ...formWith(millilitres) }
  dispatch(HomeActions.changePumpSession(session.id, { form }))
}

export const enterByHand = (millilitres: number) =>
  void store().dispatch(HomeActions.pumpingManualData(formWith(millilitres)))

export function steerPumping(command: 'start' | 'pause') {
  const steer = { start: TimerActions.startStopwatch, pause: TimerActions.pauseStopwatch }
  store().dispatch(steer[command]('pumping'))
}

/** The id of the session that is timed by hand. */
export const pumpingByHand = () => store().getState().timer.sessions.pumping?.id

export async function savePumping(): Promise<void> {
  const { home, timer } = store().getState()
  const session = timer.sessions.pumping
  if (!session) return
  const form = formOf(home.manualDataFromPumping ?? {}, 'ml')
  const visit = { containerId: session.id, openedAt: session.start, now: session.start }
  const problem = await saveEntry(
    store(),
    {
      ...{ ...entryOf(form, timer.pumpingDuration), picture: { id: '' } },
      ...{ trackAt: session.start, babyId: session.babyId, container: containerOf(form, visit) },
    },
    { id: session.id, trackingMode: 'manual', screen: openScreen() },
  )
  if (problem !== undefined) return
  store().dispatch(TimerActions.clearSession('pumping'))
  clearStoreAfterApiCall(store())
}
