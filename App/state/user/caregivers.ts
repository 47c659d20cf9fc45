/** Outcomes of the requests about caregivers and the families that the user belongs to. */
import {
  type ApiResponse,
  type CaregiverActivationRequest,
  type CaregiverFamilyReply,
  type CaregiversReply,
  type CaregiverUpsert,
  type ImageFile,
  type ResponseBody,
} from '#/services/server/records'

import { type ErrorAnswer } from '../requests'
import { noArguments, takes } from '../slice'

const answer = takes<{ response?: ResponseBody }>()('response')
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const picture = takes<{ id: string; imgFile: ImageFile }>()('id', 'imgFile')
const pictureAnswer = takes<{ response: ResponseBody | undefined; id: string }>()('response', 'id')

export const caregiverActions = {
  getCareGivers: noArguments,
  getCareGiversSuccess: takes<{ response?: ApiResponse<CaregiversReply> }>()('response'),
  getCareGiversFailure: failure,

  addCareGiver: takes<{ data: CaregiverUpsert }>()('data'),
  addCareGiverSuccess: answer,
  addCareGiverFailure: failure,

  caregiverInviteCode: takes<{ data: string }>()('data'),
  caregiverInviteCodeSuccess: takes<{ response: ResponseBody | undefined; caregiverId: string }>()(
    'response',
    'caregiverId',
  ),
  caregiverInviteCodeFailure: failure,

  uploadCaregiver: picture,
  uploadCaregiverSuccess: pictureAnswer,
  uploadCaregiverFailure: failure,

  updateCaregiver: picture,
  updateCaregiverSuccess: pictureAnswer,
  updateCaregiverFailure: failure,

  deleteCaregiver: takes<{ caregiverId: string }>()('caregiverId'),
  deleteCaregiverSuccess: answer,
  deleteCaregiverFailure: failure,

  caregiverActivation: takes<{ data: CaregiverActivationRequest }>()('data'),
  caregiverActivationSuccess: answer,
  caregiverActivationFailure: failure,

  caregiverFamilyInfo: noArguments,
  caregiverFamilyInfoSuccess: takes<{ response?: CaregiverFamilyReply }>()('response'),
  caregiverFamilyInfoFailure: failure,
}
