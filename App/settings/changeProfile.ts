import { profile } from '#/services/sync/couriers'
import { saveAndSend } from '#/services/sync/saveAndSend'
import { type RootStore } from '#/state/rootState'
import { type MotherProfileSchema } from '#/storage/records'
import { changeMotherProfile, getMotherProfile } from '#/storage/profile'

/**
 * Changes a setting of the profile on the server and on the phone. Resolves to whether the server has
 * accepted it; if not, nothing changes.
 */
export async function changeProfile(
  store: RootStore,
  changes: Partial<Pick<MotherProfileSchema, 'units' | 'isOptedInForEmail'>>,
): Promise<boolean> {
  const stored = await getMotherProfile()
  if (!stored?.mother) return false
  const { kind } = await saveAndSend(store, {
    id: stored.username,
    courier: profile,
    write: () => changeMotherProfile(changes),
    undone: 'unlessTaken',
  })
  return kind === 'accepted'
}
