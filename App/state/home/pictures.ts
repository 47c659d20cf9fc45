/** The pictures of care entries: their upload, and the pages of the album. */
import { type ImageFile, type ListPage, type ResponseBody } from '#/services/server/records'
import { type Tracking } from '#/storage/records'

import { type ErrorAnswer } from '../requests'
import { noArguments, takes } from '../slice'

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const upload = takes<{ pictureId: string; imgFile: ImageFile }>()('pictureId', 'imgFile')
const uploaded = takes<{ response: ResponseBody | undefined; pictureId: string }>()(
  'response',
  'pictureId',
)

export const pictureActions = {
  addTrackingPic: upload,
  addTrackingPicSuccess: uploaded,
  addTrackingPicFailure: failure,

  updateTrackingPic: upload,
  updateTrackingPicSuccess: uploaded,
  updateTrackingPicFailure: failure,

  getAllTrackingPictures: takes<{
    startDate: string
    endDate: string
    babyId: string
    page: number
    perPage: number
    memberId?: string
  }>()('startDate', 'endDate', 'babyId', 'page', 'perPage', 'memberId'),
  getAllTrackingPicturesSuccess: takes<{ getAllTrackingPicturesResponse?: ListPage<Tracking> }>()(
    'getAllTrackingPicturesResponse',
  ),
  getAllTrackingPicturesFailure: failure,

  getListTrackingByIds: takes<{ trackingIds: string[] }>()('trackingIds'),
  getListTrackingByIdsSuccess: takes<{ getTrackingByIdsResponse?: ListPage<Tracking> }>()(
    'getTrackingByIdsResponse',
  ),
  getListTrackingByIdsFailure: failure,

  updatePictureList: takes<{ pictureList?: Tracking[] }>()('pictureList'),
  updatePictureFilteredMemberList: takes<{ memberList?: string[] }>()('memberList'),
  updatePictureMetaData: noArguments,
}
