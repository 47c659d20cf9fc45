/** The one way by which a pump's sessions, live or recorded, reach the phone's records and the server. */
import { now } from '#/platform/clock'
import { memberIdOf, trackedByOf } from '#/services/entries/author'
import { findBaby } from '#/services/entries/findBaby'
import { getBabyOfOthers } from '#/services/sync/babySwitch'
import { entries, lineUntil } from '#/services/sync/couriers'
import { deliver } from '#/services/sync/deliver'
import { toEntryUpload } from '#/services/sync/uploads'
import { containerOf, entryOf, formOf } from '#/sessions'
import { appendTimeZone } from '#/shell/dates'
import { pumpedSide } from '#/shell/entryCodes'
import { HomeActions } from '#/state/home'
import { type PumpingFormData, type PumpSession } from '#/state/home/pumpSessions'
import { type TrackingMode, type TrackingUpload } from '#/state/serverRecords'
import { getEntriesById } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { type Tracking } from '#/storage/records'
import { createAllTrackedItems } from '#/storage/trackings'
import { markMoment, reserveUpload } from '#/storage/underway'

import { type LinkContext } from '../context'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { formToSave } from './formToSave'
import { entriesOfCount, type ImportProgress } from './importProgress'
import { idsOf } from './sessionRules'

export interface StoredSessions {
  /** The entries that are new. */
  entries: Tracking[]
  /** Resolves to whether the server has accepted them. If not, they are the outbox's. Absent offline. */
  posting?: Promise<boolean>
}

type Source = LinkContext & Pick<ImportProgress, 'restarts'>

export interface RecordedSession {
  record: PumpSessionRecord
  /** The same as it was seen on the pump, with what was entered for it. */
  session?: PumpSession
}

async function toEntry(link: Source, { record, session }: RecordedSession) {
  const { store, account, pumpId } = link
  const { entryId, containerId } = idsOf(link, record.index)
  const { selected_baby: selected, pumpSessions } = store.getState().home
  // It may have changed since the session was looked up.
  const entered = pumpSessions.find(({ id }) => id === session?.id)?.form ?? {}
  const baby = await findBaby(selected, entered.babyId)
  const form = await formToSave(entered, containerId)
  const { savedMilk, ...values } = entryOf(form, record.duration)
  const upload = {
    ...values,
    ...(savedMilk && { savedMilk }),
    id: entryId,
    babyId: baby?.babyId,
    trackAt: await appendTimeZone(record.start * 1000),
    confirmed: true,
    picture: form.pictureId,
    pumpId,
    pumpRecordId: record.index,
    deviceLevel: record.level,
    devicePhase: record.phase,
    devicePattern: record.pattern,
    goalTime: record.goalTime,
    statusFlags: record.statusFlags,
  } satisfies TrackingUpload
  const fill = containerOf(form, { containerId, openedAt: now(), now: now() })
  const inventory = fill && { ...fill(upload), userId: account }
  const unentered = {
    ...entryOf(formOf({}, form.unit), record.duration),
    // Another phone of hers imports it for the account's baby, whom this one may not show yet.
    babyId: (entered.babyId && (await getBabyOfOthers())) || selected.babyId,
    picture: '',
  }
  return { upload, unentered, inventory, baby, session, entered }
}

const idOf = ({ id }: { readonly id: string }) => id

/**
 * What an entry has said since before it was found by its session. Another phone may have imported that
 * without what was entered on this one, and what is left of the form corrects the entry.
 */
function saidBy(entry: Tracking, form: PumpingFormData): PumpingFormData {
  if (entry.isDeleted) return form
  const { babyId, note, pictureId, lastBreast, isBadSession, ...milk } = form
  return {
    babyId,
    ...(entry.remark && { note }),
    ...(entry.picture && { pictureId }),
    ...(entry.lastBreast !== pumpedSide(undefined) && { lastBreast }),
    ...(entry.isBadSession && { isBadSession }),
    ...(entry.amountTotal > 0 && milk),
  }
}

/**
 * Every phone of an account gives a pump's record the same id, so the server is asked before the sessions
 * are sent: another phone may have saved one with its amount, or deleted it. Resolves to whether the server
 * has them all now. `live` is given for a live session.
 */
async function post(
  link: LinkContext,
  ids: readonly string[],
  live: Parameters<typeof HomeActions.trackingApi>[1],
): Promise<boolean> {
  const { store, stopped } = link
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
  const { receipt, sent } = await deliver(lineUntil(stopped, store), courier, ids)
  if (receipt.kind !== 'success') return false
  const settled = [...sent.map(idOf), ...(receipt.answer?.successIds ?? [])]
  // What she has changed during the question was left out. The outbox would send it without its hash.
  const left = ids.filter((id) => !settled.includes(id))
  return left.length === 0 || post(link, left, live)
}

/**
 * Stores the sessions that the phone doesn't have and never had, and then posts them. Resolves once they
 * are stored; to nothing while there is no baby to store them for. Rejects if the database fails.
 * `trackingMode` is given for a live session.
 */
export async function storeSessions(
  link: Source,
  sessions: readonly RecordedSession[],
  trackingMode?: TrackingMode,
): Promise<StoredSessions | undefined> {
  if (sessions.length === 0) return { entries: [] }
  const { store, account } = link
  if (!(await findBaby(store.getState().home.selected_baby))) return undefined

  const known = new Map((await entriesOfCount(link)).map((entry) => [entry.pumpRecordId, entry]))
  const fresh = await Promise.all(
    sessions.filter(({ record }) => !known.has(record.index)).map((each) => toEntry(link, each)),
  )
  if (link.stopped.aborted) return undefined
  for (const { record, session } of sessions) {
    const entry = known.get(record.index)
    if (!session || !entry) continue
    store.dispatch(HomeActions.pumpSessionSaved(session.id, entry.id, saidBy(entry, session.form)))
  }
  if (fresh.length === 0) return { entries: [] }

  const memberId = memberIdOf(store.getState())
  const ids = fresh.map(({ upload }) => upload.id)
  // The write wakes the outbox, which would post them without their hashes and status flags.
  const release = reserveUpload(ids)
  let posting: Promise<boolean> | undefined
  try {
    const rows = fresh.map(({ upload, unentered, inventory }) => {
      return { ...upload, unentered, inventory, memberId, userId: account, isSync: false }
    })
    await orThrow(createAllTrackedItems(rows, markMoment()))
    for (const { session, upload, entered } of fresh) {
      if (session) store.dispatch(HomeActions.pumpSessionSaved(session.id, upload.id, entered))
    }
    // One that was deleted for good has not been written again.
    const stored = await getEntriesById(ids)
    const canPost = store.getState().app.isInternetAvailable && !link.stopped.aborted
    if (canPost && stored.length > 0) {
      const trackedBy = trackedByOf(fresh[0]?.baby, memberId)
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
