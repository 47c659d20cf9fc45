/**
 * Brings an entry to the server and to the phone's records. What the server refuses is not kept on the
 * phone. What it hasn't answered in time is, as if it had been made offline: the synchronisation sends
 * it then. An entry has the same id on every way that it takes, so none of them can double it.
 */
import { type Store } from '@reduxjs/toolkit'

import { t } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import { type PickedPicture } from '#/platform/photoPicker'
import { sendRequest } from '#/services/requests'
import { findPicture, keepPicture } from '#/services/sync/pictures'
import { withNoteOf } from '#/services/sync/savesUnderWay'
import { toContractionUpload, toEntryUpload } from '#/services/sync/uploads'
import { appendTimeZone, type Moment } from '#/shell/dates'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import {
  type MilkInventoryUpload,
  type TrackingExtraData,
  type TrackingUpload,
} from '#/state/serverRecords'
import { deleteTrackingPicture } from '#/storage/album'
import { wasRemoved } from '#/storage/entries'
import { bestEffort } from '#/storage/failure'
import { readRecords } from '#/storage/reads'
import { type Tracking } from '#/storage/records'
import { type EntryChange } from '#/storage/trackings'

import { memberIdOf, trackedByOf, userNameOf } from './author'
import { findBaby } from './findBaby'
import { withPatience } from './patience'
import { storeEntry } from './storeEntry'

/** The picture that an entry is saved with. */
export interface EntryPicture {
  /** What the entry names it by, "" without a picture. */
  readonly id: string
  /** Settles once a newly chosen one waits for its upload, which follows that of its entry. */
  readonly isKept?: Promise<unknown>
  readonly file?: PickedPicture
}

/**
 * What the user entered. Unless it names a baby, a new entry is about the selected one. Of a contraction
 * only the pain and the note can be changed.
 */
export type EntryValues = Omit<TrackingUpload, 'id' | 'trackAt' | 'picture'> & {
  trackAt: Moment
  picture: EntryPicture
  /**
   * The whole container that the entry fills or uses up. The phone stores both in one write, or neither;
   * the container reaches the server through the outbox.
   */
  container?: (entry: Pick<TrackingUpload, 'id' | 'trackAt'>) => MilkInventoryUpload
  /** The corrected amount of the container that the entry filled. It goes the same way. */
  containerVolume?: EntryChange['containerVolume']
}

/** An entry as a screen was given it, which may be long before it is saved. */
export type OpenedEntry = Omit<Tracking, 'userId'>

export interface SaveOptions {
  id: string
  /** The entry that is changed. It keeps all that the values don't name, as the phone has it now. */
  edited?: OpenedEntry
  trackingMode: TrackingExtraData['trackingMode']
  /** Aborted when the screen closes: nobody waits for the server then. */
  screen: AbortSignal
  /** Called when the server has accepted the entry. */
  onAccepted?: () => void
}

/** The outbox drops a picture that no entry has named for a day, and a screen can stay open longer. */
async function readyForUpload({ id, isKept, file }: EntryPicture, isUpdate: boolean) {
  await isKept
  if (file && !(await findPicture({ of: 'entry', id }))) {
    await keepPicture('entry', id, file, { isUpdate })
  }
}

/** Resolves to what the user has to know when the entry was not saved. */
export async function saveEntry(
  store: Store<RootState>,
  { picture, container, containerVolume, ...values }: EntryValues,
  { id, edited, trackingMode, screen, onAccepted }: SaveOptions,
): Promise<string | undefined> {
  try {
    await readyForUpload(picture, edited !== undefined)
  } catch (error) {
    crashReports.recordError(error, 'Picture of an entry')
    return t('generic.photo_unreadable')
  }
  const state = store.getState()
  const { app, home } = state
  const before = edited && (await currentStateOf(edited))
  if (edited && !before) return t('tracking.entry_deleted')
  const baby = await findBaby(home.selected_baby, values.babyId ?? before?.babyId)
  if (!baby && !before) return t('generic.add_new_baby')
  // The named baby was deleted meanwhile: its entry must not become a sibling's.
  if (!before && values.babyId && values.babyId !== baby?.babyId) return t('generic.error_message')

  const entry: TrackingUpload = before?.isMother
    ? changedContraction(before, values)
    : {
        confirmed: true,
        quickTracking: false,
        ...values,
        id,
        babyId: before ? (values.babyId ?? before.babyId) : baby?.babyId,
        trackAt: await appendTimeZone(values.trackAt),
        picture: picture.id,
      }
  const memberId = memberIdOf(state)
  const userId = (await userNameOf(state)) || undefined
  const trackedBy = trackedByOf(baby, memberId)
  const extra = { trackingMode, trackedBy, isFromEdit: before !== undefined } as const
  const upload = before?.isMother
    ? HomeActions.motherTrackingApi({ trackings: [entry] }, extra)
    : // The server replaces the whole entry with what it is sent.
      HomeActions.trackingApi(
        { trackings: [{ ...(before && toEntryUpload(before)), ...entry }] },
        extra,
      )
  const record: EntryChange = {
    ...(before ? ownProperties(before) : { memberId }),
    ...entry,
    userId,
    ...(container && { inventory: { ...container(entry), userId } }),
    containerVolume,
  }

  return withNoteOf(record, async () => {
    const outcome = app.isInternetAvailable
      ? await withPatience(sendRequest<typeof upload.type>(store.dispatch, upload), screen)
      : undefined
    if (outcome?.kind === 'refused') return outcome.message ?? t('generic.error_message')

    const isAccepted = outcome?.kind === 'success'
    const failure = await storeEntry(record, { isAccepted })
    if (failure) return t('generic.error_message')
    if (before?.picture && !picture.id) await bestEffort(deleteTrackingPicture(id))
    if (isAccepted) onAccepted?.()
    return undefined
  })
}

/** Nothing, if it was deleted meanwhile. An entry that only the server has listed stays as it was opened. */
async function currentStateOf(opened: OpenedEntry): Promise<Tracking | undefined> {
  const [stored] = await readRecords('Tracking', { id: opened.id })
  if (stored) return stored.isDeleted ? undefined : stored
  return (await wasRemoved(opened.id)) ? undefined : { ...opened, userId: '' }
}

/** Written back, the others would undo what has happened to the container or the entry since the read. */
function ownProperties({ inventory, isDeleted, isSync, ...properties }: Tracking) {
  return properties
}

function changedContraction(before: Tracking, change: Pick<EntryValues, 'painLevel' | 'remark'>) {
  const { painLevel = before.painLevel, remark = before.remark } = change
  return toContractionUpload({ ...before, painLevel, remark })
}
