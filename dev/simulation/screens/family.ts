import { sendRequest } from '#/services/requests'
import { type BabyUpload } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { addBaby, deleteBabyFromDb, updateBaby } from '#/storage/babies'
import { getMotherProfile, saveMotherProfile } from '#/storage/profile'
import { saveAccepted } from '#/storage/writes'

import { isOnline, owner, store, succeeds } from './shared'

export async function saveBaby(
  baby: Pick<BabyUpload, 'babyId' | 'birthday' | 'name'>,
  photo?: string,
) {
  const row = { ...baby, username: owner().userId }
  if (!isOnline()) return !(await addBaby({ ...row, ...(photo && { image: { uri: photo } }) }))
  if (!(await succeeds(UserActions.addBabyName({ babies: { babies: [baby] } })))) return false
  if (photo) await succeeds(UserActions.uploadBabyPic(baby.babyId, { uri: photo }))
  await saveAccepted('AddBaby', [row])
  return true
}

export async function deleteBaby(babyId: string) {
  if (!isOnline()) return !(await updateBaby(null, { babyId, isDeleted: true }))
  return (await succeeds(UserActions.deleteBaby(babyId))) && !(await deleteBabyFromDb(babyId))
}

/** The choice stands without an answer too. */
export async function switchBaby(babyId: string) {
  const { kind } = await sendRequest(store().dispatch, UserActions.switchBaby(babyId))
  return kind !== 'refused'
}

export async function rename(name: string) {
  const profile = await getMotherProfile()
  const notifications = profile?.client?.notifications
  if (!profile?.mother || !notifications) return false
  const row = { username: profile.username, mother: { ...profile.mother, name } }
  if (!isOnline()) return !(await saveMotherProfile(null, row))
  const mother = { name, analyticsOptout: profile.mother.analyticsOptout }
  if (!(await succeeds(UserActions.addProfile({ client: { notifications }, mother })))) return false
  await saveAccepted('UserMotherProfile', [row])
  return true
}
