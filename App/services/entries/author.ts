/** In whose name an entry is stored. */
import { getStoredUserName } from '#/shell/storedValues'
import { type RootState } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

/** The stored name stands in while the profile has not been loaded. "" if there is neither. */
export async function userNameOf({ user }: RootState): Promise<string> {
  return user.userProfile?.mother?.username || getStoredUserName()
}

export const memberIdOf = ({ user }: RootState) => user.userProfile?.mother?.memberId ?? undefined

/** Who makes an entry for this baby, as the analytics name her: its owner or someone else. */
export function trackedByOf(baby: Partial<AddBaby> | undefined, memberId: string | undefined) {
  return (baby?.memberId ?? memberId) === memberId ? 'mom' : 'caregiver'
}
