import { type Store } from '@reduxjs/toolkit'

import { type ScannedDevice } from '#/platform/bluetooth'
import { sendRequest } from '#/services/requests'
import { Analytics } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { type PumpRecord } from '#/state/serverRecords'

import { pumpPairingEvents } from '../catalogue/pumpModels'
import { holdPumpLink } from '../link/hold'

import { advertisedRecord, pumpUserOf, variantOf } from './pairingRules'
import { connectPump, type Radio, readDeviceInformation } from './readPump'

/** The pump is registered after this time, with what it has said of itself by then. */
export const setupDuration = 8000

export type PairingStep =
  { kind: 'settingUp' | 'registering' | 'failed' } | { kind: 'registered'; pump: PumpRecord }

function logPairing({ name }: PumpRecord): void {
  void pumpPairingEvents(name)
  const owner = pumpUserOf(name)
  if (owner) new Analytics().setProperty(Constants.PUMP_USER, owner).catch(() => undefined)
}

/**
 * Connects a found pump, registers it and hands it to the link, still connected. Returns the way to
 * give up. A registration that has been sent goes on to its end, but `onStep` is not called again.
 */
export function pairPump(
  store: Store<RootState>,
  manager: Radio,
  device: ScannedDevice,
  onStep: (step: PairingStep) => void,
): () => void {
  const releaseLink = holdPumpLink()
  const pumpData = advertisedRecord(device)
  let step: PairingStep['kind'] = 'settingUp'
  let isCancelled = false
  let canRegister = false

  function goTo(next: PairingStep) {
    step = next.kind
    if (!isCancelled) onStep(next)
  }

  function fail() {
    // A connected pump doesn't advertise, so no later search would find it.
    manager.cancelConnection(device.id).catch(() => undefined)
    GetterSetter.setPumpId(null)
    releaseLink()
    goTo({ kind: 'failed' })
  }

  async function connect(record: PumpRecord) {
    if ((await manager.state()) !== 'PoweredOn' || step !== 'settingUp') return
    canRegister = true
    store.dispatch(AppActions.getBleDeviceId(device.id))
    store.dispatch(HomeActions.getPumpId(record.pumpId))
    GetterSetter.setPumpId(record.pumpId)
    readDeviceInformation(await connectPump(manager, device), record)
  }

  async function register(record: PumpRecord) {
    goTo({ kind: 'registering' })
    const request = HomeActions.addPump({ pumps: [{ ...record }] })
    if ((await sendRequest(store.dispatch, request)).kind !== 'success') return fail()

    const variant = variantOf(record.name)
    if (variant) GetterSetter.setPumpName(variant)
    logPairing(record)
    store.dispatch(HomeActions.getPumpList())
    // The link takes over a pump that is connected when it starts, or finds one that advertises.
    // One that connects later is neither, so a slow attempt is waited for.
    void connecting?.then(releaseLink)
    goTo({ kind: 'registered', pump: record })
  }

  // A pump that can't be connected now is registered all the same: the link keeps looking for it.
  const connecting =
    pumpData &&
    connect(pumpData).catch((error: unknown) => console.log('The pump was not connected', error))
  const setup = setTimeout(
    () => (pumpData && canRegister ? void register(pumpData) : fail()),
    setupDuration,
  )

  return () => {
    isCancelled = true
    clearTimeout(setup)
    if (step === 'settingUp') fail()
  }
}
