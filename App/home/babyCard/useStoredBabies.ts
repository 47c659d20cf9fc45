import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { isListEqual } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type RootState, type RootStore } from '#/state/rootState'
import { getBabiesList } from '#/storage/babies'
import { followRecords } from '#/storage/changes'
import { type AddBaby } from '#/storage/records'

/** The store's copies are those of the database, whoever has changed a baby there. */
function updateStore({ dispatch, getState }: RootStore, babies: AddBaby[]): void {
  dispatch(HomeActions.rememberStoredBabies(babies))
  const selected = getState().home.selected_baby
  const stored = babies.find(({ babyId }) => babyId === selected.babyId)
  if (stored && !isListEqual(stored, selected)) dispatch(HomeActions.setSelectedBaby(stored))
}

/** The user's babies as this phone knows them now, with their photos. Nothing until there are any. */
export function useStoredBabies(): readonly AddBaby[] | undefined {
  const store = useStore<RootState>()
  const [babies, setBabies] = useState<readonly AddBaby[]>()
  useEffect(
    () =>
      followRecords('AddBaby', getBabiesList, (list) => {
        setBabies(list.length > 0 ? list : undefined)
        updateStore(store, list)
      }),
    [store],
  )
  return babies
}
