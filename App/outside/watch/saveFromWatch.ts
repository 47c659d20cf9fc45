/** Saves entries of the watch as `saveEntry` saves a screen's, but many in one request, and each once. */
import { type Store } from '@reduxjs/toolkit'

import { memberIdOf, trackedByOf, userNameOf } from '#/services/entries/author'
import { findBaby } from '#/services/entries/findBaby'
import { withPatience } from '#/services/entries/patience'
import { type Outcome } from '#/services/requests'
import {
  type Courier,
  entries as entryCourier,
  lineUntil,
  takenWhole,
} from '#/services/sync/couriers'
import { deliver } from '#/services/sync/deliver'
import { toEntryUpload } from '#/services/sync/uploads'
import { Constants } from '#/shell/constants'
import { appendTimeZone } from '#/shell/dates'
import { getVolumeUnits } from '#/shell/units'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type TrackingUpload } from '#/state/serverRecords'
import { getKnownIds } from '#/storage/entries'
import { createAllTrackedItems } from '#/storage/trackings'
import { markMoment, reserveUpload } from '#/storage/underway'
import { deleteRecords } from '#/storage/writes'

import { startOf, valuesOf } from './entryRules'
import { selectedAt } from './selections'
import { type WatchEntry } from './watchRequest'

/** An entry that the phone has, or had until the user deleted it. */
interface Kept {
  id: string
  messageId: WatchEntry['data']['message_id']
}

interface Saved {
  /** The entries that the watch may forget, in their order. */
  kept: Kept[]
  isAnyRefused: boolean
}

/**
 * One save at a time: the next one has to find what this one stores. `signedIn` is aborted when the user
 * signs out.
 */
export async function saveFromWatch(
  store: Store<RootState>,
  entries: readonly WatchEntry[],
  signedIn: AbortSignal,
): Promise<Saved> {
  const state = store.getState()
  const selected = state.home.selected_baby
  const baby = await findBaby(selected)
  const userId = await userNameOf(state)
  if (!baby || !userId) return { kept: [], isAnyRefused: false }
  const unit = await getVolumeUnits()
  const items = entries.map((entry) => {
    const messageId = entry.data.message_id
    return { entry, messageId, id: String(messageId ?? '') || uuidV4() }
  })
  const kept = await getKnownIds(items.map(({ id }) => id))

  const fresh = new Map<string, TrackingUpload>()
  for (const { entry, id } of items) {
    if (kept.has(id) || fresh.has(id)) continue
    const start = startOf(entry)
    const { babyId } = (await findBaby(selected, await selectedAt(start))) ?? baby
    const trackAt = await appendTimeZone(start)
    fresh.set(id, { ...valuesOf(entry, unit), id, babyId, trackAt })
  }

  const memberId = memberIdOf(state)
  const records = [...fresh.values()].map((tracking) => {
    return { ...tracking, memberId, userId, isSync: false }
  })
  const ids = [...fresh.keys()]
  // The write wakes the outbox, which would send them too.
  const release = reserveUpload(ids)
  try {
    // A watch that has changed phones offers old entries again. What others have made of them since stays,
    // because records like these are sent only after the server was asked for them.
    if (signedIn.aborted || (await createAllTrackedItems(records, markMoment()))) {
      return { kept: items.filter(({ id }) => kept.has(id)), isAnyRefused: false }
    }
    const refused = await upload(ids, senderOf(store, trackedByOf(baby, memberId), signedIn))
    for (const id of refused) await deleteRecords('Tracking', { id })
    return {
      kept: items.filter(({ id }) => !refused.includes(id)),
      isAnyRefused: refused.length > 0,
    }
  } finally {
    release()
  }
}

type Send = (ids: readonly string[]) => Promise<Outcome<unknown>['kind']>

/** Sends as the outbox does, but lets analytics know that the entries are the watch's. */
function senderOf(
  store: Store<RootState>,
  trackedBy: ReturnType<typeof trackedByOf>,
  signedIn: AbortSignal,
): Send {
  const extra = {
    trackingMode: Constants.TRACKING_MODE_WATCH,
    trackedBy,
    isFromEdit: false,
  } as const
  const courier: Courier<'Tracking'> = {
    ...entryCourier,
    async upload({ request }, sent) {
      const trackings = sent.map(toEntryUpload)
      const outcome = await request(HomeActions.trackingApi({ trackings }, extra))
      return takenWhole(
        outcome,
        trackings.map(({ id }) => id),
      )
    },
  }
  return async (ids) => {
    if (!store.getState().app.isInternetAvailable) return 'unanswered'
    const delivery = deliver(lineUntil(signedIn, store), courier, ids)
    return (await withPatience(delivery, signedIn))?.receipt.kind ?? 'unanswered'
  }
}

/**
 * One request for all. If the server refuses it, each entry gets a request of its own: else one bad
 * entry would hold back the others every time that the watch repeats its batch. Resolves to the refused ones.
 */
async function upload(ids: readonly string[], send: Send): Promise<string[]> {
  if (ids.length === 0) return []
  let verdict = await send(ids)
  if (verdict !== 'refused') return []
  if (ids.length === 1) return [...ids]
  const refused: string[] = []
  for (const id of ids) {
    // Once the server has stopped answering, the rest is left to the outbox.
    if (verdict === 'unanswered') break
    verdict = await send([id])
    if (verdict === 'refused') refused.push(id)
  }
  return refused
}
