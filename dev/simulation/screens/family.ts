import {
  changeBaby,
  createBaby,
  deleteBabyOffline,
  deleteBabyOnline,
} from '#/family/babies/babyChanges'
import { changeBabyPhoto } from '#/family/babies/babyPhoto'
import { saveProfile } from '#/family/profile/profileChanges'
import { sendRequest } from '#/services/requests'
import { type BabyUpload } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { getMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'

import { isOnline, store } from './shared'

export async function saveBaby(baby: BabyUpload, photo?: string) {
  const [stored] = await readRecords('AddBaby', { babyId: baby.babyId })
  if (stored) return changeBaby(store(), stored, baby)
  return createBaby(store(), { baby, photo: photo ? { uri: photo } : undefined })
}

export async function saveBabyPhoto(babyId: string, uri: string) {
  const photo = { uri, type: 'image/jpeg', name: 'baby.jpg', path: uri } as const
  return (await changeBabyPhoto(store(), babyId, photo)) !== 'refused'
}

export async function deleteBaby(babyId: string) {
  const [baby] = await readRecords('AddBaby', { babyId })
  return baby !== undefined && (isOnline() ? deleteBabyOnline : deleteBabyOffline)(store(), baby)
}

/** The choice stands without an answer too. */
export async function switchBaby(babyId: string) {
  const { kind } = await sendRequest(store().dispatch, UserActions.switchBaby(babyId))
  return kind !== 'refused'
}

export async function rename(name: string) {
  return (await getMotherProfile()) !== undefined && saveProfile(store(), { name })
}
