/**
 * Turns what one connection tells of a pump's sessions into entries, for both families: the session that
 * ends while the pump is linked, and the records of those that were pumped without the phone.
 */
import { now } from '#/platform/clock'
import { crashReports } from '#/platform/crashReports'
import { clearStoreAfterApiCall } from '#/sessions'
import { HomeActions } from '#/state/home'
import { type WatchedSession } from '#/state/home/pumpLink'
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
import {
  compare,
  findWatched,
  liveRecord,
  type SeenSession,
  type StoredSession,
} from './sessionRules'
import { storeSessions } from './storeSessions'

/** Milliseconds for which the record of a session that has ended is waited for. */
const recordWait = 2400

/** One connection may still be storing when the next one begins. */
const inTurn = createQueue()

export class Recorder {
  /** The records up to this one were taken before this connection. */
  lastRecordIndex: number

  private batch = new Map<number, PumpSessionRecord>()
  private isBatchDamaged = false
  private isBatchToBeStored = false
  /** The record that was taken last is missing, or another session now. The others tell why. */
  private mayBeReset = false
  private hasAskedForAll = false
  /** The highest index that the pump is known to have, and whether it is sure to have no higher one. */
  private newestIndex: number
  private knowsNewest = false
  private underWay?: { start: number; index?: number }
  /** The store's `watchedSession` stands for the latest session of this connection, not an earlier one. */
  private isWatching = false
  private hasSeenSession = false
  private ended?: { save: (record?: PumpSessionRecord) => void; index: number }

  static async open(link: LinkContext, indexOnServer?: number): Promise<Recorder> {
    const known = await inTurn(() => readProgress(link))
    const progress = atLinkStart(known, indexOnServer)
    return new Recorder(link, progress, await entriesTakenLast(link, progress))
  }

  private constructor(
    private readonly link: LinkContext,
    private progress: ImportProgress,
    private readonly takenLast: readonly StoredSession[],
  ) {
    this.lastRecordIndex = this.newestIndex = progress.lastRecordIndex
  }

  isNew(index: number): boolean {
    return index > this.newestIndex
  }

  /** A session is under way. It is noted, so that what is entered finds it after a loss or a restart. */
  watch(seconds: number, index?: number): void {
    this.hasSeenSession = true
    // Every pause makes the reckoned start later than the true one.
    const start = Math.min(this.underWay?.start ?? Infinity, Math.floor(now() / 1000) - seconds)
    this.underWay = { start, index }
    this.noteSession()
  }

  /** No session is under way any more. */
  loseSight(): void {
    this.underWay = undefined
  }

  /** The session has ended. It is saved when its record comes, or without it. */
  end(seen: SeenSession, endedAt: number): void {
    this.saveEnded()
    const { store, pumpId } = this.link
    const { index } = seen
    if (this.isWatching || !this.watched()) {
      const { start } = liveRecord(seen, endedAt)
      store.dispatch(HomeActions.watchSession({ pumpId, start, index }))
    }
    this.isWatching = false
    this.loseSight()
    this.newestIndex = Math.max(this.newestIndex, index)
    const timer = setTimeout(() => this.saveEnded(), recordWait)
    const save = (record?: PumpSessionRecord) => {
      clearTimeout(timer)
      void this.inBackground(() => this.saveSessionData(liveRecord(seen, endedAt, record)))
    }
    this.ended = { index, save }
  }

  saveEnded(record?: PumpSessionRecord): void {
    this.ended?.save(record)
    this.ended = undefined
  }

  /** Nothing stands for a record that could not be read. */
  receive(record: PumpSessionRecord | undefined): void {
    if (!record) return void (this.isBatchDamaged = true)
    if (record.index === this.ended?.index) this.saveEnded(record)
    if (!this.hasAskedForAll && compare(record, this.takenLast) === 'other') this.mayBeReset = true
    if (!this.batch.has(record.index)) this.batch.set(record.index, record)
    this.newestIndex = Math.max(this.newestIndex, record.index)
  }

  /**
   * Imports the record ahead of its batch if the form still belongs to it: until then, what is entered
   * for the session under way would go to that record.
   */
  freeForm(record: PumpSessionRecord): void {
    if (this.isWatching || this.ended || this.watched()?.index !== record.index) return
    void this.inBackground(async () => void (await this.importRecords([record], false)))
  }

  /**
   * Call it at the end of the opening batch, which begins with the record that was taken last. If it
   * doesn't, the pump may have begun to count anew: true asks the caller to request all records, once.
   */
  needsAllRecords(): boolean {
    const isEmpty = this.batch.size === 0 && !this.isBatchDamaged
    if (!(isEmpty || this.mayBeReset) || this.hasAskedForAll || this.lastRecordIndex < 0)
      return false
    this.hasAskedForAll = this.mayBeReset = true
    return true
  }

  /** Stores what has come so far, where the end of the batch can't be waited for. */
  storeReceived(): void {
    if (this.isBatchToBeStored || this.mayBeReset) return
    this.isBatchToBeStored = true
    void this.inBackground(async () => {
      this.isBatchToBeStored = false
      await this.importRecords([...this.batch.values()], false)
    })
  }

