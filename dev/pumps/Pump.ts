/**
 * A pump as its owner sees it: buttons, a session and a memory. It has no timers; `pass` lets time go
 * by. What it says over Bluetooth is in `newerFamily.ts` and `olderFamily.ts`.
 */
import { now } from '#/platform/clock'

import { type ModelKey, type PumpModel, pumpModels } from './models'

export type Phase = 'stimulation' | 'expression'

export interface StoredSession {
  index: number
  /** Seconds since 1970, by the pump's own clock. */
  start: number
  seconds: number
  level: number
  phase: Phase
  /** It had lost its clock. */
  isTimeInvalid?: boolean
}

export type PumpState = 'idle' | 'running' | 'paused' | 'ended'

/** What has changed. `reach`: it was switched on or off, or came into range or left it. */
export type PumpChange = 'reach' | 'state' | 'timer' | 'level' | 'phase' | 'battery' | 'switchOff'

/** A pump stops by itself after an hour. */
const longestSession = 3600

export class Pump {
  readonly model: PumpModel
  /** Six bytes. */
  readonly address: Buffer
  readonly sessions: StoredSession[] = []
  /** The index that the next stored session gets. */
  nextIndex = 0
  isOn = false
  isInRange = true
  state: PumpState = 'idle'
  seconds = 0
  level = 3
  phase: Phase = 'stimulation'
  battery = 80
  isCharging = false
  /** How often a phone has confirmed the pairing. */
  confirmations = 0
  /** Seconds that its clock is ahead of the true time. */
  private clockError = 0
  /** When the session under way began, by its own clock. */
  private startedAt = 0
  private readonly listeners = new Set<(change: PumpChange) => void>()

  constructor(readonly key: ModelKey) {
    this.model = pumpModels[key]
    this.address = Buffer.of(0xc4, 0xa1, 0x5e, 0x20, 0, this.model.number)
  }

  /** The id under which the app registers it. */
  get pumpId(): string {
    return this.address.toString('hex')
  }

  /** The address as Android writes it. */
  get addressText(): string {
    return this.pumpId.toUpperCase().replace(/..(?=.)/g, '$&:')
  }

  get isInSession(): boolean {
    return this.state === 'running' || this.state === 'paused'
  }

  /** Of the session under way, otherwise of the last one. */
  get currentIndex(): number {
    return this.isInSession ? this.nextIndex : Math.max(this.nextIndex - 1, 0)
  }

  get hoursRun(): number {
    return Math.floor(this.sessions.reduce((sum, { seconds }) => sum + seconds, 0) / 3600)
  }

  onChange(listener: (change: PumpChange) => void): () => void {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  switchOn(): this {
    this.isOn = true
    this.tell('reach')
    return this
  }

  switchOff(): void {
    this.end()
    this.tell('switchOff')
    this.isOn = false
    this.state = 'idle'
    this.tell('reach')
  }

  leaveRange(): void {
    this.isInRange = false
    this.tell('reach')
  }

  comeBack(): void {
    this.isInRange = true
    this.tell('reach')
  }

  /** Starts a session, or goes on with a paused one. */
  start(): void {
    if (!this.isOn) this.switchOn()
    if (this.state === 'ended') this.enter('idle')
    if (this.state === 'idle') {
      this.seconds = 0
      this.startedAt = this.clock
      this.setPhase('stimulation')
    }
    this.enter('running')
  }

  pause(): void {
    if (this.state === 'running') this.enter('paused')
  }

  /** Stores the session under way, unless it has not lasted a second. */
  end(): void {
    if (!this.isInSession) return
    if (this.seconds === 0) return this.enter('idle')
    // A story may let it pump for a while without moving the clock.
    const start = Math.min(this.startedAt, this.clock - this.seconds)
    this.store({ seconds: this.seconds, start, level: this.level, phase: this.phase })
    this.enter('ended')
  }

  /** Lets a running session go on; the timer is told once, or with `isEachTold` every second. */
  pass(seconds: number, { isEachTold = false } = {}): void {
    const step = isEachTold ? 1 : seconds
    for (let left = seconds; left > 0 && this.state === 'running'; left -= step) {
      this.seconds = Math.min(this.seconds + step, longestSession)
      this.tell('timer')
      if (this.seconds === longestSession) this.end()
    }
  }

  setLevel(level: number): void {
    this.level = Math.min(Math.max(level, 1), 9)
    this.tell('level')
  }

  setPhase(phase: Phase): void {
    this.phase = phase
    this.tell('phase')
  }

  setCharging(isCharging: boolean): void {
    this.isCharging = isCharging
    this.tell('battery')
  }

  /** Puts a session into the memory that no phone has heard of; it ended `minutesAgo`. */
  record({ seconds = 900, minutesAgo = 60, level = this.level, phase = this.phase } = {}) {
    return this.store({ seconds, start: this.clock - minutesAgo * 60 - seconds, level, phase })
  }

  setClock(secondsSince1970: number): void {
    this.clockError = secondsSince1970 - Math.floor(now() / 1000)
  }

  private get clock(): number {
    return Math.floor(now() / 1000) + this.clockError
  }

  private store(session: Omit<StoredSession, 'index'>): StoredSession {
    const stored = { ...session, index: this.nextIndex++ }
    this.sessions.push(stored)
    return stored
  }

  private enter(state: PumpState) {
    if (state === this.state) return
    this.state = state
    this.tell('state')
  }

  private tell(change: PumpChange) {
    for (const listener of [...this.listeners]) listener(change)
  }
}
