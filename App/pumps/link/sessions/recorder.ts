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
 *
 * How a reset of the pump is noticed stands in `pumpMemory.ts`.
 */
import { now } from '#/platform/clock'
import { crashReports } from '#/platform/crashReports'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type PumpSession, type SeenOnPump } from '#/state/home/pumpSessions'
import { createQueue } from '#/storage/queue'

import { type LinkContext } from '../context'
import { publishActivity } from '../protocols/liveSession'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { atLinkStart, entriesTakenLast, readProgress } from './importProgress'
import { PumpMemory } from './pumpMemory'
import { SessionImport, unsavedSessions } from './sessionImport'
import { findRecordOf, isSameSession, reckonedStart } from './sessionRules'
import { saveUnrecorded } from './unrecorded'

/** Milliseconds for which the record of a session that has ended is waited for. */
const recordWait = 2400

/** One connection may still be storing when the next one begins. */
const inTurn = createQueue()

export class Recorder {
  /** The `id` of the session that this connection has seen last. */
  private seen?: string
  /** The pump has said that no session is under way. */
  private isIdle = false
  /** The `id` of the session that has stopped, until its record is announced. The next one may begin before. */
  private stopped?: string
  private ended?: { index: number; save: (record?: PumpSessionRecord) => void }
  /** The sessions from before this connection, until the pump's memory has been read for them. */
  private readonly earlier: Set<string>
  private isToStore = false
  /** Also of one that the pump still shows with 0 seconds, which `seen` leaves out. */
  private hasToldOfSession = false

  static async open(link: LinkContext, indexOnServer?: number): Promise<Recorder> {
    const known = await inTurn(() => readProgress(link))
    const progress = atLinkStart(known, indexOnServer)
    const memory = new PumpMemory(progress.lastRecordIndex, await entriesTakenLast(link, progress))
    return new Recorder(link, memory, new SessionImport(link, progress, memory), !known)
  }

  private constructor(
    private readonly link: LinkContext,
    readonly memory: PumpMemory,
    private readonly sessionImport: SessionImport,
    /** This phone has read nothing of the pump yet. */
    readonly isFirst: boolean,
  ) {
    this.earlier = new Set(unsavedSessions(link).map(({ id }) => id))
  }

  /** The opening batch is to begin with this record: none may be missing, nor that of a session from before. */
  get firstWanted(): number {
    const unsaved = unsavedSessions(this.link).map(({ index = 0 }) => index)
    return Math.min(this.sessionImport.lastTaken, ...unsaved)
  }

  get hasStopped(): boolean {
    return this.stopped !== undefined
  }

  private get underWay(): PumpSession | undefined {
    return this.isIdle ? undefined : unsavedSessions(this.link).find(({ id }) => id === this.seen)
  }

  /** A session is under way, and this is what the pump shows of it. */
  watch(shown: SeenOnPump, index = this.hasStopped ? undefined : this.memory.nextIndex): void {
    this.hasToldOfSession = true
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
    const last = unsavedSessions(this.link).at(-1)
    return last && isSameSession(last, shown, index) ? last : undefined
  }

  /** No session is under way. If one was, the pump's records tell what became of it. */
  rest(): void {
    this.stopped = this.underWay?.id ?? this.stopped
    this.isIdle = true
    if (this.seen) this.earlier.delete(this.seen)
  }

  /** The session that has stopped is in the pump's memory. It is saved when its record comes, or without it. */
  end(index: number): void {
    this.saveEnded()
    const id = this.stopped
    if (!id) return
    this.stopped = undefined
    this.memory.newestIndex = Math.max(this.memory.newestIndex, index)
    this.link.store.dispatch(HomeActions.changePumpSession(id, { index, end: now() / 1000 }))
    const timer = setTimeout(() => this.saveEnded(), recordWait)
    const save = (record?: PumpSessionRecord) => {
      clearTimeout(timer)
      void this.inBackground(() => this.sessionImport.saveSessionData(id, index, record))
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
    if (underWay && this.earlier.has(underWay.id) && findRecordOf(underWay, [record])) {
      this.begin(underWay)
    }
  }

  /** Stores what has come so far, where the end of the batch can't be waited for. */
  storeReceived(): void {
    if (this.isToStore || this.memory.mayBeReset) return
    this.isToStore = true
    void this.inBackground(async () => {
      this.isToStore = false
      await this.sessionImport.importRecords(this.memory.received, this.underWay)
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
      await this.sessionImport.noticeReset(records, isWhole)
      const isStored = await this.sessionImport.importRecords(records, this.underWay, isWhole)
      if (!isStored || !isWhole) return
      const unrecorded = unsavedSessions(this.link).filter(({ id }) => awaited.includes(id))
      for (const session of unrecorded) await saveUnrecorded(this.link, session)
      if (!this.hasToldOfSession) publishActivity(this.link.store, 'idle')
    })
  }

  /** A session from before is over, unless it goes on or the pump has yet to say what it is doing. */
  private takeEarlier(): string[] {
    if (!this.seen && !this.isIdle) return []
    const ids = [...this.earlier].filter((id) => id !== this.underWay?.id)
    this.earlier.clear()
    return ids
  }

  /** No record can come any more. */
  saveWithoutRecords(): Promise<void> {
    return this.inBackground(() => this.sessionImport.saveWithoutRecords())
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
}
