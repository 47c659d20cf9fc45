/**
 * A contraction can't be timed a second time, so the phone keeps it whatever the server says. The
 * outbox sends what the server has not accepted.
 */
import { type Store } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { sendRequest } from '#/services/requests'
import { withNoteOf } from '#/services/sync/savesUnderWay'
import { GlobalConstants } from '#/shell/constants'
import { appendTimeZone, timestampOf } from '#/shell/dates'
import { getStoredText } from '#/shell/storedValues'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type StoppedContraction } from '#/state/timer'
import { orThrow } from '#/storage/failure'
import { createAcceptedItem, createTrackedItem } from '#/storage/trackings'

import { withPatience } from './patience'

export interface Pain {
  /** 0 to 5. */
  painLevel: number
  note: string
}

/** Rejects when the phone could not store it. `screen` is aborted when the screen closes. */
export async function saveContraction(
  store: Store<RootState>,
  { id, start, duration, frequency, painLevel, note }: StoppedContraction & Pain,
  screen: AbortSignal,
): Promise<void> {
  const { app, home, user } = store.getState()
  const { memberId, username } = user.userProfile?.mother ?? {}
  const entry = {
    id,
    // Only the endpoint and `isMother` tell a contraction from a feed.
    trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
    quickTracking: false,
    trackAt: await appendTimeZone(start),
    painLevel,
    durationTotal: duration,
    frequency,
    remark: note.trim(),
    confirmed: false,
  }
  const babyOwner = home.selected_baby.memberId ?? memberId
  const trackedBy = babyOwner === memberId ? 'mom' : 'caregiver'
  const upload = HomeActions.motherTrackingApi(
    { trackings: [entry] },
    { trackingMode: 'manual', trackedBy, isFromEdit: false },
  )
  const userId = (await getStoredText(GlobalConstants.USER_NAME)) ?? username
  const record = { ...entry, userId, isMother: true }

  await withNoteOf(record, async () => {
    const outcome = app.isInternetAvailable
      ? await withPatience(sendRequest(store.dispatch, upload), screen)
      : undefined
    await orThrow(
      outcome?.kind === 'success'
        ? createAcceptedItem({ ...record, createdAt: timestampOf(now()) })
        : createTrackedItem(record),
    )
  })
}
