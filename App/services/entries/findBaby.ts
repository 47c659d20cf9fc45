import { getBabiesList } from '#/storage/babies'
import { getMotherProfile } from '#/storage/profile'
import { type AddBaby } from '#/storage/records'

/**
 * The baby that entries are about: the one that is named, else the selected one, or what the phone has
 * stored while the store doesn't know yet.
 * The store's list won't do: every request for it empties it first.
 */
export async function findBaby(
  selected: Partial<AddBaby>,
  namedId?: string,
): Promise<Partial<AddBaby> | undefined> {
  if (namedId && namedId !== selected.babyId) {
    const named = (await getBabiesList()).find(({ babyId }) => babyId === namedId)
    if (named) return named
  }
  if (selected.babyId) return selected
  const babies = await getBabiesList()
  const profile = await getMotherProfile().catch(() => undefined)
  const current = profile?.mother?.currentBabyClientId
  return babies.find(({ babyId }) => babyId === current) ?? babies[0]
}
