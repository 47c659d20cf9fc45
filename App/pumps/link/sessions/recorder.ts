/**
 * Turns what one connection tells of a pump's sessions into entries, for both families.
 *
 * Every session that is seen on a pump stands in the store (`home.pumpSessions`) until it is saved, with
 * what is entered for it. So it outlasts the connection and the app:
 *
 *     A runs for 60 s, and 70 ml are entered     `seen` is A
 *     the pump goes out of range                 A stays in the store
 *     it comes back and shows 20 s               less than before: this is B, with a form of its own
 *     it sends its records                       one is A's, which is saved with its 70 ml
 *     B ends                                     `ended` waits a moment for B's record
 *     the record comes                           B is saved
 */
import { now } from '#/platform/clock'
import { crashReports } from '#/platform/crashReports'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type PumpSession, type SeenOnPump } from '#/state/home/pumpSessions'
import { type TrackingMode } from '#/state/serverRecords'
import { createQueue } from '#/storage/queue'

import { type LinkContext } from '../context'
import { publishActivity } from '../protocols/liveSession'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { announceImport, announceLiveSession } from './announcements'
import {
  afterStoring,
  atLinkStart,
  beforeStoring,
  entriesTakenLast,
  type ImportProgress,
  keepProgress,
  progressAfterReset,
  readProgress,
} from './importProgress'
import { PumpMemory } from './pumpMemory'
import {
  isRecordOf,
  isSameSession,
  liveRecord,
  reckonedStart,
  startOf,
  type StoredSession,
} from './sessionRules'
import { type RecordedSession, storeSessions } from './storeSessions'
import { saveUnrecorded } from './unrecorded'

/** Milliseconds for which the record of a session that has ended is waited for. */
const recordWait = 2400

/** One connection may still be storing when the next one begins. */
const inTurn = createQueue()

export class Recorder {
  readonly memory: PumpMemory
  /** The `id` of the session that this connection has seen last. */
  private seen?: string
  /** The pump has said that no session is under way. */
  private isIdle = false
  private ended?: { index: number; save: (record?: PumpSessionRecord) => void }
  /** The sessions from before this connection, until the pump's memory has been read for them. */
  private readonly earlier: Set<string>
  /** The records up to this one were taken before this connection. */
  private lastTaken: number
  private isToStore = false

  static async open(link: LinkContext, indexOnServer?: number): Promise<Recorder> {
    const known = await inTurn(() => readProgress(link))
    const progress = atLinkStart(known, indexOnServer)
    return new Recorder(link, progress, await entriesTakenLast(link, progress), !known)
  }

  private constructor(
    private readonly link: LinkContext,
    private progress: ImportProgress,
    takenLast: readonly StoredSession[],
    /** This phone has read nothing of the pump yet. */
    readonly isFirst: boolean,
  ) {
    this.lastTaken = progress.lastRecordIndex
    this.memory = new PumpMemory(this.lastTaken, takenLast)
    this.earlier = new Set(this.unsaved.map(({ id }) => id))
  }

  /** The opening batch is to begin with this record: none may be missing, nor that of a session from before. */
  get firstWanted(): number {
    return Math.min(this.lastTaken, ...this.unsaved.map(({ index = 0 }) => index))
  }

  private get unsaved(): PumpSession[] {
    const { pumpSessions } = this.link.store.getState().home
    return pumpSessions.filter(({ pumpId, entryId }) => pumpId === this.link.pumpId && !entryId)
  }

  private get underWay(): PumpSession | undefined {
    return this.isIdle ? undefined : this.unsaved.find(({ id }) => id === this.seen)
  }

  /** A session is under way, and this is what the pump shows of it. */
  watch(shown: SeenOnPump, index = this.memory.nextIndex): void {
    // Linked in mid-session, a pump may tell its state before its time.
    if (!this.seen && !this.isIdle && shown.duration === 0) return
    const session = this.underWay ?? this.findResumed(shown, index)
    this.isIdle = false
    if (!session) return this.begin(shown, index)
    this.seen = session.id
    // Every pause makes the reckoned start later than the true one.
    const start = Math.min(session.start, reckonedStart(shown.duration, now()))
    const changes = { ...shown, start, index: index ?? session.index }
    this.link.store.dispatch(HomeActions.changePumpSession(session.id, changes))
  }

  private begin({ duration, level, phase, pattern }: SeenOnPump, index?: number): void {
    const { store, pumpId } = this.link
    this.seen = uuidV4()
    const start = reckonedStart(duration, now())
    const session = { id: this.seen, pumpId, index, start, duration, level, phase, pattern }
    store.dispatch(HomeActions.beginPumpSession(session))
  }

  private findResumed(shown: SeenOnPump, index?: number): PumpSession | undefined {
    if (this.seen || this.isIdle) return undefined
    const last = this.unsaved.at(-1)
    return last && isSameSession(last, shown, index) ? last : undefined
  }

  /** No session is under way. If one was, the pump's records tell what became of it. */
  rest(): void {
    this.isIdle = true
    if (this.seen) this.earlier.delete(this.seen)
  }

  /** The session has ended. It is saved when its record comes, or without it. */
  end(index: number): void {
    this.saveEnded()
    this.rest()
    const id = this.seen
    if (!id) return
    this.memory.newestIndex = Math.max(this.memory.newestIndex, index)
    this.link.store.dispatch(HomeActions.changePumpSession(id, { index }))
    const timer = setTimeout(() => this.saveEnded(), recordWait)
    const save = (record?: PumpSessionRecord) => {
      clearTimeout(timer)
      void this.inBackground(() => this.saveSessionData(id, index, record))
    }
    this.ended = { index, save }
  }

