/** What the watch is answered while a user is signed in. */
import { type Store } from '@reduxjs/toolkit'

import { type WatchMessage } from '#/platform/watch'
import { type RootState } from '#/state/rootState'
import { createQueue } from '#/storage/queue'

import { serverFailure } from './messages'
import { createAppAccessData, getLastFiveSession, getMilkStorageData } from './readings'
import { saveFromWatch } from './saveFromWatch'
import { readWatchRequest, type WatchEntry } from './watchRequest'

const inTurn = createQueue()

/** Resolves to nothing for a message that gets no answer. `signedIn` is aborted by a sign-out. */
export async function handleResponse(
  store: Store<RootState>,
  received: unknown,
  signedIn: AbortSignal,
): Promise<WatchMessage | undefined> {
  const request = readWatchRequest(received)
  if (!request) return undefined
  const save = (entries: WatchEntry[]) => inTurn(() => saveFromWatch(store, entries, signedIn))

  switch (request.type) {
    case 'app_access':
      return createAppAccessData(store.getState())
    case 'dashboard_details':
      return getLastFiveSession(store.getState())
    case 'milk_storage':
      return getMilkStorageData(store.getState())
    case 'bulk_trackings': {
      const kept = await save(request.data)
      if (kept === 'refused') return serverFailure
      if (kept.length === 0) return undefined
      return { type: request.type, data: kept.flatMap(({ messageId }) => messageId ?? []) }
    }
    default: {
      const kept = await save([request])
      if (kept === 'refused') return serverFailure
      if (!kept[0]) return undefined
      const dashboard = await getLastFiveSession(store.getState())
      return { ...dashboard, type: request.type, tracking_id: kept[0].id }
    }
  }
}
