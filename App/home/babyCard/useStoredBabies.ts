import { useEffect, useState } from 'react'

import { HomeActions } from '#/state/home'
import { useAppDispatch } from '#/state/hooks'
import { getBabiesList } from '#/storage/babies'
import { followRecords } from '#/storage/changes'
import { type AddBaby } from '#/storage/records'

/** The user's babies as this phone knows them now, with their photos. Nothing until there are any. */
export function useStoredBabies(): readonly AddBaby[] | undefined {
  const dispatch = useAppDispatch()
  const [babies, setBabies] = useState<readonly AddBaby[]>()
  useEffect(
    () =>
      followRecords('AddBaby', getBabiesList, (list) => {
        setBabies(list.length > 0 ? list : undefined)
        dispatch(HomeActions.rememberStoredBabies(list))
      }),
    [dispatch],
  )
  return babies
}
