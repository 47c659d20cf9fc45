/** What the album asks the server. The handlers store the answers, and the screens read the database. */

import { sendRequest } from '#/services/requests'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { getIdsWithoutEntry } from '#/storage/album'
import { orElse } from '#/storage/failure'

export const perPage = 50

export interface AlbumFilter {
  readonly babyId: string
  /** None stands for everyone. */
  readonly memberIds: readonly string[]
}

/** A page of pictures, and then the entries that the phone lacks for them. Resolves to whether both came. */
export async function loadPage(
  { dispatch }: RootStore,
  { babyId, memberIds }: AlbumFilter,
  page: number,
): Promise<boolean> {
  if (page === 1) dispatch(HomeActions.updatePictureMetaData())
  const request = HomeActions.getAllTrackingPictures(
    '',
    '',
    babyId,
    page,
    perPage,
    memberIds.join(),
  )
  if ((await sendRequest(dispatch, request)).kind !== 'success') return false
  const ids = await orElse([], getIdsWithoutEntry)
  if (ids.length === 0) return true
  return (await sendRequest(dispatch, HomeActions.getListTrackingByIds(ids))).kind === 'success'
}

/**
 * The next page, if there is one. The list may already show more than the pages read so far, since
 * the phone has entries of its own: then it reads on until it has passed the `shown` ones.
 */
export async function loadMore(
  store: RootStore,
  filter: AlbumFilter,
  shown: number,
  signal: AbortSignal,
): Promise<void> {
  const meta = store.getState().home.metaDataPicture
  if (!meta) return
  const next = meta.currentPage + 1
  const wanted = meta.totalCount > shown ? Math.max(next, Math.floor(shown / perPage) + 1) : next
  for (let page = next; page <= Math.min(wanted, meta.pageCount) && !signal.aborted; page++) {
    if (!(await loadPage(store, filter, page))) return
  }
}
