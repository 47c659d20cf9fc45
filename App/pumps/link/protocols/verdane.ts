/** Talks to a pump of the older family, which has one characteristic for each value. */

import { now } from '#/platform/clock'
import { GlobalConstants as Ids } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { type VerdanePumpState } from '#/state/home/pumpLink'
import { verdaneDefaults, verdaneStates } from '#/state/home/pumpValues'

import { pairingConfirmation, pairingPoint } from '../../radio'
import { type Channel } from '../channel'
import { type LinkContext } from '../context'
import { postDeviceHours } from '../deviceHours'
import { type Recorder } from '../sessions/recorder'

import { checkTimeToShowWarnings, publishActivity, saveVaccumLevel } from './liveSession'
import { clockBytes } from './sessionRecord'
import { decodeRecord, decodeRunningTime, decodeValue, recordsRequest } from './verdaneFrames'

/** Nothing marks the end of a burst of records: it is over after so many milliseconds without one. */
const burstPause = 1500

type OnValue = (value: number, isNotified: boolean) => void

export class VerdaneProtocol {
  private live: VerdanePumpState
  /** The index that the record of the session under way will have. */
  private activeSessionId?: number
  /** A session was seen under way over this connection, and has not ended yet. */
  private isInSession = false
  private lastVacuumLevel = 0
  private deviceHours?: number
  private burst?: ReturnType<typeof setTimeout>
  private isOpeningBurst = false

  constructor(
    private readonly link: LinkContext,
    private readonly channel: Channel,
    private readonly recorder: Recorder,
  ) {
    const { isPumpSessionActive, verdaneData } = link.store.getState().home
    // A pump that comes back to its session is shown as it was, until it reports.
    this.live = { ...verdaneDefaults, ...(isPumpSessionActive && verdaneData) }
    channel.onClose(() => clearTimeout(this.burst))
  }

  async open(): Promise<void> {
    const { channel } = this
    this.publish({})
    const isConfirmed = await this.succeeds(
      channel.write(pairingPoint.service, pairingPoint.uuid, pairingConfirmation()),
    )
    const isClockSet = await this.succeeds(
      channel.write(Ids.TIME_SERVICE_UUID, Ids.TIME_CHARACTERISTICS_UUID, clockBytes(now())),
    )
    const hearsRecords = await this.succeeds(
      channel.subscribe(
        Ids.SESSION_HISTORY_SERVICE_UUID,
        Ids.SESSION_HISTORY_RECORDS_CHARACTERISTIC_UUID,
        (bytes) => {
          this.recorder.receive(decodeRecord(bytes))
          this.awaitEndOfBurst()
          // That timer stands still in the background.
          if (this.link.store.getState().app.appState === 'background')
            this.recorder.storeReceived()
        },
      ),
    )
    // The state comes first: a session that has ended by now is then among the records.
    if (isConfirmed) await this.readAllCharacterstics()
    if (!isClockSet || !hearsRecords) return
    await this.requestOpeningBurst(this.recorder.firstWanted)
  }

  private async requestOpeningBurst(index: number): Promise<void> {
    await this.requestRecords(index)
    this.isOpeningBurst = true
    this.awaitEndOfBurst()
  }

  private requestRecords(index: number): Promise<void> {
    const { SESSION_HISTORY_SERVICE_UUID: service, RACP_CHARACTERISTIC_UUID: point } = Ids
    return this.channel.write(service, point, recordsRequest(index))
  }

  private awaitEndOfBurst(): void {
    clearTimeout(this.burst)
    this.burst = setTimeout(async () => {
      // A burst that the loss of the connection has cut short ends in the same silence.
      if (!(await this.channel.check())) return
      const isOpening = this.isOpeningBurst
      this.isOpeningBurst = false
      if (isOpening && this.recorder.memory.needsAllRecords()) {
        await this.requestOpeningBurst(0).catch((error: unknown) =>
          console.log('Record request', error),
        )
      } else await this.recorder.importBatch({ isOpening })
    }, burstPause)
  }

