/** Brings a baby's details to the server and to the phone's records. */
import { sendRequest } from '#/services/requests'
import { babies } from '#/services/sync/couriers'
import { saveAndSend, type Sending } from '#/services/sync/saveAndSend'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { type BabyUpload } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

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

/** Saves what the user has changed of a baby: on the phone, and on the server with what others have changed. */
export async function saveBabyChange(
  store: RootStore,
  babyId: string,
  changes: Partial<Omit<BabyUpload, 'babyId'>>,
): Promise<Sending> {
  const sending = await saveAndSend(store, {
    id: babyId,
    courier: babies,
    write: () => saveLocal('AddBaby', [{ babyId, ...changes }]),
  })
  const [stored] = await readRecords('AddBaby', { babyId })
  const { selected_baby: selected } = store.getState().home
  if (stored && selected.babyId === babyId) {
    store.dispatch(HomeActions.setSelectedBaby({ ...selected, ...stored }))
  }
  return sending
}
