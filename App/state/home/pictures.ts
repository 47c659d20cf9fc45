/** The pictures of care entries: their upload, and the pages of the album. */
import { type ImageFile, type ListPage, type PageMeta, type ResponseBody } from '../serverRecords'
import { type Tracking } from '#/storage/records'

import { type ErrorAnswer, hasItems, outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

import { pageRequest } from './trackings'

export interface PicturesState {
  /** The last page of the album, and its place among the pages. */
  getAllTrackingPicturesResponse?: Tracking[]
  metaDataPicture?: PageMeta
  getAllTrackingPicturesSuccess?: boolean
  getAllTrackingPicturesFailure?: boolean
  /** Entries of album pictures that the phone does not hold. */
  getTrackingByIdsResponse?: Tracking[]
  getListTrackingByIdsSuccess?: boolean
  getListTrackingByIdsFailure?: boolean
  /** The album in display order, for the picture viewer. */
  pictureList: Tracking[]
  /** `memberId`s chosen in the album's filter; none stands for all members of the baby. */
  pictureFilteredMemberList: string[]
}

/** The album of a baby that nobody has looked at yet. */
export const unopenedAlbum = {
  pictureList: [],
  pictureFilteredMemberList: [],
  getAllTrackingPicturesResponse: [],
  getTrackingByIdsResponse: [],
  metaDataPicture: undefined,
} satisfies PicturesState

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const upload = takes<{ pictureId: string; imgFile: ImageFile }>()('pictureId', 'imgFile')
const uploaded = takes<{ response: ResponseBody | undefined; pictureId: string }>()(
  'response',
  'pictureId',
)

/** The slice keeps nothing of the picture uploads: no screen waits for them. */
export const pictureActions = {
  addTrackingPic: upload,
  addTrackingPicSuccess: uploaded,
  addTrackingPicFailure: failure,

  updateTrackingPic: upload,
  updateTrackingPicSuccess: uploaded,
  updateTrackingPicFailure: failure,

  getAllTrackingPictures: pageRequest,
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

const album = outcomeFlags('getAllTrackingPicturesSuccess', 'getAllTrackingPicturesFailure')
const byIds = outcomeFlags('getListTrackingByIdsSuccess', 'getListTrackingByIdsFailure')

export const pictureHandlers = handlersFor<PicturesState>()(pictureActions, {
  getAllTrackingPictures: album.requested,
  getAllTrackingPicturesSuccess: (_state, { getAllTrackingPicturesResponse: page }) => ({
    ...album.ended(hasItems(page?.items)),
    getAllTrackingPicturesResponse: page?.items ?? [],
    metaDataPicture: page?._meta,
  }),
  getAllTrackingPicturesFailure: () => ({
    ...album.failed(),
    getAllTrackingPicturesResponse: [],
  }),

  getListTrackingByIds: () => ({ ...byIds.requested(), getTrackingByIdsResponse: [] }),
  getListTrackingByIdsSuccess: (_state, { getTrackingByIdsResponse: page }) => ({
    ...byIds.ended(hasItems(page?.items)),
    getTrackingByIdsResponse: page?.items ?? [],
  }),
  getListTrackingByIdsFailure: () => ({ ...byIds.failed(), getTrackingByIdsResponse: [] }),

  updatePictureList: (_state, { pictureList }) => ({ pictureList: pictureList ?? [] }),
  updatePictureFilteredMemberList: (_state, { memberList }) => ({
    pictureFilteredMemberList: memberList ?? [],
  }),
  updatePictureMetaData: () => ({
    getAllTrackingPicturesResponse: [],
    metaDataPicture: { currentPage: 0, pageCount: 0, perPage: 0, totalCount: 0 },
  }),
})
