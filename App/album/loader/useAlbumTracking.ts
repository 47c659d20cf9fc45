import { useEffect, useState } from 'react'

import { useStored } from '#/components/useStored'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { getEntriesWithPicture } from '#/storage/album'

import { perPage } from './albumPages'
import { useAlbumRequests } from './useAlbumRequests'

/**
 * The album's loader: the entries with a picture that the phone has, kept up to date with the server
 * and published as `home.pictureList`. The album reads them a page at a time, so that it opens at once.
 * The viewer's loader `isPassive`: it reads all of them, and only continues the album's requests.
 */
export function useAlbumTracking({ isPassive = false } = {}) {
  const dispatch = useAppDispatch()
  const { babyId = '' } = useAppSelector(({ home }) => home.selected_baby)
  const memberIds = useAppSelector(({ home }) => home.pictureFilteredMemberList)
  const filter = { babyId, memberIds }
  const { askForMore, ...requests } = useAlbumRequests(babyId ? filter : undefined, isPassive)
  const key = JSON.stringify(filter)
  const [extent, setExtent] = useState({ key, count: perPage })
  const count = extent.key === key ? extent.count : perPage

  const stored = useStored(['Tracking'], [key, count], async () => {
    const limit = isPassive ? undefined : count
    return { key, entries: await getEntriesWithPicture(babyId, memberIds, limit) }
  })
  // The shorter list stays while the longer one is read, but never that of another filter.
  const imageDataList = stored.lastValue?.key === key ? stored.lastValue?.entries : undefined

  useEffect(() => {
    if (imageDataList) dispatch(HomeActions.updatePictureList(imageDataList))
  }, [dispatch, imageDataList])

  return {
    ...requests,
    /** Nothing until it is read. */
    imageDataList,
    filter,
    hasFailed: stored.hasFailed,
    readAgain: stored.readAgain,

    /** For the filter dialog, which has selected the chosen baby by then. */
    updateFilterData: (_babyIds: string[], chosen: string[]) =>
      void dispatch(HomeActions.updatePictureFilteredMemberList(chosen)),

    onEndReached() {
      const shown = imageDataList?.length ?? 0
      if (!isPassive) setExtent({ key, count: shown + perPage })
      askForMore(shown)
    },
  }
}
