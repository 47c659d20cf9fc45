/** One connection to a registered pump, from the attempt to make it to its end. */
import { type BluetoothManager } from '#/platform/bluetooth'
import { isIos } from '#/platform/os'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { type PairedPumpEntry, type PumpVariant } from '#/state/home/pumpLink'
import { GetterSetter } from '#/state/processValues'
import { type PumpRecord } from '#/state/serverRecords'

import { confirmPairing, isPairingConfirmed } from '../radio'
import { Channel } from './channel'
import { type LinkContext } from './context'
import { LdcProtocol } from './protocols/ldc'
import { getFormattedMacAddress, RecordGroup } from './protocols/ldcFrames'
import { VerdaneProtocol } from './protocols/verdane'
import { Recorder } from './sessions/recorder'
import { classify } from './variants'

const watchdogTime = 1000

export class Connection {
  private channel?: Channel
  private isClosed = false

  constructor(
    private readonly bluetooth: BluetoothManager,
    readonly pump: PumpRecord,
    readonly device: PairedPumpEntry['device'] & { id: string },
    private readonly onLost: () => void,
  ) {}

  /** Resolves once the pump's services are found and its protocol has begun. */
  async open(
    base: Omit<LinkContext, 'pumpId' | 'model'>,
    chosen: PumpVariant | null,
  ): Promise<void> {
    const { pump } = this
    const connected = await this.bluetooth.connect(this.device.id)
    const advertised = this.device.name ?? connected.name ?? pump.name
    const model = classify({ advertised, registered: pump.name, chosen })
    const link = { ...base, pumpId: pump.pumpId, model }
    const recorder = await Recorder.open(link, pump.lastRecordIndex)
    // The pairing could not connect it, or another phone has paired it.
    const isAwaited = recorder.isFirst && model.group && model.group !== RecordGroup.pliva
    if (isAwaited && !isPairingConfirmed(connected)) await confirmPairing(connected)
    if (this.isClosed) return

    const channel = new Channel(connected, () => this.check())
    this.channel = channel
    // A timer stands still in the background, and the phone doesn't report every loss.
    const watchdog = setInterval(() => void this.check(), watchdogTime)
    channel.onClose(() => clearInterval(watchdog))
    channel.onClose(this.bluetooth.onDisconnect((id) => id === this.device.id && this.onLost()))
    channel.onClose(() => recorder.close())

    // The screens read the variant when they hear of the connection.
    GetterSetter.setPumpName(model.variant)
    this.announce(link)
    logInBackground(Constants.SUCCESSFUL_CONNECTION, { pump_type: model.pumpType })

    const address = isIos ? getFormattedMacAddress(pump.pumpId) : connected.id
    const opening = model.group
      ? new LdcProtocol(link, channel, recorder, model.group).open(address)
      : new VerdaneProtocol(link, channel, recorder).open()
    // What the pump does send is still shown. The rest waits for the next connection.
    opening.catch((error: unknown) => console.log('Opening of the pump link', error))
  }

  close(): void {
    this.isClosed = true
    this.channel?.close()
  }

  private announce({ store, show }: LinkContext): void {
    if (store.getState().timer.pumpingState === 'true') show({ manualSessionLost: true })
    store.dispatch(HomeActions.isPumpConnected(true))
  }

  private async check(): Promise<boolean> {
    const isConnected = await this.bluetooth.isConnected(this.device.id).catch(() => false)
    if (!isConnected && !this.isClosed) this.onLost()
    return !this.isClosed
  }
}
