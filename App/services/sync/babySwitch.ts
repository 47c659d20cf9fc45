/** The baby that the user switched to, until the server knows. */
import { keyValueStore } from '#/platform/keyValueStore'
import { getStoredText } from '#/shell/storedValues'
import { saveCurrentBaby } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'

import { type ProfileReply } from '#/state/serverRecords'

const key = 'pending_baby'

export async function keepBabySwitch(babyId: string): Promise<void> {
  if ((await getStoredText(key)) === babyId) return
  await keyValueStore.setItem(key, babyId)
  await saveCurrentBaby(babyId)
}

/** Nothing to do any more, unless the user has switched again since. */
export async function forgetBabySwitch(babyId: string): Promise<void> {
  if ((await getStoredText(key)) === babyId) await keyValueStore.setItem(key, '')
}

/** Nothing for a baby that is no longer there, as after another account signed in. */
export async function getBabySwitch(): Promise<AddBaby | undefined> {
  const babyId = await getStoredText(key)
  const [baby] = babyId ? await readRecords('AddBaby', { babyId, isDeleted: false }) : []
  return baby
}

/** The server would refuse a baby that it has yet to hear of. */
export async function isUnsentBaby(babyId: string): Promise<boolean> {
  const [baby] = await readRecords('AddBaby', { babyId })
  return baby?.isSync === false
}

/** The profile as the server will have it: a download must not undo the user's choice. */
export async function withChosenBaby(profile: ProfileReply): Promise<ProfileReply> {
  const baby = await getBabySwitch().catch(() => undefined)
  if (!baby || !profile.mother) return profile
  return { ...profile, mother: { ...profile.mother, currentBabyClientId: baby.babyId } }
}