  saveEnded(record?: PumpSessionRecord): void {
    this.ended?.save(record)
    this.ended = undefined
  }

  /** Nothing stands for a record that could not be read. */
  receive(record: PumpSessionRecord | undefined): void {
    this.memory.receive(record)
    if (!record) return
    if (record.index === this.ended?.index) this.saveEnded(record)
    const { underWay } = this
    // So the session from before has ended, and the one that was taken for it is another.
    if (underWay && this.earlier.has(underWay.id) && isRecordOf(record, underWay)) {
      this.begin(underWay)
    }
  }

  /** Stores what has come so far, where the end of the batch can't be waited for. */
  storeReceived(): void {
    if (this.isToStore || this.memory.mayBeReset) return
    this.isToStore = true
    void this.inBackground(async () => {
      this.isToStore = false
      await this.importRecords(this.memory.received, false)
    })
  }

  /** Imports what has been received. The opening batch answers the request for all that is new. */
  importBatch(kind: { isOpening: boolean }): Promise<void> {
    const { records, isWhole } = this.memory.takeBatch(kind)
    const { underWay } = this
    // Its index may be known from here on.
    if (underWay && underWay.index === undefined) this.watch(underWay)
    if (records.length === 0 && !isWhole) return Promise.resolve()
    const awaited = isWhole ? this.takeEarlier() : []
    return this.inBackground(async () => {
      await this.noticeReset(records, isWhole)
      if (!(await this.importRecords(records, isWhole)) || !isWhole) return
      const unrecorded = this.unsaved.filter(({ id }) => awaited.includes(id))
      for (const session of unrecorded) await saveUnrecorded(this.link, session)
      if (!this.seen) publishActivity(this.link.store, 'idle')
    })
  }

  /** A session from before is over, unless it goes on or the pump has yet to say what it is doing. */
  private takeEarlier(): string[] {
    if (!this.seen && !this.isIdle) return []
    const ids = [...this.earlier].filter((id) => id !== this.underWay?.id)
    this.earlier.clear()
    return ids
  }

  /** Saves the sessions as far as they were seen, for when no record of them can come any more. */
  saveWithoutRecords(): Promise<void> {
    return this.inBackground(async () => {
      for (const session of this.unsaved) {
        const record = liveRecord(session, session.index ?? this.progress.highestIndex + 1)
        const stored = await this.store([{ record, session }])
        if (!stored) return
        void announceImport(this.link, stored)
        if (record.duration === 0) {
          this.link.store.dispatch(HomeActions.forgetPumpSession(session.id))
        }
      }
    })
  }

  /** The connection is gone. What it has brought is kept. */
  close(): void {
    this.rest()
    this.saveEnded()
    void this.importBatch({ isOpening: false })
  }

  /** What fails is left to the import of the next connection. */
  private inBackground(work: () => Promise<void>): Promise<void> {
    return inTurn(async () => (this.link.stopped.aborted ? undefined : work())).catch(
      (error: unknown) => crashReports.recordError(error, 'Pump sessions'),
    )
  }

  private async noticeReset(
    records: readonly PumpSessionRecord[],
    hasNewest: boolean,
  ): Promise<void> {
    if (!this.memory.mayBeReset || records.length === 0) return
    const restarted = await progressAfterReset(this.link, this.progress, records, hasNewest)
    if (restarted) {
      await this.keep(restarted)
      this.lastTaken = -1
      this.memory.newestIndex = Math.max(...records.map(({ index }) => index))
    }
    this.memory.mayBeReset = false
  }

  private async saveSessionData(id: string, index: number, record?: PumpSessionRecord) {
    const session = this.unsaved.find((each) => each.id === id)
    const whole = session && liveRecord(session, index, record)
    if (!whole || whole.duration === 0) return
    await this.noticeReset([whole], true)
    const trackingMode = this.link.store.getState().home.isConnected ? 'connected' : 'manual'
    const stored = await this.store([{ record: whole, session }], { trackingMode })
    if (stored) void announceLiveSession(this.link, stored)
  }

  private async importRecords(
    records: readonly PumpSessionRecord[],
    isWhole: boolean,
  ): Promise<boolean> {
    const sessions = this.unsaved.filter(({ id }) => id !== this.underWay?.id)
    const recorded = records.map((record) => {
      const session = sessions.find((each) => isRecordOf(record, each))
      return { record: { ...record, start: startOf(record, session, now()) }, session }
    })
    const wanted = recorded.filter(
      ({ record, session }) => session || record.index > this.lastTaken,
    )
    const stored = await this.store(wanted, { isWhole })
    if (stored) void announceImport(this.link, stored)
    return stored !== undefined
  }

  private async store(
    sessions: readonly RecordedSession[],
    { isWhole = false, trackingMode }: { isWhole?: boolean; trackingMode?: TrackingMode } = {},
  ) {
    const { link } = this
    const indexes = sessions.map(({ record }) => record.index)
    await this.keep(beforeStoring(this.progress, indexes))
    // One that has lasted no time counts as taken, without an entry.
    const lasting = sessions.filter(({ record }) => record.duration > 0)
    const source = { ...link, restarts: this.progress.restarts }
    const stored = await storeSessions(source, lasting, trackingMode)
    if (!stored || link.stopped.aborted) return undefined
    await this.keep(afterStoring(this.progress, indexes, isWhole))
    return stored
  }

  private async keep(progress: ImportProgress): Promise<void> {
    await keepProgress(this.link, progress)
    this.progress = progress
  }
}
