/** Every endpoint that the app calls: method, address, what is sent and what comes back. */
import { Constants } from '#/shell/constants'
import {
  type AccountDeletionRequest,
  type AddressCheckRequest,
  type ArticleId,
  type BabyBatch,
  type CaregiverActivationRequest,
  type CaregiverUpsert,
  type ExportRequest,
  type FeedbackRequest,
  type HashBatch,
  type MarketSelection,
  type MilkInventoryBatch,
  type OptInRequest,
  type ProfileReply,
  type ProfileUpdate,
  type PumpBatch,
  type PumpQuestionAnswer,
  type SignUpRequest,
  type TrackingIdsRequest,
} from '#/state/serverRecords'
import { babyPictureId, babySwitchId, profileId } from '#/storage/underway'

import { belowBase, configured, followedBy, path, segment, template, withQuery } from '../addresses'
import * as replies from '../replies'
import { get, idsOf, picture, post, postEntries, postForAnyReply, remove } from './forms'
import {
  type Answers,
  type ArticleInLocale,
  type InLocale,
  type ListInLocale,
  articlePiece,
  filtered,
  inLocale,
  listed,
  nothing,
  ofId,
  passwordChange,
} from './parameters'

export { type Endpoint } from './forms'
export { type EntryFilter } from './parameters'

/**
 * Rows are built by the helpers in `./forms`, which supply the method, the address, the reply
 * schema and, for a post, the body. Where a row spreads a helper's result, the members written
 * after the spread win: `validateAddressApi` keeps the POST and the body of `post` but swaps the
 * acknowledgement for `replies.addressCheck`. Putting the spread last would undo such a change.
 * `getConfig` builds its address from a constant alone, because its reply brings the members, such
 * as `casUrl` and `hybrisLoginUrl`, that the sign-out and ticket rows name through `configured`.
 */
