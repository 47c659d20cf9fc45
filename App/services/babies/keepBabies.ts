/** Keeps the babies on the phone, and the one in view, in line with the server's. */
import { type Store } from '@reduxjs/toolkit'

import { getUnconfirmedBabyId } from '#/services/sync/babySwitch'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { getBabiesList } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

import { storeBabies } from './storeBabies'

/** Someone who looks after other people's babies begins with the first one. */
function isNewCaregiver({ userRole }: RootState['user']): boolean {
  const isCaregiver = userRole === GlobalConstants.CAREGIVER || userRole === GlobalConstants.NONE
  return isCaregiver && GetterSetter.getInitialLogin()
}

/**
 * Shows the baby that the user has just switched to, or the account's current one, or else the first of
 * the server's list. Resolves to whether the server had to be told of another current baby.
 */
export async function selectBaby(
  { getState, dispatch }: Store<RootState>,
  listed: readonly AddBaby[] = [],
): Promise<boolean> {
  const stored = await getBabiesList()
  const babies = stored.length > 0 ? stored : listed
  const find = (id: string | null | undefined) => babies.find(({ babyId }) => babyId === id)
  const chosen = find(await getUnconfirmedBabyId())
  const { user, home } = getState()
  const current = user.userProfile?.mother?.currentBabyClientId
  const known = chosen ?? (isNewCaregiver(user) ? undefined : find(current))
  const baby = known ?? find(listed[0]?.babyId) ?? babies[0]
  if (baby || home.selected_baby.babyId) dispatch(HomeActions.setSelectedBaby(baby ?? {}))
  if (!baby || chosen || baby.babyId === current) return false
  dispatch(UserActions.switchBaby(baby.babyId))
  return true
}

/** What the server lists, except what the user has changed since. Resolves as `selectBaby` does. */
export async function keepBabies(
  store: Store<RootState>,
  listed: readonly AddBaby[],
): Promise<boolean> {
  if (!store.getState().user.userProfile?.mother?.username) return false
  await storeBabies(store.getState(), listed)
  return selectBaby(store, listed)
}
