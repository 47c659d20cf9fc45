/** Outcomes of the requests about the user's babies. */
import {
  type BabyBatch,
  type BabySync,
  type ImageFile,
  type ResponseBody,
} from '#/services/server/records'

import { type ErrorAnswer } from '../requests'
import { takes } from '../slice'

const answer = takes<{ response?: ResponseBody }>()('response')
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')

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
