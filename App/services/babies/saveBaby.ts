/** Brings a baby's details to the server and to the phone's records. */
import { sendRequest } from '#/services/requests'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { type BabyUpload } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { updateBaby } from '#/storage/babies'
import { orFailure } from '#/storage/failure'
import { type AddBaby } from '#/storage/records'
import { saveAccepted } from '#/storage/writes'

import { keepBabies } from './keepBabies'

export async function uploadBaby({ dispatch }: RootStore, baby: BabyUpload) {
  const { kind } = await sendRequest(
    dispatch,
    UserActions.addBabyName({ babies: { babies: [baby] } }),
  )
  return kind
}

export async function reloadBabies(store: RootStore): Promise<boolean> {
  const outcome = await sendRequest(store.dispatch, HomeActions.getMyBabies())
  if (outcome.kind === 'success') await keepBabies(store, outcome.answer.babies)
  // It is no failure if a newer request has taken over: the dashboard stores that one's answer.
  return outcome.kind === 'success' || !store.getState().home.babiesFailure
}

/**
 * "success": the server has the change. "offline" and "unanswered": it waits in the outbox. "failed":
 * the server refused it or the phone could not store it.
 */
export async function saveBabyChange(
  store: RootStore,
  before: Partial<Pick<AddBaby, 'username' | 'memberId'>>,
  baby: BabyUpload,
): Promise<'success' | 'offline' | 'unanswered' | 'failed'> {
  const { app, user } = store.getState()
  const row = { ...baby, username: user.userProfile?.mother?.username ?? before.username }
  const outcome = app.isInternetAvailable
    ? await uploadBaby(store, { ...baby, memberId: before.memberId ?? undefined })
    : 'offline'
  if (outcome === 'refused') return 'failed'
  const failure = await (outcome === 'success'
    ? orFailure(() => saveAccepted('AddBaby', [row]))
    : updateBaby(undefined, row))
  if (failure) return 'failed'
  const selected = store.getState().home.selected_baby
  if (selected.babyId === baby.babyId) {
    store.dispatch(HomeActions.setSelectedBaby({ ...selected, ...baby }))
  }
  return outcome
}
