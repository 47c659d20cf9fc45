import { type Store } from '@reduxjs/toolkit'

import { sendRequest } from '#/services/requests'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { updateBaby } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

/** 1 boy, 2 girl. Resolves to whether it is saved: on the server, or without a network on the phone. */
export async function updateBabyGender(
  { getState, dispatch }: Store<RootState>,
  baby: Partial<AddBaby>,
  gender: 1 | 2,
): Promise<boolean> {
  const { babyId, birthday } = baby
  if (!babyId || !birthday) return false
  const { app, user } = getState()

  // The outbox has yet to send an unsent baby, and would undo the change with its older copy.
  if (!app.isInternetAvailable || baby.isSync === false) {
    const username = baby.username || user.userProfile?.mother?.username
    const failure = await updateBaby(undefined, {
      ...recordOf(baby),
      babyId,
      birthday,
      gender,
      username,
    })
    if (failure) return false
  } else {
    const babies = [{ ...recordOf(baby), babyId, birthday, gender }]
    const outcome = await sendRequest(dispatch, UserActions.addBabyName({ babies: { babies } }))
    if (outcome.kind !== 'success') return false
    await sendRequest(dispatch, HomeActions.getMyBabies())
  }

  const selected = getState().home.selected_baby
  if (selected.babyId === babyId) dispatch(HomeActions.setSelectedBaby({ ...selected, gender }))
  return true
}

function recordOf({ name, memberId, birthWeight, birthHeight }: Partial<AddBaby>) {
  return {
    name: name ?? '',
    memberId: memberId ?? undefined,
    birthWeight: birthWeight ?? undefined,
    birthHeight: birthHeight ?? undefined,
  }
}