  /** Imports what has been received. The opening batch answers the request for all that is new. */
  importBatch({ isOpening }: { isOpening: boolean }): Promise<void> {
    const records = [...this.batch.values()]
    const isAllThereIs = isOpening && !this.isBatchDamaged
    this.batch.clear()
    this.isBatchDamaged = false
    this.knowsNewest ||= isAllThereIs && !this.mayBeReset
    this.noteSession()
    if (records.length === 0 && !isAllThereIs) return Promise.resolve()
    const earlier = this.isWatching || this.ended ? undefined : this.watched()
    const wasUnderWay = this.underWay !== undefined
    return this.inBackground(async () => {
      await this.noticeReset(records, isAllThereIs)
      const isStored = await this.importRecords(records, isAllThereIs)
      // The session that was under way may be the noted one, and has ended or gone out of sight since.
      const isInDoubt = wasUnderWay && !this.underWay
      if (isStored && isAllThereIs) this.settle(isInDoubt ? undefined : earlier)
    })
  }

  /** Saves the noted session as far as it was seen, for when no record of it can come any more. */
  saveWithoutRecord(seen: Omit<SeenSession, 'index'>): Promise<void> {
    return this.inBackground(async () => {
      const watched = this.watched()
      if (!watched) return
      const { start, index = this.progress.highestIndex + 1 } = watched
      const records = seen.duration > 0 ? [{ ...seen, start, index }] : []
      const isStored = await this.importRecords(records, false)
      if (isStored && this.watched()) this.forgetSession()
    })
  }

  /** The connection is gone. What it has brought is kept. */
  close(): void {
    this.loseSight()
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
    if (!this.mayBeReset || records.length === 0) return
    const restarted = await progressAfterReset(this.link, this.progress, records, hasNewest)
    if (restarted) {
      await this.keep(restarted)
      this.lastRecordIndex = -1
      this.newestIndex = Math.max(...records.map(({ index }) => index))
    }
    this.mayBeReset = false
  }

  private watched() {
    const { watchedSession } = this.link.store.getState().home
    return watchedSession?.pumpId === this.link.pumpId ? watchedSession : undefined
  }

  private noteSession(): void {
    const watched = this.watched()
    // An earlier session keeps the form until the import has looked for its record.
    if (!this.underWay || (watched && !this.isWatching)) return
    this.isWatching = true
    const canCount = this.knowsNewest && this.newestIndex >= 0
    const { start, index = canCount ? this.newestIndex + 1 : undefined } = this.underWay
    if (watched?.start === start && watched.index === index) return
    this.link.store.dispatch(HomeActions.watchSession({ pumpId: this.link.pumpId, start, index }))
  }

  private forgetSession(): void {
    this.link.store.dispatch(HomeActions.watchSession(null))
    this.noteSession()
  }

  /** The pump has told all it knows. An `earlier` session that is still noted has no record, or not yet. */
  private settle(earlier: WatchedSession | undefined): void {
    if (earlier && earlier === this.watched()) {
      // Without a record, it is the one that is still under way, and keeps its baby.
      this.isWatching = this.underWay !== undefined
      if (this.isWatching) this.noteSession()
      else this.forgetSession()
    }
    if (!this.hasSeenSession) publishActivity(this.link.store, 'idle')
  }

  private typedFor(records: readonly PumpSessionRecord[]): PumpSessionRecord | undefined {
    const watched = this.watched()
    return watched && !(this.isWatching && this.underWay)
      ? findWatched(watched, records)
      : undefined
  }

  private async saveSessionData(record: PumpSessionRecord): Promise<void> {
    if (record.duration === 0) return
    await this.noticeReset([record], true)
    const trackingMode = this.link.store.getState().home.isConnected ? 'connected' : 'manual'
    const typedFor = this.typedFor([record])
    const stored = await this.store([record], { typedFor, trackingMode }, false)
    if (stored) void announceLiveSession(this.link, stored)
  }

  private async importRecords(records: PumpSessionRecord[], isAllThereIs: boolean) {
    const { store } = this.link
    const found = this.typedFor(records)
    // A session that was timed by hand since then has taken the form over.
    const handTimed = store.getState().timer.sessions.pumping
    const typedFor = handTimed && found && handTimed.start > found.start * 1000 ? undefined : found
    const wanted = records.filter((each) => each.index > this.lastRecordIndex || each === typedFor)
    const stored = await this.store(wanted, { typedFor }, isAllThereIs)
    if (stored) void announceImport(this.link, stored)
    return stored !== undefined
  }

  private async store(
    records: readonly PumpSessionRecord[],
    options: Parameters<typeof storeSessions>[2],
    isAllThereIs: boolean,
  ) {
    const { link } = this
    const indexes = records.map(({ index }) => index)
    await this.keep(beforeStoring(this.progress, indexes))
    const stored = await storeSessions(
      { ...link, restarts: this.progress.restarts },
      records,
      options,
    )
    if (!stored || link.stopped.aborted) return undefined
    if (options.typedFor) {
      clearStoreAfterApiCall(link.store)
      this.forgetSession()
    }
    await this.keep(afterStoring(this.progress, indexes, isAllThereIs))
    return stored
  }

  private async keep(progress: ImportProgress): Promise<void> {
    await keepProgress(this.link, progress)
    this.progress = progress
  }
}
