/** Outcomes of the requests about the user's babies. */
import { type BabyBatch, type BabySync, type ImageFile, type ResponseBody } from '../serverRecords'

import { type ErrorAnswer, firstSuccessId, isAccepted, isRefused, outcomeFlags } from '../requests'
import { handlersFor, takes } from '../slice'

import { type AccountState } from './account'
import { errorText } from './errorText'

/**
 * Each pair of flags belongs to one kind of request. The ids beside them outlive a failure in some
 * cases, so read an id together with its success flag.
 */
export interface BabyRequestsState {
  isBabyNameAdd?: boolean
  isBabyNameAddError?: boolean
  /** The baby that the server took last. */
  babyId?: string
  isPicUploaded?: boolean
  isPicUploadedError?: boolean
  /**
   * Changes only when an upload succeeds; a failed one leaves the id of the picture before it.
   */
  picUploadedBabyId?: string
  syncBabySuccess?: boolean
  syncBabyFailure?: boolean
  deleteBabySuccess?: boolean
  deleteBabyFailure?: boolean
  /**
   * The last baby whose deletion was confirmed. A later deletion that fails does not clear it.
   */
  deletedBabyId?: string
  deleteBabyImageSuccess?: boolean
  deleteBabyImageFailure?: boolean
  switchBabySuccess?: boolean
  switchBabyFailure?: boolean
  /** The baby that the last switch made current, "" after a failed one. */
  selectedBabyClientId?: string
}

const answer = takes<{ response?: ResponseBody }>()('response')
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')

/**
 * The success actions for the picture upload and the switch carry the baby's id next to the
 * answer, because their handlers store that id and do not read it from the answer.
 */
export const babyActions = {
  addBabyName: takes<{ babies: { babies: BabyBatch } }>()('babies'),
  addBabyNameSuccess: answer,
  addBabyNameFailure: failure,

  uploadBabyPic: takes<{ babyId: string; imgFile: ImageFile }>()('babyId', 'imgFile'),
  uploadBabyPicSuccess: takes<{ response: ResponseBody | undefined; babyId: string }>()(
    'response',
    'babyId',
  ),
  uploadBabyPicFailure: failure,

  syncBabyName: takes<{ syncBabies: BabySync }>()('syncBabies'),
  syncBabyNameSuccess: answer,
  syncBabyNameFailure: failure,

  deleteBaby: takes<{ babyId: string }>()('babyId'),
  deleteBabySuccess: answer,
  deleteBabyFailure: failure,

  deleteBabyImage: takes<{ babyId: string }>()('babyId'),
  deleteBabyImageSuccess: answer,
  deleteBabyImageFailure: failure,

  switchBaby: takes<{ babyClientId: string }>()('babyClientId'),
  switchBabySuccess: takes<{ sBabyResponse: ResponseBody | undefined; babyClientId: string }>()(
    'sBabyResponse',
    'babyClientId',
  ),
  switchBabyFailure: failure,
}

/**
 * Six separate pairs, so that a sync, for example, does not disturb the outcome of a save that a
 * screen is waiting for.
 */
const save = outcomeFlags('isBabyNameAdd', 'isBabyNameAddError')
const picture = outcomeFlags('isPicUploaded', 'isPicUploadedError')
const sync = outcomeFlags('syncBabySuccess', 'syncBabyFailure')
const deletion = outcomeFlags('deleteBabySuccess', 'deleteBabyFailure')
const pictureDeletion = outcomeFlags('deleteBabyImageSuccess', 'deleteBabyImageFailure')
const switching = outcomeFlags('switchBabySuccess', 'switchBabyFailure')

/** The handlers report a missing answer with the number 10. */
const babyErrorText = (error?: ErrorAnswer) => errorText(error, ['10', 10])

/**
 * Besides their own fields these handlers write message and read and write userProfile, both of
 * which belong to the account part of the same slice.
 */
export const babyHandlers = handlersFor<
  BabyRequestsState & Pick<AccountState, 'message' | 'userProfile'>
>()(babyActions, {
  addBabyName: save.requested,
  // An answer without a first success id counts as a failure, although it arrived. After
  // successIds ["a"] and then [], the flags report a failure and babyId is still "a".
  addBabyNameSuccess: (state, { response }) => {
    const id = firstSuccessId(response)
    return { ...save.ended(id !== undefined), babyId: id ?? state.babyId }
  },
  // Here the code may be "10" or the number 10: { code: 10, label: "no" } gives the message "no",
  // where the account's handlers would give "something".
  addBabyNameFailure: (_state, { errorResponse }) => ({
    ...save.failed(),
    message: babyErrorText(errorResponse),
  }),

  uploadBabyPic: picture.requested,
  uploadBabyPicSuccess: (_state, { babyId }) => ({
    ...picture.succeeded(),
    picUploadedBabyId: babyId,
  }),
  uploadBabyPicFailure: (_state, { errorResponse }) => ({
    ...picture.failed(),
    message: babyErrorText(errorResponse),
  }),

  syncBabyName: sync.requested,
  // Judged like a save, by the first success id, but the id itself is not kept.
  syncBabyNameSuccess: (_state, { response }) => sync.ended(firstSuccessId(response) !== undefined),
  syncBabyNameFailure: (_state, { errorResponse }) => ({
    ...sync.failed(),
    message: babyErrorText(errorResponse),
  }),

  deleteBaby: deletion.requested,
  // Two conditions must hold: the answer is accepted and it names an id. If either is missing, the
  // deletion counts as failed and deletedBabyId keeps its earlier value.
  deleteBabySuccess: (state, { response }) => {
    const id = isAccepted(response) ? firstSuccessId(response) : undefined
    return { ...deletion.ended(id !== undefined), deletedBabyId: id ?? state.deletedBabyId }
  },
  deleteBabyFailure: deletion.failed,

  deleteBabyImage: pictureDeletion.requested,
  // Acceptance is enough here, since no id is stored.
  deleteBabyImageSuccess: (_state, { response }) => pictureDeletion.ended(isAccepted(response)),
  deleteBabyImageFailure: pictureDeletion.failed,

  switchBaby: switching.requested,
  switchBabySuccess: ({ userProfile }, { sBabyResponse, babyClientId }) => {
    // A missing answer and a refused one both fail. An answer without a code, such as {}, is not a
    // refusal and lets the switch succeed.
    if (!sBabyResponse || isRefused(sBabyResponse)) {
      return { ...switching.failed(), selectedBabyClientId: '' }
    }
    // The profile and its mother are copied, not changed in place, so that whoever compares
    // references notices the new current baby. A profile without a mother stays the same object,
    // as there is nowhere to put the id.
    return {
      ...switching.succeeded(),
      selectedBabyClientId: babyClientId,
      userProfile: userProfile?.mother
        ? { ...userProfile, mother: { ...userProfile.mother, currentBabyClientId: babyClientId } }
        : userProfile,
    }
  },
  switchBabyFailure: switching.failed,
})
