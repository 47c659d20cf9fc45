/** The baby that the user switched to, until the server knows. */
import { keyValueStore } from '#/platform/keyValueStore'
import { getStoredText } from '#/shell/storedValues'
import { bestEffort, orElse } from '#/storage/failure'
import { getMotherProfile, saveCurrentBaby } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'
import { noteChange, profileId } from '#/storage/underway'

import { type ProfileReply } from '#/state/serverRecords'

const key = 'pending_baby'

/** The profile's baby before the switches that the server doesn't know yet. */
const keyOfConfirmed = 'confirmed_baby'

let underWay: { babyId: string } | undefined

/** The switch counts from this moment, before it is stored, until the returned function is called. */
export function beginBabySwitch(babyId: string): () => void {
  const own = (underWay = { babyId })
  return () => {
    if (underWay === own) underWay = undefined
  }
}

/** The baby of a switch that the server has yet to confirm. The profile may still name the one before. */
export async function getUnconfirmedBabyId(): Promise<string | undefined> {
  const stored = await getStoredText(key)
  return underWay?.babyId ?? (stored || undefined)
}

/** Whom the account's other phones show, also while this one shows another baby. */
export async function getBabyOfOthers(): Promise<string | null | undefined> {
  if (await getStoredText(key)) return getStoredText(keyOfConfirmed)
  const profile = await orElse(undefined, getMotherProfile)
  return profile?.mother?.currentBabyClientId
}

/** Stores the choice. Resolves to the function that undoes it, for when the server refuses. */
export async function keepBabySwitch(babyId: string): Promise<() => Promise<void>> {
  const waiting = (await getStoredText(key)) ?? ''
  if (!waiting) {
    const profile = await orElse(undefined, getMotherProfile)
    await keyValueStore.setItem(keyOfConfirmed, profile?.mother?.currentBabyClientId ?? '')
  }
  if (waiting !== babyId) {
    await keyValueStore.setItem(key, babyId)
    await bestEffort(saveCurrentBaby(babyId))
  }
  return async () => {
    // The user has switched again since.
    if ((await getStoredText(key)) !== babyId) return
    const earlier = waiting === babyId ? '' : waiting
    await keyValueStore.setItem(key, earlier)
    await bestEffort(saveCurrentBaby(earlier || (await getStoredText(keyOfConfirmed)) || null))
  }
}

/** The server has taken the switch. A later one of the user still waits. */
export async function confirmBabySwitch(babyId: string): Promise<void> {
  // A profile that is on its way may still name the baby before.
  noteChange(profileId)
  await keyValueStore.setItem(keyOfConfirmed, babyId)
  await forgetBabySwitch(babyId)
}

/** Nothing to send any more, unless the user has switched again since. */
async function forgetBabySwitch(babyId: string): Promise<void> {
  if ((await getStoredText(key)) === babyId) await keyValueStore.setItem(key, '')
}

/** The account leaves the phone. */
export function dropBabySwitch(): Promise<void> {
  return keyValueStore.multiRemove([key, keyOfConfirmed])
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
