import {
  changeBaby,
  createBaby,
  deleteBabyOffline,
  deleteBabyOnline,
} from '#/family/babies/babyChanges'
import { changeBabyPhoto } from '#/family/babies/babyPhoto'
import { type BabyForm, formOf, toUpload } from '#/family/babies/babyRules'
import { switchToBaby } from '#/services/babies/switchToBaby'
import { changedValues } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type BabyUpload } from '#/state/serverRecords'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'
import { updateBabyGender } from '#/stats/charts/growth/saveGender'

import { isOnline, store, succeeds } from './shared'

export const addBaby = (baby: BabyUpload, photo?: string) =>
  createBaby(store(), { baby, photo: photo ? { uri: photo } : undefined })

/** The list of babies asks each time it comes forward; a row hands its baby to the baby's page. */
export async function openBabies(): Promise<AddBaby[]> {
  if (isOnline()) await succeeds(HomeActions.getMyBabies())
  return readRecords('AddBaby', { isDeleted: false })
}

/** What the baby's page names as changed, by its fields. */
export function babyChangesOf(opened: AddBaby, entered: Partial<BabyForm>): Partial<BabyUpload> {
  const form = formOf(opened, false)
  const uploadOf = (shown: BabyForm) => toUpload(opened.babyId, shown, false)
  return changedValues(uploadOf({ ...form, ...entered }), uploadOf(form))
}

export const saveBabyPage = (opened: AddBaby, entered: Partial<BabyForm>) =>
  changeBaby(store(), opened, babyChangesOf(opened, entered))

/** The growth chart asks for it, and is about the selected baby. */
export const chooseSex = (gender: 1 | 2) =>
  updateBabyGender(store(), store().getState().home.selected_baby, gender)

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
  const [baby] = await readRecords('AddBaby', { babyId, isDeleted: false })
  if (baby) void switchToBaby(store(), baby)
}
