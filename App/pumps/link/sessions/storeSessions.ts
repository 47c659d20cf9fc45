/** The one way by which a pump's sessions, live or recorded, reach the phone's records and the server. */
import { now } from '#/platform/clock'
import { memberIdOf, trackedByOf } from '#/services/entries/author'
import { findBaby } from '#/services/entries/findBaby'
import { isNumberTaken, labelProblem } from '#/services/milk'
import { entries, lineUntil } from '#/services/sync/couriers'
import { deliver } from '#/services/sync/deliver'
import { toEntryUpload } from '#/services/sync/uploads'
import { containerOf, entryOf, formOf, type PumpingForm } from '#/sessions'
import { appendTimeZone } from '#/shell/dates'
import { getVolumeUnits } from '#/shell/units'
import { HomeActions } from '#/state/home'
import { type TrackingMode, type TrackingUpload } from '#/state/serverRecords'
import { getEntriesById } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { type Tracking } from '#/storage/records'
import { createAllTrackedItems, createTrackedItem } from '#/storage/trackings'
import { markMoment, reserveUpload } from '#/storage/underway'

import { type LinkContext } from '../context'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { entriesOfCount, type ImportProgress } from './importProgress'
import { idsOf } from './sessionRules'

export interface StoredSessions {
  /** The entries that are new. */
  entries: Tracking[]
  /** Resolves to whether the server has accepted them. If not, they are the outbox's. Absent offline. */
  posting?: Promise<boolean>
}

type Source = LinkContext & Pick<ImportProgress, 'restarts'>

interface Options {
  /** The record that takes what was entered on the pumping screen. */
  typedFor?: PumpSessionRecord
  /** Given for a live session. */
  trackingMode?: TrackingMode
}

/** Nobody can be asked to complete the label or to choose another number, so such milk isn't stored. */
async function withStorableMilk(form: PumpingForm, containerId: string): Promise<PumpingForm> {
  const { label, amounts } = form
  const isStorable =
    label && !labelProblem(label) && amounts.total > 1 && !(await isNumberTaken(label, containerId))
  return isStorable ? form : { ...form, label: undefined }
}

async function toEntry(link: Source, record: PumpSessionRecord, isTypedFor: boolean) {
  const { store, account, pumpId } = link
  const { entryId, containerId } = idsOf(link, record.index)
  const typed = isTypedFor ? store.getState().home.manualDataFromPumping : null
  const form = await withStorableMilk(formOf(typed, await getVolumeUnits()), containerId)
  const { savedMilk, ...values } = entryOf(form, record.duration)
  const upload = {
    ...values,
    ...(savedMilk && { savedMilk }),
    id: entryId,
    trackAt: await appendTimeZone(record.start * 1000),
    confirmed: true,
    picture: form.picture?.id ?? '',
    pumpId,
    pumpRecordId: record.index,
    deviceLevel: record.level,
    devicePhase: record.phase,
    devicePattern: record.pattern,
    goalTime: record.goalTime,
    statusFlags: record.statusFlags,
  } satisfies TrackingUpload
  const fill = containerOf(form, { containerId, openedAt: now(), now: now() })
  return { upload, inventory: fill && { ...fill(upload), userId: account } }
}

const idOf = ({ id }: { readonly id: string }) => id

/** Nothing has been entered for the session. */
function isBlankSession(entry: Pick<Tracking, 'amountTotal' | 'remark' | 'picture'>) {
  return !(entry.amountTotal > 0 || entry.remark || entry.picture)
}

/** Another phone has imported the session without what was entered for it on this one. */
async function joinTyped(link: Source, record: PumpSessionRecord, stored: Tracking) {
  const { id, isDeleted, trackAt } = stored
  if (isDeleted || !isBlankSession(stored)) return
  const { upload, inventory } = await toEntry(link, record, true)
  if (isBlankSession(upload)) return
  const container = inventory && { inventory: { ...inventory, createdFrom: id } }
  await orThrow(createTrackedItem({ ...upload, id, trackAt, ...container }))
}

/**
 * Every phone of an account gives a pump's record the same id, so the server is asked before the sessions
 * are sent: another phone may have saved one with its amount, or deleted it. Resolves to whether the server
 * has them all now. `live` is given for a live session.
 */
async function post(
  { store, stopped }: LinkContext,
  ids: readonly string[],
  live: Parameters<typeof HomeActions.trackingApi>[1],
): Promise<boolean> {
  const courier: typeof entries = {
    ...entries,
    upload({ request }, sessions) {
      const trackings = sessions.map((session) => ({
        ...toEntryUpload(session),
        amountTotal: session.amountTotal,
        statusFlags: session.statusFlags,
      }))
      return request(HomeActions.trackingApi({ trackings }, live))
    },
  }
  const { receipt } = await deliver(lineUntil(stopped, store), courier, ids)
  return receipt.kind === 'success'
}

/**
 * Stores the records that the phone doesn't have and never had, and then posts them. Resolves once they
 * are stored; to nothing while there is no baby to store them for. Rejects if the database fails.
 */
export async function storeSessions(
  link: Source,
  records: readonly PumpSessionRecord[],
  { typedFor, trackingMode }: Options,
): Promise<StoredSessions | undefined> {
  if (records.length === 0) return { entries: [] }
  const { store, account } = link
  const { selected_baby: selected, watchedSession } = store.getState().home
  const baby = await findBaby(selected)
  if (!baby) return undefined
  const watchedBaby = (await findBaby(selected, watchedSession?.babyId)) ?? baby

  const known = new Map((await entriesOfCount(link)).map((entry) => [entry.pumpRecordId, entry]))
  const fresh = await Promise.all(
    records
      .filter(({ index }) => !known.has(index))
      .map(async (record) => {
        const isWatched = record === typedFor
        const { upload, inventory } = await toEntry(link, record, isWatched)
        const { babyId } = isWatched ? watchedBaby : baby
        return { upload: { ...upload, babyId }, inventory }
      }),
  )
  if (link.stopped.aborted) return undefined
  const untyped = typedFor && known.get(typedFor.index)
  if (untyped) await joinTyped(link, typedFor, untyped)
  if (fresh.length === 0) return { entries: [] }

  const memberId = memberIdOf(store.getState())
  const ids = fresh.map(({ upload }) => upload.id)
  // The write wakes the outbox, which would post them without their hashes and status flags.
  const release = reserveUpload(ids)
  let posting: Promise<boolean> | undefined
  try {
    const rows = fresh.map(({ upload, inventory }) => {
      return { ...upload, inventory, memberId, userId: account, isSync: false }
    })
    await orThrow(createAllTrackedItems(rows, markMoment()))
    // One that was deleted for good has not been written again.
    const stored = await getEntriesById(ids)
    const canPost = store.getState().app.isInternetAvailable && !link.stopped.aborted
    if (canPost && stored.length > 0) {
      const trackedBy = trackedByOf(typedFor ? watchedBaby : baby, memberId)
      const live = trackingMode && ({ trackingMode, trackedBy, isFromEdit: false } as const)
      posting = post(link, stored.map(idOf), live)
        .catch(() => false)
        .finally(release)
    }
    return { entries: stored, posting }
  } finally {
    if (!posting) release()
  }
}