export const endpoints = {
  // Configuration and session
  getConfig: get(() => `${Constants.BASE_URL}config/v4`, replies.serverConfig),
  signOut: get(configured('aadb2cLogout'), replies.anything),

  // Account, profile and settings
  getUserAvailable: get(template('userAvailable', ofId), replies.acknowledgement),
  getSignUp: post<SignUpRequest>(belowBase('signup')),
  getMyProfile: {
    ...get(template('profile'), replies.profile),
    // Reads the checked body, not the request. `mother` is optional in `replies.profile`, so a
    // body of just `{ code: '00' }` passes and gives undefined here instead of throwing. The
    // schema doesn't check `username` either, since `mother` passes as it came when it is a
    // record, so a reader of the owner has to cope with a missing name.
    owner: ({ mother }: ProfileReply) => mother?.username,
  },
  addProfile: { ...post<ProfileUpdate>(template('profile')), uploads: () => [profileId] },
  addMarket: post<MarketSelection>(template('market')),
  deleteAccount: remove(template('profileDelete'), (request: AccountDeletionRequest) => request),
  optedApi: postForAnyReply<OptInRequest>(template('optIn')),
  getOptedApi: get(template('optIn'), replies.optIn),
  pumpQuestion: postForAnyReply<PumpQuestionAnswer>(template('pumpQuestion')),
  validateAddressApi: {
    ...post<AddressCheckRequest>(() => Constants.VALIDATE_ADDRESS_URL),
    reply: replies.addressCheck,
  },
  sendFeedback: postForAnyReply<FeedbackRequest>(template('feedback')),
  getNotificationsApi: get(
    followedBy(template('notifications'), ({ locale }: InLocale) => `/${segment(locale)}`),
    replies.releaseNotes,
  ),

  // Babies
  getMyBabies: get(template('babies'), replies.babies),
  addBabyName: {
    ...post<BabyBatch>(template('babies')),
    // Babies are known by `babyId`, so `idsOf`, which reads `id`, doesn't fit here. A batch with
    // the babies "mia" and "tom" gives `['mia', 'tom']`, in the order of the batch, and an empty
    // batch gives an empty list. The ids come from the arguments, so they are known before the
    // server has replied.
    uploads: ({ babies }: BabyBatch) => babies.map(({ babyId }) => babyId),
  },
  deleteBaby: remove(followedBy(template('babies'), (id: string) => `/babyId/${segment(id)}`)),
  uploadBabyPic: {
    ...picture('POST', 'babyPicture'),
    // The `id` of this upload is the baby's own, the same that `addBabyName` reports for the
    // baby's record. It goes through `babyPictureId` so that what is reported stands for the
    // picture and not for the record. `picture` itself sets no `uploads`, which is why the member
    // is added after the spread.
    uploads: ({ id }: { id: string }) => [babyPictureId(id)],
  },
  getBabyImage: get(template('babyPicture', ofId), replies.picture),
  deleteBabyImage: remove(template('babyPicture', ofId)),
  switchBabyClientId: {
    ...postForAnyReply(template('currentBaby', ofId), nothing),
    // The id is fixed, whichever baby is chosen: switching to "mia" and then to "tom" reports
    // `babySwitchId` both times, as there is one current baby and not one per record. The chosen
    // id travels in the address alone. `nothing` has to be passed for that: without it,
    // `postForAnyReply` would hand undefined to `post`, whose default would then send the id as
    // the body as well.
    uploads: () => [babySwitchId],
  },
  getTimeSlices: get(template('timeSlices'), replies.timeSlices),

  // Entries
  trackingApi: postEntries(template('tracking')),
  preparePumpingApi: { ...post<HashBatch>(template('pumpSessionPrepare')), reply: replies.hashes },
  savePumpingApi: postEntries(template('pumpSessionCreate')),
  motherTrackingApi: postEntries(template('motherTracking')),
  getTrackingData: get(withQuery(template('tracking'), filtered), replies.trackingPage),
  getMotherTrackingData: get(withQuery(template('motherTracking'), filtered), replies.trackingPage),
  getDeletedTrackingsData: get(
    withQuery(template('deletedTrackings'), filtered),
    replies.deletedTrackingPage,
  ),
  getListTrackingByIds: {
    ...post<TrackingIdsRequest>(template('trackingByIds')),
    reply: replies.trackingPage,
  },
  deleteTrackingApi: remove(
    template('deleteTracking', (entry: { trackingId: string; babyId: string }) => [
      segment(entry.trackingId),
      segment(entry.babyId),
    ]),
  ),
  deleteMotherTrackingApi: remove(template('deleteMotherTracking', ofId)),
  exportTrackingApi: post<ExportRequest>(template('customerTrackingStats')),
  addTrackingPic: picture('POST', 'trackingPicture'),
  updateTrackingPic: picture('PUT', 'trackingPicture'),
  getTrackingPictures: get(withQuery(template('trackingPictures'), filtered), replies.trackingPage),

  // Content and questionnaires
  getArticles: get(
    withQuery(template('article', articlePiece), (list: ArticleInLocale & ListInLocale) =>
      listed(list),
    ),
    replies.articlePage,
  ),
  getArticleDetail: get(template('article', articlePiece), replies.articleDetail),
  markFavoriteArticle: post(template('article', articlePiece), nothing),
  getFavouriteArticles: get(
    withQuery(template('favouriteArticles', inLocale), listed),
    replies.articlePage,
  ),
  problemSolver: get(
    withQuery(template('problemSolverFull', inLocale), listed),
    replies.articlePage,
  ),
  badSessionArticles: get(
    withQuery(template('problemSolverBadSession', inLocale), listed),
    replies.articlePage,
  ),
  getPromoBannerApi: get(template('banners', inLocale), replies.promoBanner),
  getPumpTutorials: get(
    template('tutorials', ({ locale, pumpName }: InLocale & { pumpName: string }) => [
      segment(locale),
      segment(pumpName),
    ]),
    replies.tutorials,
  ),
  getBreastfeedingConfidenceApi: get(template('bca', inLocale), replies.questionnaire),
  breastfeedingConfidenceApi: post(
    template('bcaAnswer', inLocale),
    ({ answer }: Answers) => answer,
  ),
  bcaQuestionnaires: get(
    withQuery(
      template('bcaSuccess', inLocale),
      ({ questionnaireId }: InLocale & { questionnaireId: ArticleId }) => ({ questionnaireId }),
    ),
    replies.questionnaireResult,
  ),
  getContentPersonalizationApi: get(
    template('contentPersonalization', inLocale),
    replies.questionnaire,
  ),
  contentPersonalizationApi: post(
    template('contentPersonalizationAnswer', inLocale),
    ({ answer }: Answers) => answer,
  ),

  // Stored milk
  createBottleApi: {
    ...post<MilkInventoryBatch>(belowBase('rest/virtualFreezer')),
    // `postEntries` can't be used here, because it looks for `trackings`, while this batch holds
    // its records under `milkInventories`. These have a plain `id`, so two containers "m1" and
    // "m2" give `['m1', 'm2']`. The path is written out in this row, whereas reading and deleting
    // go through the `virtualFreezer` template, so the two have to be changed separately.
    uploads: ({ milkInventories }: MilkInventoryBatch) => idsOf(milkInventories),
  },
  getFreezerInventoryApi: get(withQuery(template('virtualFreezer'), filtered), replies.milkPage),
  /** The suffix, "/inventoryId/" and the container's id, comes with the request. */
  deleteFreezerInventoryApi: remove(
    followedBy(template('virtualFreezer'), (idPath: string) => path(idPath)),
  ),

  // Pumps
  getPumpList: get(template('pumps'), replies.pumps),
  addPump: postForAnyReply<PumpBatch>(template('pumps')),
  deletePump: { ...remove(template('pump', ofId)), uploads: (pumpId: string) => [pumpId] },

  // Caregivers
  getCareGivers: get(template('caregivers'), replies.caregivers),
  addCareGiver: {
    ...post<CaregiverUpsert>(template('caregiverUpsert')),
    // One request carries one caregiver, not a batch, but `uploads` has to return a list, so the
    // single id is wrapped: "c7" becomes `['c7']`. It is the id that the caller put into the
    // request, so it must be set before sending and is not taken from the reply.
    uploads: ({ id }: CaregiverUpsert) => [id],
  },
  caregiverInviteCode: post(template('caregiverCode', ofId), nothing),
  uploadCaregiverPic: picture('POST', 'caregiverAvatar'),
  updateCaregiverPic: picture('PUT', 'caregiverAvatar'),
  deleteCaregiver: remove(template('caregiver', ofId)),
  careGiverActivation: post<CaregiverActivationRequest>(template('caregiverActivation')),
  caregiverFamilyInfo: get(template('caregiverFamily'), replies.caregiverFamily),

  // Ticket login
  getLoginToken: get(
    withQuery(
      configured('casUrl', '/v1/login'),
      ({ username, password }: { username: string; password: string }, { hybrisLoginUrl }) => ({
        username,
        password,
        service: hybrisLoginUrl,
        callback: Constants.CALLBACK_GRAP_TICKET,
      }),
    ),
    replies.ticket,
  ),
  forgotPasswordAPI: get(
    withQuery(
      configured('casUrl', '/v1/forgottenpassword'),
      ({ email, locale }: InLocale & { email: string }) => ({
        email,
        locale,
        callback: Constants.CALLBACK_GRAP_TICKET,
        site: 'virurezud',
      }),
    ),
    replies.forgotPassword,
  ),
  changePassword: get(passwordChange, replies.passwordChange),
  getLoginAPI: get(
    withQuery(configured('hybrisLoginUrl'), (ticket: string) => ({ ticket })),
    replies.anything,
  ),
}
