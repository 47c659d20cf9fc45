/** Keeps the babies on the phone, and the one in view, in line with the server's. */
import { type Store } from '@reduxjs/toolkit'

import { withPatience } from '#/services/entries/patience'
import { sendQuietly } from '#/services/requests'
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
 * Shows the baby that the user has just switched to, or else keeps the one that shows. If that is gone, the
 * account's current one follows, or else the first of the server's list.
 * The server hears of that baby only if the account's own is gone, and the phone is sure of it. Otherwise two
 * phones would go on turning each other back.
 * Resolves to whether the account's baby is the one that shows.
 */
export async function selectBaby(
  { getState, dispatch }: Store<RootState>,
  listed: readonly AddBaby[] = [],
  isSure = false,
): Promise<boolean> {
  const stored = await getBabiesList()
  const babies = stored.length > 0 ? stored : listed
  const find = (id: string | null | undefined) => babies.find(({ babyId }) => babyId === id)
  const chosen = find(await getUnconfirmedBabyId())
  const { user, home } = getState()
  const shownId = home.selected_baby.babyId
  const currentId = user.userProfile?.mother?.currentBabyClientId
  const shown = find(shownId)
  const current = shown || !isNewCaregiver(user) ? find(currentId) : undefined
  const baby = chosen ?? shown ?? current ?? find(listed[0]?.babyId) ?? babies[0]
  if (shownId && !chosen && baby?.babyId !== shownId && isAtDashboard()) doubleTap.changedByItself()
  if (baby || shownId) dispatch(HomeActions.setSelectedBaby(baby ?? {}))
  const isCurrent = !baby || baby.babyId === currentId
  // A baby that she has chosen is on its way already.
  if (isSure && !isCurrent && !chosen && !current) dispatch(UserActions.switchBaby(baby.babyId))
  return isCurrent
}

/**
 * Shows the baby that another phone of the account has chosen. That choice may have been taken back since
 * this phone heard of it, so the server is asked whom the account shows now.
 * Resolves to whether that baby shows.
 */
export async function turnToAccountsBaby({
  getState,
  dispatch,
}: Store<RootState>): Promise<boolean> {
  if (!canTurnToAnother()) return false
  const { kind } = await sendQuietly(dispatch, UserActions.getUserProfile())
  const babies = await getBabiesList()
  const chosenId = await getUnconfirmedBabyId()
  const { user, home } = getState()
  const currentId = user.userProfile?.mother?.currentBabyClientId
  const current = babies.find(({ babyId }) => babyId === currentId)
  const hasChosen = babies.some(({ babyId }) => babyId === chosenId)
  // She may have begun an entry meanwhile.
  if (kind !== 'success' || !current || hasChosen || !canTurnToAnother()) return false
  if (currentId !== home.selected_baby.babyId) doubleTap.changedByItself()
  dispatch(HomeActions.setSelectedBaby(current))
  return true
}

/**
 * What the server lists, except what the user has changed since. Resolves as `selectBaby` does.
 * If the list lacks the baby that shows or the account's own, another phone may have deleted it and chosen
 * again since this one heard of the account. So the phone asks before it tells the server of a baby.
 */
export async function keepBabies(
  store: Store<RootState>,
  listed: readonly AddBaby[],
): Promise<boolean> {
  const getMother = () => store.getState().user.userProfile?.mother
  if (!getMother()?.username) return false
  await storeBabies(store.getState(), listed)
  // Without those that she has deleted while the list was on its way.
  const stored = await getBabiesList()
  const isMissing = (id: string | null | undefined) =>
    Boolean(id) && !stored.some(({ babyId }) => babyId === id)
  const currentId = getMother()?.currentBabyClientId
  if (!isMissing(currentId) && !isMissing(store.getState().home.selected_baby.babyId)) {
    return selectBaby(store, listed, true)
  }
  const profile = await withPatience(sendQuietly(store.dispatch, UserActions.getUserProfile()))
  const newId = getMother()?.currentBabyClientId
  // A baby that was chosen only now may be newer than the list.
  const isUnknown = newId !== currentId && isMissing(newId)
  return selectBaby(store, listed, profile?.kind === 'success' && !isUnknown)
}
