/**
 * Brings an entry to the server and to the phone's records. What the server refuses is not kept on the
 * phone. What it hasn't answered in time is, as if it had been made offline: the synchronisation sends
 * it then. An entry has the same id on every way that it takes, so none of them can double it.
 */
import { type Store } from '@reduxjs/toolkit'

import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { crashReports } from '#/platform/crashReports'
import { type PickedPicture } from '#/platform/photoPicker'
import { sendRequest } from '#/services/requests'
import {
  type MilkInventoryUpload,
  type TrackingExtraData,
  type TrackingUpload,
} from '#/state/serverRecords'
import { withNoteOf } from '#/services/sync/savesUnderWay'
import { appendTimeZone, formatDate, type Moment } from '#/shell/dates'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { createAcceptedItem, createTrackedItem } from '#/storage/trackings'

import { findBaby } from './findBaby'
import { withPatience } from './patience'

/** The picture that an entry is saved with. */
export interface EntryPicture {
  /** What the entry names it by, "" without a picture. */
  readonly id: string
  /** Settles once a newly chosen one waits for its upload, which follows that of its entry. */
  readonly isKept?: Promise<unknown>
  readonly file?: PickedPicture
}

/** What the user entered. Unless it names another one, the entry is about the selected baby. */
export type EntryValues = Omit<TrackingUpload, 'id' | 'trackAt' | 'picture'> & {
  trackAt: Moment
  picture: EntryPicture
  /**
   * The whole container that the entry fills or uses up. The phone stores both in one write, or neither;
   * the container reaches the server through the outbox.
   */
  container?: (entry: Pick<TrackingUpload, 'id' | 'trackAt'>) => MilkInventoryUpload
}

export interface SaveOptions {
  id: string
  /** The entry exists already, and keeps its author and the time of its creation. */
  isEdit: boolean
  trackingMode: TrackingExtraData['trackingMode']
  /** Aborted when the screen closes: nobody waits for the server then. */
  screen: AbortSignal
}

/** Resolves to what the user has to know when the entry was not saved. */
export async function saveEntry(
  store: Store<RootState>,
  { picture, container, ...values }: EntryValues,
  { id, isEdit, trackingMode, screen }: SaveOptions,
): Promise<string | undefined> {
  const { app, home, user } = store.getState()
  const baby = await findBaby(home.selected_baby, values.babyId)
  if (!baby) return t('generic.add_new_baby')

  try {
    await picture.isKept
  } catch (error) {
    crashReports.recordError(error, 'Picture of an entry')
    return t('generic.photo_unreadable')
  }
  const entry: TrackingUpload = {
    babyId: baby.babyId,
    confirmed: true,
    quickTracking: false,
    ...values,
    id,
    trackAt: await appendTimeZone(values.trackAt),
    picture: picture.id,
  }
  const { memberId, username: userId } = user.userProfile?.mother ?? {}
  const trackedBy = baby.memberId === memberId ? 'mom' : 'caregiver'
  const upload = HomeActions.trackingApi(
    { trackings: [entry] },
    { trackingMode, trackedBy, isFromEdit: isEdit },
  )
  const record = {
    ...entry,
    userId,
    ...(container && { inventory: { ...container(entry), userId } }),
    ...(!isEdit && { memberId: memberId ?? undefined }),
  }

  return withNoteOf(record, async () => {
    const outcome = app.isInternetAvailable
      ? await withPatience(sendRequest(store.dispatch, upload), screen)
      : undefined
    if (outcome?.kind === 'refused') return outcome.message ?? t('generic.error_message')

    const createdAt = isEdit ? undefined : formatDate(now(), 'YYYY-MM-DDTHH:mm:ssZ')
    const failure = await (outcome?.kind === 'success'
      ? createAcceptedItem({ ...record, createdAt })
      : createTrackedItem(record))
    return failure && t('generic.error_message')
  })
}
