/**
 * Keeps on the phone what any screen has asked the server for. The dashboard stays open under all of
 * them; so an edit screen, for example, only has to close when the server has deleted its entry.
 */
import { type Store } from '@reduxjs/toolkit'
import * as v from 'valibot'

import { keepProfile } from '#/services/profile'
import { type CaregiverFamilyReply } from '#/state/serverRecords'
import { caregivers } from '#/services/server/replies'
import { type RootState } from '#/state/rootState'
import { bestEffort, orFailure } from '#/storage/failure'
import { saveAllCaregiver, saveOwnerFamilyData, saveOwnerProfile } from '#/storage/family'
import { deleteTrackingItem } from '#/storage/trackings'

import { listenForAnswers } from './answers'

async function keepFamily(family: CaregiverFamilyReply): Promise<void> {
  const own = v.safeParse(caregivers, family.ownerFamily)
  // All are queued at once, so the download that follows reads the whole family.
  const writes = [
    saveOwnerProfile(family.caregiverOwners),
    saveOwnerFamilyData(family.caregiverFamilyMembers ?? []),
    saveAllCaregiver(undefined, own.success ? own.output : []),
  ]
  await Promise.all(writes.map(bestEffort))
}

/** Returns the function that ends it. */
export function keepAnswers(store: Store<RootState>): () => void {
  const { on, end } = listenForAnswers(store)
  on(
    ({ user }) => user.userProfileSuccess && user.userProfile,
    () => void bestEffort(orFailure(() => keepProfile(store.getState()))),
  )
  on(
    ({ user }) => user.caregiverFamilyInfoSuccess && user.caregiverFamilyInfoResponse,
    (family) => void keepFamily(family),
  )
  on(
    ({ user }) => user.getCareGiversSuccess && user.getCareGiversResponse,
    (list) => void bestEffort(saveAllCaregiver(undefined, list)),
  )
  on(
    ({ home }) => home.deleteTrackingSuccess && home.deleteTrackingId,
    (id) => void bestEffort(deleteTrackingItem(id)),
  )
  return end
}
