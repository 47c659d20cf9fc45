/**
 * A contraction can't be timed a second time, so the phone keeps it whatever the server says. The
 * outbox sends what the server has not accepted.
 */
import { type Store } from '@reduxjs/toolkit'

import { sendRequest } from '#/services/requests'
import { unanswered } from '#/services/server/outcomes'
import { contractions, takenWhole } from '#/services/sync/couriers'
import { saveAndSend } from '#/services/sync/saveAndSend'
import { toContractionUpload } from '#/services/sync/uploads'
import { GlobalConstants } from '#/shell/constants'
import { appendTimeZone } from '#/shell/dates'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type StoppedContraction } from '#/state/timer'
import { orThrow } from '#/storage/failure'
import { createTrackedItem } from '#/storage/trackings'

import { memberIdOf, trackedByOf, userNameOf } from './author'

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
  const state = store.getState()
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
  const trackedBy = trackedByOf(state.home.selected_baby, memberIdOf(state))
  const extra = { trackingMode: 'manual', trackedBy, isFromEdit: false } as const
  const userId = (await userNameOf(state)) || undefined
  await saveAndSend(store, {
    id,
    courier: {
      ...contractions,
      async upload(_line, [stored]) {
        if (!stored) return unanswered
        const trackings = [toContractionUpload(stored)]
        const request = HomeActions.motherTrackingApi({ trackings }, extra)
        return takenWhole(await sendRequest(store.dispatch, request), [id])
      },
    },
    write: () => orThrow(createTrackedItem({ ...entry, userId, isMother: true })),
    undone: 'never',
    screen,
  })
}
