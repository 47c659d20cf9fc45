/** Every endpoint that the app calls: method, address, what is sent and what comes back. */
import { type HttpRequest, type Upload } from '#/platform/http'
import { Constants } from '#/shell/constants'
import { babySwitchId, profileId } from '#/storage/underway'

import {
  type Address,
  addParam,
  belowBase,
  configured,
  followedBy,
  path,
  segment,
  template,
  withQuery,
} from './addresses'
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
  type ImageFile,
  type MarketSelection,
  type MilkInventoryBatch,
  type OptInRequest,
  type ProfileUpdate,
  type PumpBatch,
  type PumpQuestionAnswer,
  type QuestionnaireAnswer,
  type SignUpRequest,
  type TrackingBatch,
  type TrackingIdsRequest,
} from '#/state/serverRecords'
import * as replies from './replies'
import { type ReplySchema } from './replies'

/**
 * One row of the table. `Args` is what a handler passes to `send`, and `Body` is what it gets back
 * as `data`. The functions in a row only compute: `callServer` runs them, sends the request and
 * judges the reply.
 */
export interface Endpoint<Args, Body> {
  method: HttpRequest['method']
  /**
   * May throw an AddressError; `callServer` then sends nothing and returns the problem NO_ADDRESS.
   */
  address: Address<Args>
  /**
   * A reply with a good status that doesn't fit this schema still counts as failed, with the
   * problem UNEXPECTED_REPLY.
   */
  reply: ReplySchema<Body>
  /**
   * Not called when the row has an `upload`, which takes the place of the body.
   */
  body?: (args: Args) => unknown
  /**
   * Its presence also switches the content type of the request to multipart/form-data.
   */
  upload?: (args: Args) => Upload
  /** The ids of records that the phone keeps too, for uploads. */
  uploads?: (args: Args) => string[]
}

// ---- Forms of a row ----

/** Where nothing else is said, the argument itself is the body, and the server says what it took. */
function post<Args>(address: Address<Args>, body: (args: Args) => unknown = (args) => args) {
  // `as const` keeps the type of `method` at 'POST'; as a plain string it would not fit
  // `Endpoint`.
  return { method: 'POST', address, body, reply: replies.acknowledgement } as const
}

/**
 * An empty batch gives an empty list, so nothing is registered as being uploaded.
 */
const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id)

/**
 * The ids serve twice: `callServer` registers them for as long as the request runs, and `send`
 * looks them up after a renewed session. If one of the entries has changed by then, a background
 * upload of the whole batch is not repeated, since it could overwrite the newer entry.
 */
function postEntries(address: Address<TrackingBatch>) {
  return { ...post(address), uploads: ({ trackings }: TrackingBatch) => idsOf(trackings) }
}

/**
 * The arguments reach the server through the address alone. Rows whose address needs none are
 * called with undefined.
 */
function get<Args, Body>(address: Address<Args>, reply: ReplySchema<Body>) {
  return { method: 'GET', address, reply } as const
}

/**
 * Without `body` the request carries none, unlike in `post`, where the argument itself is the
 * default. The account deletion passes a function because its details travel in the body.
 */
function remove<Args>(address: Address<Args>, body?: (args: Args) => unknown) {
  return { method: 'DELETE', address, body, reply: replies.acknowledgement } as const
}

/** Any reply counts as success, also `true` or "OK". */
function postForAnyReply<Args>(address: Address<Args>, body?: (args: Args) => unknown) {
  // The order matters: `reply` has to follow the spread to replace the acknowledgement schema. A
  // `body` left out arrives in `post` as undefined, so its default applies and the argument is
  // sent.
  return { ...post(address, body), reply: replies.anyAcknowledgement }
}

/**
 * The row of a picture that is sent as a file. Both methods share the template of the key: POST
 * and PUT differ in nothing else here. An empty id throws in `segment`, so no picture is sent to
 * an address without its id.
 */
function picture(
  method: 'POST' | 'PUT',
  key: 'babyPicture' | 'caregiverAvatar' | 'trackingPicture',
) {
  return {
    method,
    address: template(key, ({ id }: PictureUpload) => [segment(id)]),
    upload: ({ imgFile }: PictureUpload): Upload => ({
      file: {
        uri: imgFile.uri,
        type: 'image/jpeg',
        name: /\/([^/]*)$/.exec(imgFile.uri)?.[1],
      },
      fields: { contenttype: 'multipart/form-data' },
    }),
    reply: replies.anyAcknowledgement,
  } as const
}

interface PictureUpload {
  /** The id under which the picture is kept, or that of its baby. */
  id: string
  /**
   * Only its `uri` is read here.
   */
  imgFile: ImageFile
}

