import { type RootState } from '#/state/rootState'
import { deleteAllBabies, saveAllBabies } from '#/storage/babies'
import { bestEffort } from '#/storage/failure'
import { type AddBaby } from '#/storage/records'

/** The owner as the family's answer names her, for a baby that is listed without one. */
function ownerOf({ babyId }: AddBaby, { user }: RootState): string | undefined {
  const family = user.caregiverFamilyInfoResponse
  const babies = family && 'babies' in family ? family.babies : undefined
  return babies?.find(({ id }) => id === babyId)?.memberId
}

/** The server leaves out what a baby lacks. */
const absent = { gender: null, birthWeight: null, birthHeight: null }

/** Makes the phone's babies those that the server lists. What the user has changed since stays. */
export async function storeBabies(state: RootState, listed: readonly AddBaby[]): Promise<void> {
  const username = state.user.userProfile?.mother?.username
  // They are stored under this name.
  if (!username) return
  if (listed.length === 0) return bestEffort(deleteAllBabies())
  const babies = listed.map((baby) => ({
    ...absent,
    ...baby,
    username,
    memberId: baby.memberId || ownerOf(baby, state),
  }))
  await bestEffort(saveAllBabies(undefined, babies))
}
