import { type Action } from '@reduxjs/toolkit'

import { sendRequest } from '#/services/requests'
import { showFailureAlert } from '#/shell/failures'
import { HomeActions } from '#/state/home'
import { type RootState, type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { getBabiesList } from '#/storage/babies'
import { getMotherProfile } from '#/storage/profile'
import { type AddBaby } from '#/storage/records'

/** The user has chosen a baby: every screen shows it at once, and the server is told. */
export async function switchToBaby(store: RootStore, baby: AddBaby): Promise<void> {
  store.dispatch(HomeActions.setSelectedBaby(baby))
  const outcome = await sendRequest(store.dispatch, UserActions.switchBaby(baby.babyId))
  if (outcome.kind === 'refused') await leaveRefusedBaby(store, baby.babyId, outcome.message)
}

interface Store {
  getState(): RootState
  dispatch(action: Action): void
}

/**
 * The server has refused a switch, and the phone's profile names the former baby again. The user returns
 * to it and is told, before she enters something for the wrong one.
 */
export async function leaveRefusedBaby(
  { getState, dispatch }: Store,
  babyId: string,
  reason: string | undefined,
): Promise<void> {
  const [profile, babies] = await Promise.all([getMotherProfile(), getBabiesList()])
  const former = babies.find((baby) => baby.babyId === profile?.mother?.currentBabyClientId)
  // She may have switched again since.
  if (getState().home.selected_baby.babyId !== babyId) return
  if (former) dispatch(HomeActions.setSelectedBaby(former))
  showFailureAlert({ message: reason })
}