/** The query of a list, as it is sent. A missing, empty or zero member asks for no restriction. */
export interface EntryFilter {
  /**
   * Counts as no restriction when it is 0: `withQuery` drops the parameter, so the request equals
   * one without a page.
   */
  page?: number
  perPage?: number
  /** "YYYY-MM-DD" */
  startDate?: string
  endDate?: string
  /**
   * Encoded on its way into the query, so "a&b=c" is sent as "a%26b%3Dc" and can't add a parameter
   * of its own.
   */
  babyId?: string
  trackingType?: number
  /** One id, or several joined by commas. */
  memberIds?: string
}

/**
 * `inLocale` and `articlePiece` make the locale a piece of the path, where an empty one throws;
 * `forgotPasswordAPI` sends it as a parameter, which is left out when empty.
 */
interface InLocale {
  locale: string
}

/**
 * Members left out are filled in by `listed`; see there for a zero.
 */
interface ListInLocale extends InLocale {
  page?: number
  perPage?: number
}

/**
 * The id may hold slashes, as in "markAsFav/7", and then reaches further down the path than one
 * piece.
 */
interface ArticleInLocale extends InLocale {
  articleId: ArticleId
}

/**
 * The two parts go separate ways: the locale into the address, the answer alone into the body.
 */
interface Answers extends InLocale {
  answer: QuestionnaireAnswer
}

/**
 * Has to be passed to `post` explicitly where no body is wanted. Otherwise `caregiverInviteCode`,
 * for one, would send the id that already stands in its address as the body too.
 */
const nothing = () => undefined
/**
 * One value for the first span in braces. `segment` encodes a slash, so an id can't reach into
 * another path.
 */
const ofId = (id: string) => [segment(id)]
const inLocale = ({ locale }: InLocale) => [segment(locale)]
/**
 * The copy is for the type checker: an interface has no index signature and isn't accepted as the
 * Record that `withQuery` expects, while the type of a spread object is.
 */
const filtered = (filter: EntryFilter) => ({ ...filter })
/**
 * The defaults stand in only for undefined. An empty request asks for "page=1&perPage=10", but a
 * page of 0 stays 0 and is then dropped by `withQuery`. Picking the two members also keeps the
 * locale out of the query.
 */
const listed = ({ page = 1, perPage = 10 }: ListInLocale) => ({ page, perPage })
/**
 * The order has to be that of the spans in the template. "en_US" and "markAsFav/7 8" give "en_US"
 * and "markAsFav/7%208": `path` keeps the slash, which `segment` would encode. Lists, single
 * articles and favourites share this template and differ in the id, the method and the query.
 */
const articlePiece = ({ locale, articleId }: ArticleInLocale) => [segment(locale), path(articleId)]

/** The service expects all four parameters, also an empty one. */
const passwordChange: Address<{ email: string; oldPwd: string; newPwd: string }> = (config, args) =>
  Object.entries({
    email: args.email,
    oldpwd: args.oldPwd,
    newpwd: args.newPwd,
    callback: 'grepStatus',
  }).reduce(
    (address, [key, value]) => addParam(address, key, value),
    configured('casUrl', '/v1/reset')(config, args),
  )

// ---- The table ----

export const endpoints = {
  // Configuration and session
  getConfig: get(() => `${Constants.BASE_URL}config/v4`, replies.serverConfig),
  signOut: get(configured('aadb2cLogout'), replies.anything),

  // Account, profile and settings
  getUserAvailable: get(template('userAvailable', ofId), replies.acknowledgement),
  getSignUp: post<SignUpRequest>(belowBase('signup')),
  getMyProfile: get(template('profile'), replies.profile),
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
    // `idsOf` doesn't fit, as these records keep their id in `babyId`.
    uploads: ({ babies }: BabyBatch) => babies.map(({ babyId }) => babyId),
  },
  deleteBaby: remove(followedBy(template('babies'), (id: string) => `/babyId/${segment(id)}`)),
  uploadBabyPic: picture('POST', 'babyPicture'),
  getBabyImage: get(template('babyPicture', ofId), replies.picture),
  deleteBabyImage: remove(template('babyPicture', ofId)),
  switchBabyClientId: {
    ...postForAnyReply(template('currentBaby', ofId), nothing),
    // A fixed id instead of the baby's: a switch to one baby replaces a switch to another, so both
    // have to count as the same record.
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
    // Named by container, so that a change to one of them while the session is renewed holds back
    // the outdated batch.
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
  deletePump: remove(template('pump', ofId)),

  // Caregivers
  getCareGivers: get(template('caregivers'), replies.caregivers),
  addCareGiver: {
    ...post<CaregiverUpsert>(template('caregiverUpsert')),
    // The request is a single record, not a batch, and gives a list of one.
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
