/**
 * Saves a new entry on the phone and brings it to the server. What the server refuses is not kept on the
 * phone. What it hasn't answered in time is, as if it had been made offline. An entry has the same id on
 * every way that it takes, so none of them can double it.
 */
import { type Store } from '@reduxjs/toolkit'

import { t } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import { type PickedPicture } from '#/platform/photoPicker'
import { sendRequest } from '#/services/requests'
import { entries, takenWhole } from '#/services/sync/couriers'
import { findPicture, keepPicture } from '#/services/sync/pictures'
import { saveAndSend, type Sending } from '#/services/sync/saveAndSend'
import { toEntryUpload } from '#/services/sync/uploads'
import { appendTimeZone, type Moment } from '#/shell/dates'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import {
  type MilkInventoryUpload,
  type TrackingExtraData,
  type TrackingUpload,
} from '#/state/serverRecords'
import { orThrow } from '#/storage/failure'
import { createTrackedItem, type EntryChange } from '#/storage/trackings'

import { memberIdOf, trackedByOf, userNameOf } from './author'
import { findBaby } from './findBaby'

/** The picture that an entry is saved with. */
export interface EntryPicture {
  /** What the entry names it by, "" without a picture. */
  readonly id: string
  /** Settles once a newly chosen one waits for its upload, which follows that of its entry. */
  readonly isKept?: Promise<unknown>
  readonly file?: PickedPicture
}

/** What the user entered. Unless it names a baby, a new entry is about the selected one. */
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
  trackingMode: TrackingExtraData['trackingMode']
  /** Aborted when the screen closes: nobody waits for the server then. */
  screen: AbortSignal
  /** Called when the server has accepted the entry. */
  onAccepted?: () => void
}

/**
 * Resolves to whether a newly chosen picture is safe. The outbox drops one that no entry has named for a
 * day, and a screen can stay open longer.
 */
export async function isPictureKept(
  { id, isKept, file }: EntryPicture,
  options?: Parameters<typeof keepPicture>[3],
): Promise<boolean> {
  try {
    await isKept
    if (file && !(await findPicture({ of: 'entry', id }))) {
      await keepPicture('entry', id, file, options)
    }
    return true
  } catch (error) {
    crashReports.recordError(error, 'Picture of an entry')
    return false
  }
}

/** What the user has to know of an entry that was not saved. */
export function problemOf(sending: Sending): string | undefined {
  if (sending.kind === 'gone') return t('tracking.entry_deleted')
  if (sending.kind === 'refused') return sending.message ?? t('generic.error_message')
  return undefined
}

/** Resolves to what the user has to know when the entry was not saved. */
export async function saveEntry(
  store: Store<RootState>,
  { picture, container, ...values }: EntryValues,
  { id, trackingMode, screen, onAccepted }: SaveOptions,
): Promise<string | undefined> {
  if (!(await isPictureKept(picture))) return t('generic.photo_unreadable')
  const state = store.getState()
  const baby = await findBaby(state.home.selected_baby, values.babyId)
  if (!baby) return t('generic.add_new_baby')
  // The named baby was deleted meanwhile: its entry must not become a sibling's.
  if (values.babyId && values.babyId !== baby.babyId) return t('generic.error_message')

  const entry: TrackingUpload = {
    confirmed: true,
    quickTracking: false,
    ...values,
    id,
    babyId: baby.babyId,
    trackAt: await appendTimeZone(values.trackAt),
    picture: picture.id,
  }
  const memberId = memberIdOf(state)
  const userId = (await userNameOf(state)) || undefined
  const milk = container && { ...container(entry), userId }
  const record: EntryChange = { ...entry, memberId, userId, ...(milk && { inventory: milk }) }
  const trackedBy = trackedByOf(baby, memberId)
  const extra = { trackingMode, trackedBy, isFromEdit: false } as const

  const sending = await saveAndSend(store, {
    id,
    courier: {
      ...entries,
      async upload(_line, [stored], answer) {
        // The app ended after an earlier save, before its screen knew. Others may have changed the entry.
        const isKnown = stored && answer
        const trackings = [isKnown ? toEntryUpload(stored) : entry]
        const request = HomeActions.trackingApi({ trackings }, extra)
        return takenWhole(await sendRequest(store.dispatch, request), [id])
      },
    },
    write: () => orThrow(createTrackedItem(record)),
    containers: milk && [milk.id],
    screen,
  })
  if (sending.kind === 'accepted') onAccepted?.()
  return problemOf(sending)
}
