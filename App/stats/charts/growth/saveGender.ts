import { reloadBabies, saveBabyChange } from '#/services/babies/saveBaby'
import { type RootStore } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

/** 1 boy, 2 girl. Resolves to whether it is saved: on the server, or on the phone for the outbox. */
export async function updateBabyGender(
  store: RootStore,
  baby: Partial<AddBaby>,
  gender: 1 | 2,
): Promise<boolean> {
  const { babyId, birthday, name, birthWeight, birthHeight } = baby
  if (!babyId || !birthday) return false
  const changed = {
    babyId,
    birthday,
    gender,
    name: name ?? '',
    birthWeight: birthWeight ?? undefined,
    birthHeight: birthHeight ?? undefined,
  }
  const outcome = await saveBabyChange(store, baby, changed)
  if (outcome === 'success') await reloadBabies(store)
  return outcome !== 'failed'
}
