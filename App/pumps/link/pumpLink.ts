/**
 * The app's one link to a pump. It scans while it has none, connects the first registered pump that it
 * sees, and scans again when that is lost. The screens learn of all this through the `home` slice.
 */
import { type Store } from '@reduxjs/toolkit'

import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { type AdapterState, type BluetoothManager, type ScannedDevice } from '#/platform/bluetooth'
import { getManufacturerData } from '#/shell/pumps'
import { isListEqual } from '#/shell/values'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { type PumpRecord } from '#/state/serverRecords'

import { isManualPump } from '../catalogue/pumpModels'

import { isRemoved, registeredPumps } from '../registeredPumps'
import { Connection } from './connection'
import { type Show } from './context'
import { isLinkHeld, onHoldChange } from './hold'
import { keepPumpList } from './keepPumpList'
import { publishActivity } from './protocols/liveSession'
import { Scanner } from './scanner'
import { keepEntriesCorrected } from './sessions/corrections'
import { saveLastSession } from './sessions/lastSession'
import { classify } from './variants'

export function startPumpLink(
  store: Store<RootState>,
  bluetooth: BluetoothManager,
  show: Show = () => undefined,
): { stop(): void } {
  return new PumpLink(store, bluetooth, show)
}

/** In the background one attempt to connect follows another without a pause, so their number is limited. */
const mostAttemptsAtOnce = 5

class PumpLink {
  private readonly scanner: Scanner
  private readonly endings: (() => void)[]
  private connection?: Connection
  private isBluetoothActive = false
  private failuresInARow = 0
  /** Aborted by a stop request, until there is a new reason to look for pumps. */
  private run = new AbortController()

  constructor(
    private readonly store: Store<RootState>,
    private readonly bluetooth: BluetoothManager,
    private readonly show: Show,
  ) {
    this.scanner = new Scanner(bluetooth, (device) => this.recognise(device))
    let seen = store.getState()
    this.endings = [
      bluetooth.onStateChange((state) => this.onAdapterState(state)),
      onHoldChange(() => this.startListeningToPairedDevices()),
      store.subscribe(() => {
        const before = seen
        seen = store.getState()
        this.onStoreChange(before, seen)
      }),
      keepPumpList(store),
      keepEntriesCorrected(store),
    ]
    this.update()
  }

  /** The connection stays open, as after a session that the server has ended; the next link takes it up. */
  stop(): void {
    for (const end of this.endings) end()
    this.run.abort()
    this.stopScanning()
    this.connection?.close()
    this.connection = undefined
    GetterSetter.setPumpId(null)
  }

  private onAdapterState(state: AdapterState): void {
    this.isBluetoothActive = state === 'PoweredOn'
    this.store.dispatch(HomeActions.setBluetoothStatus(state))
    if (!this.isBluetoothActive) this.store.dispatch(HomeActions.isPumpRunning(false))
    this.startListeningToPairedDevices()
  }

  private onStoreChange(before: RootState, { app, home }: RootState): void {
    if (home.onStopIntervals && !before.home.onStopIntervals) {
      this.run.abort()
      this.update()
      this.store.dispatch(HomeActions.stopAllIntervals(false))
    } else if (app.appState !== before.app.appState) {
      if (app.appState === 'background') this.scanner.stopScanInterval()
      else this.startListeningToPairedDevices()
      this.failuresInARow = 0
    } else if (home.pumps !== before.home.pumps) {
      this.startListeningToPairedDevices()
      for (const pump of registeredPumps(before)) {
        if (isRemoved(this.store.getState(), pump.pumpId)) void this.forget(pump)
      }
    }
  }

  /** The user has removed the pump, here or on another phone. Its connection has ended by now. */
  private async forget({ pumpId, name }: PumpRecord): Promise<void> {
    const { store, show, account } = this
    const model = classify({ advertised: name, registered: name, chosen: null })
    const link = { store, show, pumpId, model, stopped: this.run.signal }
    if (account) await saveLastSession({ ...link, account })
    // While a pump is being paired, these are that pump's.
    if (isLinkHeld() || store.getState().home.pumpId !== pumpId) return
    store.dispatch(HomeActions.getPumpId(null))
    store.dispatch(AppActions.getBleDeviceId(null))
  }

  private startListeningToPairedDevices(): void {
    if (this.run.signal.aborted) this.run = new AbortController()
    this.update()
  }

  /** The user name, once the profile is known. */
  private get account(): string | undefined {
    return this.store.getState().user.userProfile?.mother?.username
  }

