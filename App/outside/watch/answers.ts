/** What the watch is answered while a user is signed in. */
import { type Store } from '@reduxjs/toolkit'

import { type WatchMessage } from '#/platform/watch'
import { type RootState } from '#/state/rootState'
import { createQueue } from '#/storage/queue'

import { serverFailure } from './messages'
import { createAppAccessData, getLastFiveSession, getMilkStorageData } from './readings'
import { saveFromWatch } from './saveFromWatch'
import { readWatchRequest, type WatchEntry } from './watchRequest'

/**
 * Shared by the whole module, so saves started by messages that arrive together still run one
 * after another. Without it, two copies of an entry could both find their id unknown and both be
 * uploaded.
 */
const inTurn = createQueue()

/** Resolves to the reply, if there is one, and what follows it. `signedIn` is aborted by a sign-out. */
export async function handleResponse(
  store: Store<RootState>,
  received: unknown,
  signedIn: AbortSignal,
): Promise<WatchMessage[]> {
  const request = readWatchRequest(received)
  // An empty list means that the watch gets no reply at all.
  if (!request) return []
  const save = (entries: WatchEntry[]) => inTurn(() => saveFromWatch(store, entries, signedIn))

  switch (request.type) {
    case 'app_access':
      return [await createAppAccessData(store.getState())]
    case 'dashboard_details':
      return [await getLastFiveSession(store.getState())]
    case 'milk_storage':
      return [await getMilkStorageData(store.getState())]
    case 'bulk_trackings': {
      const { kept, isAnyRefused } = await save(request.data)
      const failure = isAnyRefused ? [serverFailure] : []
      // With nothing kept and nothing refused, as when no baby is found, the watch hears nothing
      // rather than an empty acknowledgement.
      if (kept.length === 0) return failure
      // Entries that came without a `message_id` are saved too, but there is no id to acknowledge
      // them by.
      const data = kept.flatMap(({ messageId }) => messageId ?? [])
      return [{ type: request.type, data }, ...failure]
    }
    default: {
      const { kept, isAnyRefused } = await save([request])
      if (!kept[0]) return isAnyRefused ? [serverFailure] : []
      // Read after the save, so that the reply can already show the new entry.
      const dashboard = await getLastFiveSession(store.getState())
      return [{ ...dashboard, type: request.type, tracking_id: kept[0].id }]
    }
  }
}
