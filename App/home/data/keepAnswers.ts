/**
 * Keeps on the phone what any screen has asked the server for. The dashboard stays open under all of
 * them; so an edit screen, for example, only has to close when the server has deleted its entry.
 */
import { type Store } from '@reduxjs/toolkit'
import * as v from 'valibot'

import { type CaregiverFamilyReply } from '#/services/server/records'
import { caregivers } from '#/services/server/replies'
import { type RootState } from '#/state/rootState'
import { saveAllCaregiver, saveOwnerFamilyData, saveOwnerProfile } from '#/storage/family'
import {
  createAllTrackedItems,
  deleteMultipleTrackingItem,
  deleteTrackingItem,
} from '#/storage/trackings'

import { onAnswer } from './onAnswer'
import { keepProfile } from './profile'

async function keepFamily(family: CaregiverFamilyReply): Promise<void> {
  await saveOwnerProfile(family.caregiverOwners)
  await saveOwnerFamilyData(family.caregiverFamilyMembers ?? [])
  const own = v.safeParse(caregivers, family.ownerFamily)
  if (own.success) await saveAllCaregiver(undefined, own.output)
}

/** Returns the function that ends it. */
export function keepAnswers(store: Store<RootState>): () => void {
  const endings = [
    onAnswer(
      store,
      ({ user }) => user.userProfileSuccess && user.userProfile,
      () => void keepProfile(store.getState()).catch(console.warn),
    ),
    onAnswer(
      store,
      ({ user }) => user.caregiverFamilyInfoSuccess && user.caregiverFamilyInfoResponse,
      (family) => void keepFamily(family),
    ),
    onAnswer(
      store,
      ({ user }) => user.getCareGiversSuccess && user.getCareGiversResponse,
      (list) => void saveAllCaregiver(undefined, list),
    ),
    onAnswer(
      store,
      ({ home }) => home.getTrackingApiSuccess && home.getTrackingResponse,
      (entries) => void createAllTrackedItems(entries),
    ),
    onAnswer(
      store,
      ({ home }) => home.getMotherTrackingApiSuccess && home.getMotherTrackingResponse,
      (entries) => void createAllTrackedItems(entries),
    ),
    onAnswer(
      store,
      ({ home }) => home.getDeletedTrackingApiSuccess && home.getDeletedTrackingApiResponse,
      (entries) => void deleteMultipleTrackingItem(entries),
    ),
    onAnswer(
      store,
      ({ home }) => home.deleteTrackingSuccess && home.deleteTrackingId,
      (id) => void deleteTrackingItem(id),
    ),
  ]
  return () => endings.forEach((end) => end())
}
