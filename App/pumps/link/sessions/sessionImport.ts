import { now } from '#/platform/clock'
import { HomeActions } from '#/state/home'
import { type PumpSession } from '#/state/home/pumpSessions'
import { type TrackingMode } from '#/state/serverRecords'

import { type LinkContext } from '../context'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { announceImport, announceLiveSession } from './announcements'
import {
  afterStoring,
  beforeStoring,
  entriesOfCount,
  type ImportProgress,
  keepProgress,
  progressAfterReset,
} from './importProgress'
import { takeForLatest } from './lastOfIdlePump'
import { type PumpMemory } from './pumpMemory'
import { findRecordOf, idsOf, liveRecord, reckonedStart, startOf } from './sessionRules'
import { type RecordedSession, storeSessions } from './storeSessions'

/** The sessions that were seen on the pump and have no entry yet. */
export function unsavedSessions({ store, pumpId }: LinkContext): PumpSession[] {
  const { pumpSessions } = store.getState().home
  return pumpSessions.filter((each) => each.pumpId === pumpId && !each.entryId)
}

/** Stores the sessions of one connection, and notes how far the pump's records have been taken. */
export class SessionImport {
  /** The records up to this one were taken before this connection. */
  lastTaken: number

  constructor(
    private readonly link: LinkContext,
    private progress: ImportProgress,
    private readonly memory: PumpMemory,
  ) {
    this.lastTaken = progress.lastRecordIndex
  }

  async noticeReset(records: readonly PumpSessionRecord[], hasNewest: boolean): Promise<void> {
    if (!this.memory.mayBeReset || records.length === 0) return
    const restarted = await progressAfterReset(this.link, this.progress, records, hasNewest)
    if (restarted) {
      await this.keep(restarted)
      this.lastTaken = -1
      this.memory.newestIndex = Math.max(...records.map(({ index }) => index))
    }
    this.memory.mayBeReset = false
  }

  /** Saves a session that has ended while the pump was linked, with its record or without. */
  async saveSessionData(id: string, index: number, record?: PumpSessionRecord): Promise<void> {
    const session = unsavedSessions(this.link).find((each) => each.id === id)
    const whole = session && liveRecord(session, index, record)
    if (!whole || whole.duration === 0) return
    await this.noticeReset([whole], true)
    const trackingMode = this.link.store.getState().home.isConnected ? 'connected' : 'manual'
    const stored = await this.store([{ record: whole, session }], { trackingMode })
    if (stored) void announceLiveSession(this.link, stored)
  }

  /** Each record takes what was entered for its session. Resolves to whether they are stored. */
  async importRecords(
    records: readonly PumpSessionRecord[],
    underWay: PumpSession | undefined,
    isWhole = false,
  ): Promise<boolean> {
    const sessions = unsavedSessions(this.link).filter(({ id }) => id !== underWay?.id)
    const found = new Map(sessions.map((session) => [findRecordOf(session, records), session]))
    const recorded = records.map((record) => {
      const session = found.get(record)
      // What nobody knows the time of is dated as if it had just ended.
      const start = startOf(record, session?.start) ?? reckonedStart(record.duration, now())
      return { record: { ...record, start }, session }
    })
    const wanted = recorded.filter(
      ({ record, session }) => session || record.index > this.lastTaken,
    )
    const stored = await this.store(wanted, { isWhole })
    if (!stored) return false
    void announceImport(this.link, stored)
    if (!underWay) await this.showNewest(recorded.map(({ record }) => record))
    return true
  }

  /** Its entry may be on its way, if another phone has taken the record. */
  private async showNewest(records: readonly PumpSessionRecord[]): Promise<void> {
    const lasting = records.filter(({ duration }) => duration > 0)
    const newest = lasting.sort((one, other) => one.index - other.index).at(-1)
    if (!newest) return
    const source = { ...this.link, restarts: this.progress.restarts }
    const known = await entriesOfCount(source)
    const entry = known.find(({ pumpRecordId }) => pumpRecordId === newest.index)
    // Each import dates a record without a time anew. Its entry keeps the first date.
    const start = entry ? Date.parse(entry.trackAt) / 1000 : newest.start
    const entryId = entry?.id ?? idsOf(source, newest.index).entryId
    takeForLatest(this.link, { ...newest, start }, entryId)
  }

  /** Saves the sessions as far as they were seen. */
  async saveWithoutRecords(): Promise<void> {
    for (const session of unsavedSessions(this.link)) {
      const record = liveRecord(session, session.index ?? this.progress.highestIndex + 1)
      const stored = await this.store([{ record, session }])
      if (!stored) return
      void announceImport(this.link, stored)
      if (record.duration > 0) continue
      this.link.store.dispatch(HomeActions.forgetPumpSession(session.id))
    }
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
