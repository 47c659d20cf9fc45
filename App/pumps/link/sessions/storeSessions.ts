/** The one way by which a pump's sessions, live or recorded, reach the phone's records and the server. */
import { now } from '#/platform/clock'
import { findBaby } from '#/services/entries/findBaby'
import { isNumberTaken, labelProblem } from '#/services/milk'
import { sendInBackground } from '#/services/requests'
import { containerOf, entryOf, formOf, type PumpingForm } from '#/sessions'
import { appendTimeZone } from '#/shell/dates'
import { getVolumeUnits } from '#/shell/units'
import { HomeActions } from '#/state/home'
import { type TrackingMode, type TrackingUpload } from '#/state/serverRecords'
import { getEntriesById, getEntriesOfPump } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { type Tracking } from '#/storage/records'
import { createAllTrackedItems, createTrackedItem } from '#/storage/trackings'
import { markMoment, reserveUpload } from '#/storage/underway'
import { markSent } from '#/storage/writes'

import { type LinkContext } from '../context'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { idsOf } from './sessionRules'

export interface StoredSessions {
  /** The entries that are new. */
  entries: Tracking[]
  /** Resolves to whether the server has accepted them. If not, they are the outbox's. Absent offline. */
  posting?: Promise<boolean>
}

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

async function toEntry(link: LinkContext, record: PumpSessionRecord, isTypedFor: boolean) {
  const { store, account, pumpId } = link
  const { entryId, containerId } = idsOf(account, pumpId, record.index)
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

/** Another phone has imported the session without what was entered for it on this one. */
async function joinTyped(link: LinkContext, record: PumpSessionRecord, stored: Tracking) {
  const { id, isDeleted, amountTotal, remark, picture, trackAt } = stored
  if (isDeleted || amountTotal > 0 || remark || picture) return
  const { upload, inventory } = await toEntry(link, record, true)
  if (!(upload.amountTotal > 0 || upload.remark || upload.picture)) return
  const container = inventory && { inventory: { ...inventory, createdFrom: id } }
  await orThrow(createTrackedItem({ ...upload, id, trackAt, ...container }))
}

/**
 * Stores the records that the phone doesn't have and never had, and then posts them. Resolves once they
 * are stored; to nothing while there is no baby to store them for. Rejects if the database fails.
 */
export async function storeSessions(
  link: LinkContext,
  records: readonly PumpSessionRecord[],
  { typedFor, trackingMode }: Options,
): Promise<StoredSessions | undefined> {
  if (records.length === 0) return { entries: [] }
  const { store, account, pumpId } = link
  const baby = await findBaby(store.getState().home.selected_baby)
  if (!baby) return undefined

  const stored = await getEntriesOfPump(account, pumpId)
  const known = new Map(stored.map((entry) => [entry.pumpRecordId, entry]))
  const fresh = await Promise.all(
    records
      .filter(({ index }) => !known.has(index))
      .map((record) => toEntry(link, record, record === typedFor)),
  )
  if (link.stopped.aborted) return undefined
  const untyped = typedFor && known.get(typedFor.index)
  if (untyped) await joinTyped(link, typedFor, untyped)
  if (fresh.length === 0) return { entries: [] }

  const { babyId } = baby
  const memberId = store.getState().user.userProfile?.mother?.memberId ?? undefined
  const ids = fresh.map(({ upload }) => upload.id)
  // The write wakes the outbox, which would post them without their hashes and status flags.
  const release = reserveUpload(ids)
  let posting: Promise<boolean> | undefined
  try {
    const rows = fresh.map(({ upload, inventory }) => {
      return { ...upload, babyId, inventory, memberId, userId: account, isSync: false }
    })
    await orThrow(createAllTrackedItems(rows, markMoment()))
    // One that was deleted for good has not been written again.
    const entries = await getEntriesById(ids)
    const written = new Set(entries.map(({ id }) => id))
    const trackings = fresh.flatMap(({ upload }) =>
      written.has(upload.id) ? [{ ...upload, babyId }] : [],
    )
    const canPost = store.getState().app.isInternetAvailable && !link.stopped.aborted
    if (canPost && entries.length > 0) {
      const trackedBy = baby.memberId === memberId ? 'mom' : 'caregiver'
      const request = HomeActions.trackingApi(
        { trackings },
        trackingMode && { trackingMode, trackedBy, isFromEdit: false },
      )
      posting = sendInBackground(store.dispatch, request)
        .then(async ({ kind }) => {
          if (kind === 'success') await markSent('Tracking', entries)
          return kind === 'success'
        })
        .catch(() => false)
        .finally(release)
    }
    return { entries, posting }
  } finally {
    if (!posting) release()
  }
}
