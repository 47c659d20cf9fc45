/**
 * Talks to a pump of the newer family. A session ends in four steps: the pump reports that it has
 * stopped, it announces the session's record, the app asks for that record, and the pump sends it.
 */
import { now } from '#/platform/clock'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { type LdcPumpState } from '#/state/home/pumpLink'
import { ldcDefaults, ldcStates } from '#/state/home/pumpValues'

import { type Channel } from '../channel'
import { type LinkContext } from '../context'
import { postDeviceHours } from '../deviceHours'
import { type Recorder } from '../sessions/recorder'

import {
  accessFrame,
  clockCommand,
  decodeFrame,
  type Group,
  type LdcFrame,
  RecordGroup,
  recordsCommand,
} from './ldcFrames'
import {
  type Activity,
  checkTimeToShowWarnings,
  publishActivity,
  saveVaccumLevel,
} from './liveSession'

const service = GlobalConstants.SERVICE_LUNOVA_DEVICE_COMMUNICATION

const activities: Partial<Record<number, Activity>> = {
  [ldcStates.running]: 'running',
  [ldcStates.paused]: 'paused',
}

export class LdcProtocol {
  private live: LdcPumpState
  /** Unknown until the pump has reported it over this connection. */
  private activity?: Activity
  /** The time of the session under way, or of the last one. */
  private seconds = 0
  private lastVacuumLevel = 0
  private deviceHours?: number
  /** The requests for records that the pump has yet to finish, which it does in their order. */
  private requests: { isOpening: boolean }[] = []
  private hasOpeningBatch = false
  /** Only the Pliva group announces records while an import is under way; for the others that waits. */
  private importing?: Promise<void>

  constructor(
    private readonly link: LinkContext,
    private readonly channel: Channel,
    private readonly recorder: Recorder,
    private readonly group: Group,
  ) {
    const { isPumpSessionActive, plivaData } = link.store.getState().home
    // A pump that comes back to its session is shown as it was, until it reports.
    this.live = { ...ldcDefaults, ...(isPumpSessionActive && plivaData) }
  }

  async open(address: string): Promise<void> {
    this.publish({})
    await this.channel.subscribe(service, GlobalConstants.CHARACTERISTIC_LDC_UPSTREAM, (bytes) =>
      this.handle(decodeFrame(bytes, this.group)),
    )
    await this.write(
      accessFrame(address, {
        header: GlobalConstants.PUMP_ACCESS_HEADER,
        suffix: GlobalConstants.PUMP_ACCESS_SUFFIX,
        order: GlobalConstants.PUMP_ACCESS_ORDER,
      }),
    )
    await this.write(clockCommand(this.group, now()))
    await this.requestRecords(this.recorder.firstWanted, { isOpening: true })
  }

  private write(command: Uint8Array): Promise<void> {
    return this.channel.write(service, GlobalConstants.CHARACTERISTIC_LDC_DOWNSTREAM, command)
  }

  private async requestRecords(index: number, request: { isOpening: boolean }): Promise<void> {
    this.requests.push(request)
    try {
      await this.write(recordsCommand(this.group, index))
    } catch (error) {
      this.requests = this.requests.filter((other) => other !== request)
      throw error
    }
  }

  private publish(change: Partial<LdcPumpState>): void {
    this.live = { ...this.live, ...change }
    this.link.store.dispatch(HomeActions.plivaPumpData(this.live))
    if (this.activity !== 'running' && this.activity !== 'paused') return
    const { pumpLevel: level, phaseLevel: phase } = this.live
    this.recorder.watch({ duration: this.seconds, level, phase })
  }

  private handle(frame: LdcFrame): void {
    switch (frame.kind) {
      case 'timer':
        return this.onTimer(frame.seconds)
      case 'phase':
        return this.publish({ phaseLevel: frame.phase })
      case 'level':
        saveVaccumLevel(frame.level, this.lastVacuumLevel)
        this.lastVacuumLevel = frame.level
        return this.publish({ pumpLevel: frame.level })
      case 'state':
        this.setActivity(activities[frame.state] ?? 'idle')
        return this.publish({ deviceState: frame.state })
      case 'index':
        if (!frame.isCompleted) return this.publish({ sessionIndex: frame.index })
        if (this.importing) return void this.importing.then(() => this.onCompleted(frame.index))
        return this.onCompleted(frame.index)
      case 'record':
        return this.recorder.receive(frame.record)
      case 'endOfBatch':
        return this.onEndOfBatch()
      case 'battery':
        return this.publish({
          batteryCharging: Number(frame.isCharging),
          batteryLevel: frame.percent,
          battery_level: `${frame.percent}%`,
        })
      case 'hours':
        this.deviceHours = frame.hours
        return
      case 'cut':
        return this.recorder.receive(undefined)
    }
  }

  private onTimer(seconds: number): void {
    // A pump that is paused or has stopped may repeat its time. One whose time goes on is running.
    const goesOn = this.seconds > 0 ? seconds > this.seconds : seconds === 1
    if (goesOn && this.activity !== 'running') this.setActivity('running')
    if (this.activity === 'idle') return
    this.seconds = seconds
    this.publish({ timer: seconds })
    checkTimeToShowWarnings(seconds, this.link.show)
  }

  private setActivity(activity: Activity): void {
    const wasIdle = this.activity === 'idle'
    // What it has told so far was the time of its last session.
    if (!this.activity && activity === 'idle') this.seconds = 0
    this.activity = activity
    publishActivity(this.link.store, activity)
    if (activity !== 'idle') {
      if (wasIdle) this.seconds = 0
    } else if (!wasIdle) {
      this.recorder.rest()
      this.publish({ timer: 0 })
    }
  }

  private onCompleted(index: number): void {
    if (!this.channel.isOpen) return
    // While a session is under way, a pump may still announce the record of the one before.
    const isNew = this.hasOpeningBatch && index > this.recorder.memory.newestIndex
    if (!this.recorder.hasStopped && this.seconds > 0 && isNew) this.setActivity('idle')
    this.recorder.end(index)
    if (this.activity === 'idle') this.seconds = 0
    this.publish({ sessionIndex: index })
    this.requestRecords(index, { isOpening: false }).catch((error: unknown) => {
      console.log('Record request', error)
      this.recorder.saveEnded()
    })
  }

  private onEndOfBatch(): void {
    const isOpening = this.requests.shift()?.isOpening ?? false
    if (isOpening && this.recorder.memory.needsAllRecords()) {
      this.requestRecords(0, { isOpening }).catch((error: unknown) =>
        console.log('Record request', error),
      )
      return
    }
    this.hasOpeningBatch ||= isOpening
    const importing = this.recorder.importBatch({ isOpening })
    if (this.group === RecordGroup.pliva) return void postDeviceHours(this.link, this.deviceHours)
    this.importing = importing
    void importing.then(() => {
      if (this.importing === importing) this.importing = undefined
    })
  }
}
