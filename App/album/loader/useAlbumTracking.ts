import { useEffect, useState } from 'react'

import { useStored } from '#/components/useStored'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { useMembers } from '#/stats'
import { getEntriesWithPicture } from '#/storage/album'

import { type AlbumFilter, perPage } from './albumPages'
import { useAlbumRequests } from './useAlbumRequests'

/** The selected baby and the chosen members. Nothing until the baby's members are read. */
function useAlbumFilter(): AlbumFilter | undefined {
  const baby = useAppSelector(({ home }) => home.selected_baby)
  const chosen = useAppSelector(({ home }) => home.pictureFilteredMemberList)
  const members = useMembers(baby)
  const memberIds = chosen.length > 0 ? chosen : members?.map(({ memberId }) => memberId)
  return memberIds && { babyId: baby.babyId ?? '', memberIds }
}

/**
 * The album's loader: the entries with a picture that the phone has, kept up to date with the server
 * and published as `home.pictureList`. The album reads them a page at a time, so that it opens at once.
 * The viewer's loader `isPassive`: it reads all of them, and only continues the album's requests.
 */
export function useAlbumTracking({ isPassive = false } = {}) {
  const dispatch = useAppDispatch()
  const filter = useAlbumFilter()
  const { askForMore, ...requests } = useAlbumRequests(
    filter?.babyId ? filter : undefined,
    isPassive,
  )
  const key = JSON.stringify(filter)
  const [extent, setExtent] = useState({ key, count: perPage })
  const count = extent.key === key ? extent.count : perPage

  const stored = useStored(['Tracking'], [key, count], async () => {
    const limit = isPassive ? undefined : count
    const entries = filter && (await getEntriesWithPicture(filter.babyId, filter.memberIds, limit))
    return { key, entries }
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
    updateFilterData(_babyIds: string[], memberIds: string[], isEveryone: boolean) {
      // Everyone includes whoever joins the family later.
      dispatch(HomeActions.updatePictureFilteredMemberList(isEveryone ? [] : memberIds))
    },

    onEndReached() {
      const shown = imageDataList?.length ?? 0
      if (!isPassive) setExtent({ key, count: shown + perPage })
      askForMore(shown)
    },
  }
}