  private async readAllCharacterstics(): Promise<void> {
    const { ACTIVE_SESSION_SERVICE_UUID: session, DEVICE_STATE_SERVICE_UUID: device } = Ids
    const shownAs = (field: keyof VerdanePumpState) => (value: number) =>
      this.publish({ [field]: String(value) })
    const values: [service: string, characteristic: string, onValue: OnValue][] = [
      // A record has room for 16 bits of it.
      [
        session,
        Ids.ACTIVE_SESSION_RECORD_INDEX_UUID,
        (index) => (this.activeSessionId = index % 0x10000),
      ],
      [
        Ids.BATTERY_SERVICE_UUID,
        Ids.BATTERY_LEVEL_UUID,
        (percent) => this.publish({ battery_level: `${percent}%` }),
      ],
      [session, Ids.ACTIVE_SESSION_CURRENT_TIMER_CHARACTERISTIC_UUID, this.onTimer],
      [session, Ids.ACTIVE_SESSION_PUMP_LEVEL_CHARACTERISTIC_UUID, this.onLevel],
      [session, Ids.ACTIVE_SESSION_RHYTHEM_LEVEL_CHARACTERISTIC_UUID, shownAs('rhythemLevel')],
      [session, Ids.ACTIVE_SESSION_PHASE_LEVEL_CHARACTERISTIC_UUID, shownAs('phaseLevel')],
      [session, Ids.ACTIVE_SESSION_GOAL_TIME_CHARACTERISTIC_UUID, shownAs('goalTime')],
      [device, Ids.DEVICE_SESSION_STATE_CHARACTERISTIC_UUID, this.onState],
      [device, Ids.DEVICE_ALERT_STATE_CHARACTERISTIC_UUID, shownAs('deviceAlertState')],
    ]
    for (const [service, characteristic, onValue] of values) {
      let isNotified = false
      await this.follow(service, characteristic, decodeValue, (value) => {
        isNotified = true
        onValue(value, true)
      })
      const first = await this.channel.read(service, characteristic).then(decodeValue, this.skip)
      if (first !== undefined && !isNotified) onValue(first, false)
    }
    await this.follow(
      Ids.TIME_SERVICE_UUID,
      Ids.TOTAL_TIME_CHARACTERISTICS_UUID,
      decodeRunningTime,
      (hours) => (this.deviceHours = hours),
    )
    await this.follow(
      Ids.POWER_SERVICE_UUID,
      Ids.POWER_CONNECTED_CHARACTERISTIC_UUID,
      decodeValue,
      shownAs('batteryCharging'),
    )
  }

  private follow(
    service: string,
    characteristic: string,
    decode: (bytes: Uint8Array) => number | undefined,
    onValue: (value: number) => void,
  ): Promise<void> {
    const listener = (bytes: Uint8Array) => {
      const value = decode(bytes)
      if (value !== undefined) onValue(value)
    }
    return this.channel.subscribe(service, characteristic, listener).catch(this.skip)
  }

  private async succeeds(step: Promise<void>): Promise<boolean> {
    return (await step.then(() => true, this.skip)) ?? false
  }

  /** What the pump refuses stops nothing that can do without it. A lost connection stops everything. */
  private readonly skip = (error: unknown): undefined => {
    if (!this.channel.isOpen) throw error
    console.log('characteristic error = ', error)
  }

  private publish(change: Partial<VerdanePumpState>): void {
    this.live = { ...this.live, ...change }
    this.link.store.dispatch(HomeActions.verdanePumpData(this.live))
    if (!this.isInSession) return
    const { timer, pumpLevel, phaseLevel, rhythemLevel } = this.live
    const shown = {
      duration: Number(timer),
      level: Number(pumpLevel),
      phase: Number(phaseLevel),
      pattern: Number(rhythemLevel),
    }
    this.recorder.watch(shown, this.activeSessionId)
  }

  private readonly onTimer: OnValue = (seconds, isNotified) => {
    this.publish({ timer: String(seconds) })
    if (isNotified) checkTimeToShowWarnings(seconds, this.link.show)
  }

  private readonly onLevel: OnValue = (level) => {
    saveVaccumLevel(level, this.lastVacuumLevel)
    this.lastVacuumLevel = level
    this.publish({ pumpLevel: String(level) })
  }

  private readonly onState: OnValue = (state, isNotified) => {
    const { store } = this.link
    if (state === verdaneStates.off && isNotified)
      return void postDeviceHours(this.link, this.deviceHours)
    if (state === verdaneStates.running || state === verdaneStates.paused) {
      this.isInSession = true
      publishActivity(store, state === verdaneStates.running ? 'running' : 'paused')
    } else if (state === verdaneStates.ended || state === verdaneStates.idle) {
      const wasInSession = this.isInSession
      this.isInSession = false
      this.recorder.rest()
      if (wasInSession) this.onSessionOver(state === verdaneStates.ended)
      publishActivity(store, 'idle')
      this.publish({ timer: 0 })
    }
    this.publish({ deviceState: String(state) })
  }

  /** Without an end or an index, only the pump's records can tell whether there is a session to keep. */
  private onSessionOver(hasEnded: boolean): void {
    const index = this.activeSessionId
    if (hasEnded && index !== undefined) this.recorder.end(index)
    this.requestRecords(index ?? this.recorder.firstWanted).catch((error: unknown) => {
      console.log('write ToGetBluetoothLastSession session error = ', error)
      this.recorder.saveEnded()
    })
  }
}
