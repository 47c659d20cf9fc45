/** Keeps the babies on the phone, and the one in view, in line with the server's. */
import { type Store } from '@reduxjs/toolkit'

import { getUnconfirmedBabyId } from '#/services/sync/babySwitch'
import { GlobalConstants } from '#/shell/constants'
import { doubleTap } from '#/shell/doubleTap'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { getBabiesList } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

import { canTurnToAnother, isAtDashboard } from './betweenEntries'
import { storeBabies } from './storeBabies'

/** Someone who looks after other people's babies begins with the first one. */
function isNewCaregiver({ userRole }: RootState['user']): boolean {
  const isCaregiver = userRole === GlobalConstants.CAREGIVER || userRole === GlobalConstants.NONE
  return isCaregiver && GetterSetter.getInitialLogin()
}

/**
 * Shows the baby that the user has just switched to, or the account's current one, or else the first of
 * the server's list, which the server then hears of. Where the phone may not turn to another's choice, it
 * stays with its own baby, and tells nobody: two phones would go on turning each other back. An account
 * that has no current baby gets the one that shows.
 * Resolves to whether the account's baby is the one that shows.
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
  const shownId = home.selected_baby.babyId
  const mother = user.userProfile?.mother
  const currentId = mother?.currentBabyClientId
  const shown = find(shownId)
  const current = shown || !isNewCaregiver(user) ? find(currentId) : undefined
  const known = chosen ?? (canTurnToAnother() ? (current ?? shown) : (shown ?? current))
  const baby = known ?? find(listed[0]?.babyId) ?? babies[0]
  if (shownId && !chosen && baby?.babyId !== shownId && isAtDashboard()) doubleTap.changedByItself()
  if (baby || shownId) dispatch(HomeActions.setSelectedBaby(baby ?? {}))
  const isCurrent = !baby || baby.babyId === currentId
  // A baby that she has chosen is on its way already.
  const isServerToHear = !known || (!chosen && mother && !currentId)
  if (isServerToHear && !isCurrent) dispatch(UserActions.switchBaby(baby.babyId))
  return isCurrent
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
