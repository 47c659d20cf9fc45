/** Saves entries of the watch as `saveEntry` saves a screen's, but many in one request, and each once. */
import { type Store } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { findBaby, trackedByOf } from '#/services/entries/findBaby'
import { withPatience } from '#/services/entries/patience'
import { sendInBackground } from '#/services/requests'
import { Constants } from '#/shell/constants'
import { appendTimeZone, formatDate } from '#/shell/dates'
import { getVolumeUnits } from '#/shell/units'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type TrackingUpload } from '#/state/serverRecords'
import { getKnownIds } from '#/storage/entries'
import { createAcceptedItem, createTrackedItem } from '#/storage/trackings'

import { startOf, valuesOf } from './entryRules'
import { userNameOf } from './readings'
import { type WatchEntry } from './watchRequest'

/** An entry that the phone has, or had until the user deleted it. */
export interface Kept {
  id: string
  messageId: WatchEntry['data']['message_id']
}

/**
 * Resolves to the entries that the watch may forget, in their order. One save at a time: the next one
 * has to find what this one stores. `signedIn` is aborted when the user signs out.
 */
export async function saveFromWatch(
  store: Store<RootState>,
  entries: readonly WatchEntry[],
  signedIn: AbortSignal,
): Promise<Kept[] | 'refused'> {
  const state = store.getState()
  const baby = await findBaby(state.home.selected_baby)
  const userId = await userNameOf(state)
  if (!baby || !userId) return []
  const unit = await getVolumeUnits()
  const items = entries.map((entry) => {
    const messageId = entry.data.message_id
    return { entry, messageId, id: String(messageId ?? '') || uuidV4() }
  })
  const kept = await getKnownIds(items.map(({ id }) => id))

  const fresh = new Map<string, TrackingUpload>()
  for (const { entry, id } of items) {
    if (kept.has(id) || fresh.has(id)) continue
    const trackAt = await appendTimeZone(startOf(entry))
    fresh.set(id, { ...valuesOf(entry, unit), id, babyId: baby.babyId, trackAt })
  }
  const trackings = [...fresh.values()]

  const memberId = state.user.userProfile?.mother?.memberId ?? undefined
  const request = HomeActions.trackingApi(
    { trackings },
    {
      trackingMode: Constants.TRACKING_MODE_WATCH,
      trackedBy: trackedByOf(baby, memberId),
      isFromEdit: false,
    },
  )
  const isToSend =
    trackings.length > 0 && store.getState().app.isInternetAvailable && !signedIn.aborted
  const outcome = isToSend
    ? await withPatience(sendInBackground(store.dispatch, request), signedIn)
    : undefined
  if (outcome?.kind === 'refused') return 'refused'

  const createdAt = formatDate(now(), 'YYYY-MM-DDTHH:mm:ssZ')
  for (const tracking of trackings) {
    if (signedIn.aborted) break
    const record = { ...tracking, memberId, userId }
    const failure = await (outcome?.kind === 'success'
      ? createAcceptedItem({ ...record, createdAt })
      : createTrackedItem(record))
    if (!failure) kept.add(tracking.id)
  }
  return items.filter(({ id }) => kept.has(id))
}