  private get mayUseRadio(): boolean {
    return this.isBluetoothActive && !this.run.signal.aborted && !isLinkHeld()
  }

  private linkablePumps(): PumpRecord[] {
    return registeredPumps(this.store.getState()).filter(({ name }) => !isManualPump(name))
  }

  private findPump(pumpId: string | null | undefined): PumpRecord | undefined {
    return this.linkablePumps().find((pump) => pump.pumpId === pumpId)
  }

  private get isSearching(): boolean {
    return this.mayUseRadio && !this.connection && this.linkablePumps().length > 0
  }

  /** Brings connection, scan and published list in line with the registered pumps and the radio. */
  private update(): void {
    const { connection, store } = this
    if (connection && !(this.mayUseRadio && this.findPump(connection.pump.pumpId))) {
      this.disconnectDevice()
    }
    if (!this.connection && !isLinkHeld()) GetterSetter.setPumpId(null)
    this.publishList()

    const { home } = store.getState()
    // A pump that was removed will never report the end of its session.
    const isInSession = home.isPumpSessionActive || home.pumpRunning
    if (isInSession && !this.findPump(home.pumpId)) publishActivity(store, 'idle')
    if (!this.isSearching) return this.stopScanning()
    store.dispatch(HomeActions.connectionState(t('ble_pumping.connection_lost')))
    this.scanner.startScanInterval()
    void this.connectToNewPump()
  }

  private publishList(): void {
    const { connection, store } = this
    const list = registeredPumps(store.getState()).map((entry) =>
      entry.pumpId === connection?.pump.pumpId ? { ...entry, device: connection.device } : entry,
    )
    if (isListEqual(list, store.getState().home.scannedList ?? [])) return
    store.dispatch(HomeActions.scannedPumpList(list))
  }

  private stopScanning(): void {
    this.scanner.stopScanInterval()
    this.scanner.stopScan()
  }

  /** A pump that is connected already, as after its pairing, doesn't advertise: no scan would find it. */
  private async connectToNewPump(): Promise<void> {
    const { app, home } = this.store.getState()
    const id = app.bleDeviceId
    if (!id || !(await this.bluetooth.isConnected(id).catch(() => false))) return
    const pump = this.findPump(home.pumpId)
    if (pump && this.isSearching) await this.connectToPump(pump, { id })
  }

  private recognise({ id, name, localName, manufacturerData }: ScannedDevice): void {
    const pump = name ? this.findPump(getManufacturerData(manufacturerData, name)) : undefined
    if (!pump || !this.isSearching) return
    ToastMessage(t('ble_pumping.connecting_pump'))
    void this.connectToPump(pump, { id, name, localName })
  }

  private async connectToPump(pump: PumpRecord, device: Connection['device']): Promise<void> {
    const { store, show, account } = this
    const { home } = store.getState()
    if (!account) return
    const chosen = home.pumpId === pump.pumpId ? GetterSetter.getPumpName() : null
    const connection = new Connection(this.bluetooth, pump, device, () => this.onLost())
    this.connection = connection
    GetterSetter.setPumpId(pump.pumpId)
    store.dispatch(HomeActions.getPumpId(pump.pumpId))
    store.dispatch(AppActions.getBleDeviceId(device.id))
    this.update()
    try {
      await connection.open({ store, show, account, stopped: this.run.signal }, chosen)
      this.failuresInARow = 0
    } catch (error) {
      console.log('connection error ---- ', error)
      if (this.connection !== connection) return
      this.disconnectDevice()
      this.publishList()
      // The next pass tries again.
      this.scanner.startScanInterval()
      this.failuresInARow += 1
      if (this.failuresInARow < mostAttemptsAtOnce) this.scanIfInBackground()
    }
  }

  private onLost(): void {
    this.disconnectDevice()
    ToastMessage(t('ble_pumping.connection_lost'))
    this.update()
    this.scanIfInBackground()
  }

  /** No timer would start the next pass there. */
  private scanIfInBackground(): void {
    const isInBackground = this.store.getState().app.appState === 'background'
    if (isInBackground && this.isSearching) this.scanner.scanBleDevices()
  }

  /** A session's flags and values stay as they are, until the pump reports again. */
  private disconnectDevice(): void {
    const { connection, store } = this
    if (!connection) return
    this.connection = undefined
    GetterSetter.setPumpId(null)
    store.dispatch(HomeActions.connectionState(t('ble_pumping.connection_lost')))
    store.dispatch(HomeActions.isPumpConnected(false))
    connection.close()
    this.bluetooth.cancelConnection(connection.device.id).catch(() => undefined)
  }
}
