import { reloadBabies, saveBabyChange } from '#/services/babies/saveBaby'
import { type RootStore } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

/** 1 boy, 2 girl. Resolves to whether it is saved: on the server, or on the phone for the outbox. */
export async function updateBabyGender(
  store: RootStore,
  { babyId }: Partial<AddBaby>,
  gender: 1 | 2,
): Promise<boolean> {
  if (!babyId) return false
  const { kind } = await saveBabyChange(store, babyId, { gender })
  if (kind === 'accepted') await reloadBabies(store)
  return kind !== 'refused' && kind !== 'gone'
}
