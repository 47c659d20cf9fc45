/** Outcomes of the requests about caregivers and the families that the user belongs to. */
import {
  type ApiResponse,
  type CaregiverActivationRequest,
  type CaregiverFamilyReply,
  type CaregiversReply,
  type CaregiverUpsert,
  type ImageFile,
  type ResponseBody,
} from '../serverRecords'

import { type AnswerOrNone, type ErrorAnswer, isAccepted, outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

/**
 * Most requests here have two flags and a response field. Where a response is set after an
 * unaccepted answer it becomes an empty list, even if its usual value is a string or an object, so
 * check the success flag before using it.
 */
export interface CaregiversState {
  getCareGiversSuccess?: boolean
  getCareGiversFailure?: boolean
  /**
   * The list of caregivers, or [] when the answer had another status than 200.
   */
  getCareGiversResponse?: CaregiversReply
  addCareGiverSuccess?: boolean
  addCareGiverFailure?: boolean
  /** Its `successId` is the caregiver's id. */
  addCareGiverResponse?: AnswerOrNone<ResponseBody>
  caregiverInviteCodeSuccess?: boolean
  caregiverInviteCodeFailure?: boolean
  /** The invitation code. */
  caregiverInviteCodeResponse?: string | never[]
  uploadCaregiverSuccess?: boolean
  uploadCaregiverFailure?: boolean
  /** The id of the picture that was uploaded. */
  uploadCaregiverResponse?: string | never[]
  /**
   * A first upload and a replacement have flags and responses of their own, although their actions
   * carry the same fields.
   */
  updateCaregiverSuccess?: boolean
  updateCaregiverFailure?: boolean
  /** The id of the picture that took another one's place. */
  updateCaregiverResponse?: string | never[]
  deleteCaregiverSuccess?: boolean
  deleteCaregiverFailure?: boolean
  /**
   * Unlike the other pairs, this one can come with reasons: a failed activation puts them into
   * caregiverActivationResponse.
   */
  caregiverActivationSuccess?: boolean
  caregiverActivationFailure?: boolean
  /** After a refusal the list of its reasons. */
  caregiverActivationResponse?: ResponseBody | unknown[]
  caregiverFamilyInfoSuccess?: boolean
  caregiverFamilyInfoFailure?: boolean
  /** The families that the user belongs to as a caregiver. */
  caregiverFamilyInfoResponse?: AnswerOrNone<CaregiverFamilyReply>
}

const answer = takes<{ response?: ResponseBody }>()('response')
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
/**
 * Shared by uploadCaregiver and updateCaregiver, which both send an id and an image.
 */
const picture = takes<{ id: string; imgFile: ImageFile }>()('id', 'imgFile')
/**
 * The id travels with the answer because the handlers store it as their response once the answer
 * is accepted.
 */
const pictureAnswer = takes<{ response: ResponseBody | undefined; id: string }>()('response', 'id')

/**
 * The answers have three shapes. The list comes wrapped with its HTTP status, the families come as
 * the bare reply, and the remaining ones are a ResponseBody that isAccepted can judge. The
 * handlers below test each shape in its own way.
 */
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

/**
 * The first name is the success flag and the second the failure flag, as ended relies on that
 * order.
 */
const list = outcomeFlags('getCareGiversSuccess', 'getCareGiversFailure')
const save = outcomeFlags('addCareGiverSuccess', 'addCareGiverFailure')
const invitation = outcomeFlags('caregiverInviteCodeSuccess', 'caregiverInviteCodeFailure')
const upload = outcomeFlags('uploadCaregiverSuccess', 'uploadCaregiverFailure')
const update = outcomeFlags('updateCaregiverSuccess', 'updateCaregiverFailure')
const deletion = outcomeFlags('deleteCaregiverSuccess', 'deleteCaregiverFailure')
const activation = outcomeFlags('caregiverActivationSuccess', 'caregiverActivationFailure')
const family = outcomeFlags('caregiverFamilyInfoSuccess', 'caregiverFamilyInfoFailure')

/**
 * Three ways of failing are kept apart. A success action with an unaccepted answer raises the
 * failure flag and empties the response. A failure action handled by failed alone leaves the
 * response of an earlier request in place. The activation and the families write their response on
 * failure as well.
 */
export const caregiverHandlers = handlersFor<CaregiversState>()(caregiverActions, {
  getCareGivers: list.requested,
  getCareGiversSuccess: (_state, { response }) => {
    // Only the status decides, so an answer with status 500 fails even if its data is a list. A
    // missing answer has no status and fails too.
    const isListed = response?.status === 200
    // With status 200 but no data the request still succeeds, and the list is empty. After another
    // status the old list is dropped, so no outdated caregivers remain beside the failure flag.
    return {
      ...list.ended(isListed),
      getCareGiversResponse: isListed ? (response.data ?? []) : [],
    }
  },
  getCareGiversFailure: list.failed,

  addCareGiver: save.requested,
  // The whole answer is kept, because its successId is read from there later.
  addCareGiverSuccess: (_state, { response }) => ({
    ...save.ended(isAccepted(response)),
    addCareGiverResponse: isAccepted(response) ? response : [],
  }),
  addCareGiverFailure: save.failed,

  caregiverInviteCode: invitation.requested,
  // The code is the successId of the answer. An accepted answer without one stores undefined,
  // while an unaccepted one stores [].
  caregiverInviteCodeSuccess: (_state, { response }) => ({
    ...invitation.ended(isAccepted(response)),
    caregiverInviteCodeResponse: isAccepted(response) ? response?.successId : [],
  }),
  caregiverInviteCodeFailure: invitation.failed,

  uploadCaregiver: upload.requested,
  // Stores the id that came with the action, not one from the answer. For id "p1" the response is
  // "p1" when accepted and [] otherwise.
  uploadCaregiverSuccess: (_state, { response, id }) => ({
    ...upload.ended(isAccepted(response)),
    uploadCaregiverResponse: isAccepted(response) ? id : [],
  }),
  uploadCaregiverFailure: upload.failed,

  updateCaregiver: update.requested,
  // The same steps as for the upload, but on the flags of the replacement, so the two can be told
  // apart.
  updateCaregiverSuccess: (_state, { response, id }) => ({
    ...update.ended(isAccepted(response)),
    updateCaregiverResponse: isAccepted(response) ? id : [],
  }),
  updateCaregiverFailure: update.failed,

  deleteCaregiver: deletion.requested,
  // Flags only: the list in getCareGiversResponse still holds the deleted caregiver until
  // getCareGivers is answered again.
  deleteCaregiverSuccess: (_state, { response }) => deletion.ended(isAccepted(response)),
  deleteCaregiverFailure: deletion.failed,

  caregiverActivation: activation.requested,
  // An answer that is not accepted gives an empty list here. Reasons for a refusal arrive only
  // through the failure action.
  caregiverActivationSuccess: (_state, { response }) => ({
    ...activation.ended(isAccepted(response)),
    caregiverActivationResponse: isAccepted(response) ? response : [],
  }),
  // Always leaves a list, so that a reader can go through the reasons without checking for
  // undefined.
  caregiverActivationFailure: (_state, { errorResponse }) => ({
    ...activation.failed(),
    caregiverActivationResponse: errorResponse?.errorMessages ?? [],
  }),

  caregiverFamilyInfo: family.requested,
  // There is no status or code to test, so having an answer is what counts as success.
  caregiverFamilyInfoSuccess: (_state, { response }) => ({
    ...family.ended(Boolean(response)),
    caregiverFamilyInfoResponse: response ?? [],
  }),
  // Empties the families too, so that a failed request does not leave those of an earlier one on
  // show.
  caregiverFamilyInfoFailure: () => ({ ...family.failed(), caregiverFamilyInfoResponse: [] }),
})
