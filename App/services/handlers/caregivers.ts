/** The caregivers of the user's own family, and the families that she joined as one. */
import * as v from 'valibot'

import { isAccepted } from '#/state/requests'
import { type CaregiverFamilyReply } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { bestEffort } from '#/storage/failure'
import { saveAllCaregiver, saveOwnerFamilyData, saveOwnerProfile } from '#/storage/family'
import { markMoment, type Moment } from '#/storage/underway'

import { endpoints } from '../server/endpoints'
import { caregivers } from '../server/replies'
import { forgetPicture } from '../sync/pictures'

import { type HandlerTable, itself, nothing, request } from './handler'

async function keepFamily(family: CaregiverFamilyReply, askedAt: Moment): Promise<void> {
  const own = v.safeParse(caregivers, family.ownerFamily)
  const writes = [
    saveOwnerProfile(family.caregiverOwners),
    saveOwnerFamilyData(family.caregiverFamilyMembers ?? []),
    saveAllCaregiver(undefined, own.success ? own.output : [], askedAt),
  ]
  await Promise.all(writes.map(bestEffort))
}

export const caregiverHandlers = {
  GET_CARE_GIVERS: request(endpoints.getCareGivers, nothing, {
    receive() {
      const askedAt = markMoment()
      return (list) => saveAllCaregiver(undefined, list, askedAt)
    },
    success: (_caregivers, _action, reply) => UserActions.getCareGiversSuccess(reply),
    failure: () => UserActions.getCareGiversFailure(),
  }),

  ADD_CARE_GIVER: request(endpoints.addCareGiver, ({ data }) => data, {
    accepts: isAccepted,
    success: (reply) => UserActions.addCareGiverSuccess(reply),
    failure: () => UserActions.addCareGiverFailure(),
  }),

  CAREGIVER_INVITE_CODE: request(endpoints.caregiverInviteCode, ({ data }) => data, {
    accepts: isAccepted,
    success: (reply, { data }) => UserActions.caregiverInviteCodeSuccess(reply, data),
    failure: () => UserActions.caregiverInviteCodeFailure(),
  }),

  UPLOAD_CAREGIVER: request(endpoints.uploadCaregiverPic, itself, {
    accepts: isAccepted,
    keep: ({ id, imgFile }) => forgetPicture('caregiver', id, imgFile),
    success: (reply, { id }) => UserActions.uploadCaregiverSuccess(reply, id),
    failure: (said) => UserActions.uploadCaregiverFailure(said),
  }),

  UPDATE_CAREGIVER: request(endpoints.updateCaregiverPic, itself, {
    accepts: isAccepted,
    success: (reply, { id }) => UserActions.updateCaregiverSuccess(reply, id),
    failure: (said) => UserActions.updateCaregiverFailure(said),
  }),

  DELETE_CAREGIVER: request(endpoints.deleteCaregiver, ({ caregiverId }) => caregiverId, {
    accepts: isAccepted,
    success: (reply) => UserActions.deleteCaregiverSuccess(reply),
    failure: () => UserActions.deleteCaregiverFailure(),
  }),

  CAREGIVER_ACTIVATION: request(
    endpoints.careGiverActivation,
    ({ data: { name, code } }) => ({ name, code }),
    {
      accepts: isAccepted,
      success: (reply) => UserActions.caregiverActivationSuccess(reply),
      failure: (said) => UserActions.caregiverActivationFailure(said),
    },
  ),

  CAREGIVER_FAMILY_INFO: request(endpoints.caregiverFamilyInfo, nothing, {
    receive() {
      const askedAt = markMoment()
      return (family) => keepFamily(family, askedAt)
    },
    success: (family) => UserActions.caregiverFamilyInfoSuccess(family),
    failure: (said) => UserActions.caregiverFamilyInfoFailure(said),
  }),
} satisfies HandlerTable
