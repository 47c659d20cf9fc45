/** Changes an entry: on the phone at once, and then on the server, together with what others have changed. */
import { type Store } from '@reduxjs/toolkit'

import { t } from '#/i18n'
import { sendRequest } from '#/services/requests'
import { contractions, entries, takenWhole } from '#/services/sync/couriers'
import { unanswered } from '#/services/server/outcomes'
import { saveAndSend } from '#/services/sync/saveAndSend'
import { toContractionUpload, toEntryUpload } from '#/services/sync/uploads'
import { appendTimeZone } from '#/shell/dates'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { wasRemoved } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { mergeFromServer } from '#/storage/merge'
import { readRecords } from '#/storage/reads'
import { type Tracking } from '#/storage/records'
import { createTrackedItem, type EntryChange } from '#/storage/trackings'
import { markMoment } from '#/storage/underway'

import { memberIdOf, trackedByOf, userNameOf } from './author'
import { findBaby } from './findBaby'
import { type EntryValues, isPictureKept, problemOf, type SaveOptions } from './saveEntry'

/** An entry as a screen was given it, which may be long before it is changed. */
export type OpenedEntry = Omit<Tracking, 'userId'>

/** The values that the user has changed, and no others: the rest may have been changed elsewhere. */
export type EntryChanges = Partial<EntryValues> & {
  /** The corrected amount of the container that the entry filled. It reaches the server through the outbox. */
  containerVolume?: EntryChange['containerVolume']
}

/** False if it was deleted meanwhile. An entry that only the server has listed is stored as it was opened. */
async function isStored(opened: OpenedEntry): Promise<boolean> {
  const [stored] = await readRecords('Tracking', { id: opened.id })
  if (stored) return !stored.isDeleted
  if (await wasRemoved(opened.id)) return false
  await mergeFromServer('Tracking', [opened], markMoment())
  return true
}

/** Resolves to what the user has to know when the entry was not changed. */
export async function changeEntry(
  store: Store<RootState>,
  opened: OpenedEntry,
  { picture, container, trackAt, ...values }: EntryChanges,
  { trackingMode, screen, onAccepted }: Omit<SaveOptions, 'id'>,
): Promise<string | undefined> {
  const { id, isMother } = opened
  if (picture && !(await isPictureKept(picture, { isUpdate: true }))) {
    return t('generic.photo_unreadable')
  }
  if (!(await isStored(opened))) return t('tracking.entry_deleted')
  const state = store.getState()
  const userId = (await userNameOf(state)) || undefined
  const milk = container && { ...container({ id, trackAt: opened.trackAt }), userId }
  const change: EntryChange = {
    ...values,
    id,
    ...(trackAt !== undefined && { trackAt: await appendTimeZone(trackAt) }),
    ...(picture && { picture: picture.id }),
    ...(milk && { inventory: milk }),
  }
  const baby = await findBaby(state.home.selected_baby, values.babyId ?? opened.babyId)
  const trackedBy = trackedByOf(baby, memberIdOf(state))
  const extra = { trackingMode, trackedBy, isFromEdit: true } as const
  const upload = (entry: Tracking) =>
    isMother
      ? sendRequest(
          store.dispatch,
          HomeActions.motherTrackingApi({ trackings: [toContractionUpload(entry)] }, extra),
        )
      : sendRequest(
          store.dispatch,
          HomeActions.trackingApi({ trackings: [toEntryUpload(entry)] }, extra),
        )

  const sending = await saveAndSend(store, {
    id,
    courier: {
      ...(isMother ? contractions : entries),
      upload: async (_line, [entry]) =>
        entry ? takenWhole(await upload(entry), [id]) : unanswered,
    },
    write: () => orThrow(createTrackedItem(change)),
    containers: [milk?.id, values.containerVolume?.id].filter((each) => each !== undefined),
    screen,
  })
  if (sending.kind === 'accepted') onAccepted?.()
  return problemOf(sending)
}
