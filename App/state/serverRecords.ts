/**
 * What travels between the app and the maker's server: the configuration document, the bodies of
 * the requests and the members of the replies that the app reads. Field names are the server's.
 */
import {
  type AddBaby,
  type CaregiverSchema,
  type MotherProfileSchema,
  type OwnerFamilySchema,
  type OwnerSchema,
  type Timeline,
  type Tracking,
  type TutorialsSchema,
  type Unit,
  type UserMotherProfile,
  type VirtualFreezerSchema,
} from '#/storage/records'

// ---- Configuration ----

/** The endpoint templates, by key. A span in braces is filled with a value of the request. */
export type InterfaceUrlKey =
  | 'article'
  | 'babies'
  | 'babyPicture'
  | 'banners'
  | 'bca'
  | 'bcaAnswer'
  | 'bcaSuccess'
  | 'caregiver'
  | 'caregiverActivation'
  | 'caregiverAvatar'
  | 'caregiverCode'
  | 'caregiverFamily'
  | 'caregiverUpsert'
  | 'caregivers'
  | 'contentPersonalization'
  | 'contentPersonalizationAnswer'
  | 'currentBaby'
  | 'customerTrackingStats'
  | 'deleteMotherTracking'
  | 'deleteTracking'
  | 'deletedTrackings'
  | 'favouriteArticles'
  | 'feedback'
  | 'market'
  | 'motherTracking'
  | 'notifications'
  | 'optIn'
  | 'problemSolverBadSession'
  | 'problemSolverFull'
  | 'profile'
  | 'profileDelete'
  | 'pump'
  | 'pumpQuestion'
  | 'pumpSessionCreate'
  | 'pumpSessionPrepare'
  | 'pumps'
  | 'timeSlices'
  | 'tracking'
  | 'trackingByIds'
  | 'trackingPicture'
  | 'trackingPictures'
  | 'tutorials'
  | 'userAvailable'
  | 'virtualFreezer'

export type InterfaceUrls = { readonly [Key in InterfaceUrlKey]?: string }

export interface MarketShopEntry {
  /** A locale such as "de_CH", or "en_INT" for the market's fallback entry. */
  locale: string
  shopURL: string
  /** True: the shop opens inside the app; false: in the system browser. */
  'inside-app': boolean
}

/** One record per locale, each with the locale as its only member and the address as its value. */
export type LocalizedLinks = Record<string, string>[]

export interface ProductLinks {
  productManual: LocalizedLinks
  productVideo: LocalizedLinks
  productWebsite: LocalizedLinks
  productAccessories?: LocalizedLinks
}

/** A single member, named by the pump model's key; the first element of its list holds the links. */
export type ProductLinkSet = Record<string, ProductLinks[]>

export interface MarketConfig {
  /** Market code; "INT_B2C" is the international market. */
  market: string
  /** The first one is the market's default locale. */
  availableLocales: string[]
  locales: MarketShopEntry[]
  pumpSupport?: boolean
  newsletterFlag?: boolean
  supportedPumps: string[]
  productLinks: ProductLinkSet[]
  shopLink?: string
  storeLocator?: string
  contactMarket?: string
  contactLactationConsultant?: string
}

/** Every member may be missing: until the first successful start, or in an older stored document. */
export interface ServerConfig {
  /** Ends with a slash. */
  interfaceBaseUrl?: string
  interfaceUrls?: InterfaceUrls
  markets?: MarketConfig[]
  maintenance?: { show: boolean }
  aadb2cUrl?: string
  aadb2cIssuer?: string
  aadb2cClientId?: string
  aadb2cRedirectUrl?: string
  aadb2cAuthorizationEndpoint?: string
  aadb2cTokenEndpoint?: string
  aadb2cLogout?: string
  aadb2cResetPassword?: string
  casUrl?: string
  hybrisLoginUrl?: string
}

// ---- Common to many replies ----

export interface ResponseBody {
  /** "00": success. "10": an error whose `label` is meant for the user. */
  code?: string
  label?: string
  message?: string
  /** The ids of the records that the server took. */
  successIds?: string[]
  /** The id of the one record, or the code, that the request was about. */
  successId?: string
  errorMessages?: unknown[]
  /** 401: the session is not accepted. */
  status?: number
}

/** Pages count from 1. */
export interface PageMeta {
  currentPage: number
  pageCount: number
  perPage: number
  totalCount: number
}

export interface ListPage<Item> {
  items: Item[]
  _meta?: PageMeta
  /** Added by the app: records of the page that are not in `items` because they can't be read. */
  malformedIds?: string[]
}

/** How a request ended. */
export interface ApiResponse<Body = unknown> {
  /** True for a status from 200 to 299. */
  ok: boolean
  /** Missing when no reply arrived. */
  status?: number
  /** Kind of the failure, for the log. */
  problem?: string
  data?: Body
}

// ---- Entries ----

/** An entry on its way to the server. A contraction carries only the members of its own form. */
export type TrackingUpload = Partial<Omit<Tracking, 'inventory'>> &
  Pick<Tracking, 'id' | 'trackingType' | 'trackAt'> & {
    inventory?: (Partial<VirtualFreezerSchema> & Pick<VirtualFreezerSchema, 'id'>) | null
    /** Issued by the server for each entry of a connected pump's session. */
    hash?: string
  }

export interface TrackingBatch {
  trackings: TrackingUpload[]
}

export type TrackingMode = 'manual' | 'voice' | 'connected' | 'strideo' | 'watch' | 'none'

/** Travels beside a `TrackingBatch`, for the analytics and the choice of endpoint; never sent. */
export interface TrackingExtraData {
  /** Missing counts as "none". */
  trackingMode?: TrackingMode
  trackedBy?: 'mom' | 'caregiver'
  isFromEdit?: boolean
}

/** Sent: one random value for each entry. Received: the hashes that the server issued, in order. */
export interface HashBatch {
  hashes: string[]
}

export interface TrackingIdsRequest {
  trackingIds: string[]
}

/** One requested deletion; without `id` the server did not confirm it. */
export interface MultiDeleteResult {
  id?: string
  code?: string
}

export interface ExportRequest {
  babyClientId: string
  startDate: string
  endDate: string
  /** Tracking type codes as decimal text. */
  trackingTypes: string[]
  exportType: string
  exportLanguage: string
  memberIds: string[]
}

// ---- Pictures ----

/** A picture file on the phone, as the picker and the local database name it. */
export interface ImageFile {
  uri: string
  type?: string | null
  name?: string | null
}

// ---- Profile, babies and account ----

export interface NotificationSwitches {
  breastfeeding: boolean
  diaper: boolean
  pumpMissingMilkVolume: boolean
  pumpSessionComplete: boolean
  pumpSessionTimeout: boolean
  pumping: boolean
  weight: boolean
}

export interface ProfileUpdate {
  client: { notifications: NotificationSwitches }
  mother: {
    timezone?: string
    name: string
    country?: string
    /** Two-letter language code. */
    locale?: string
    /** 1 a date is set, -1 no return planned, -2 not known yet, 0 not answered. */
    backToWorkStatus?: number
    backToWorkDate?: string
    analyticsOptout: boolean
    units?: string
    isOptedInForEmail?: boolean
    isOptedInForSms?: boolean
    isOptedInForMail?: boolean
    isOptedInForTesting?: boolean
    osType?: 'Android' | 'iOS'
    memberId?: string
    birthDate?: string
    incompleteProfile?: boolean
  }
}

/** The older sign-up with a password. */
export interface SignUpRequest {
  email: string
  password: string
  market: string
  firstname: string
  isOptedInForEmail: boolean
}

export interface MarketSelection {
  market: string
}

export interface BabyUpload {
  babyId: string
  name: string
  /** "YYYY-MM-DD", the birth or due date. */
  birthday: string
  /** 1 boy, 2 girl, 0 not given. */
  gender?: number
  birthWeight?: Unit
  birthHeight?: Unit
  memberId?: string
}

export interface BabyBatch {
  babies: BabyUpload[]
}

/** Babies saved offline. Their pictures are sent on their own. */
export interface BabySync {
  babies: BabyBatch
}

/** Sent with the deletion of the account; the session says whose it is, and `id` is empty. */
export interface AccountDeletionRequest {
  id: string
}

export interface OptInRequest {
  isOptedInForSms: boolean
  isOptedInForMail: boolean
  isOptedInForTesting: boolean
  /** Only with `isOptedInForSms`. */
  phone?: string
  /** Name and address: only when mail or testing is chosen. */
  firstName?: string
  lastName?: string
  address?: {
    streetAddress1: string
    streetAddress2: string
    city: string
    stateAbbrev: string
    postalCode: string
  }
}

export interface AddressCheckRequest {
  addressLineOne: string
  addressLineTwo: string
  city: string
  state: string
  postalCode: string
}

export interface CheckedAddress {
  AddressLineOne?: string
  AddressLineTwo?: string
  City?: string
  State?: string
  PostalCode?: string
}

export interface AddressCheckReply {
  success?: boolean
  suggestedAddress?: CheckedAddress
  submittedAddress?: CheckedAddress
  errorMessage?: string
}

export interface PumpQuestionAnswer {
  hasPump: boolean
  /** Is the pump of the maker's brand? The last three only when the question was answered. */
  isLunova?: boolean
  thisPregnancy?: boolean
  insuranceCovered?: boolean
}

export interface FeedbackRequest {
  locale: string
  text: string
  rating: number
  appVersion: string
  os: string
  osVersion: string
  device: string
  timeStamp: string
}

export interface BabiesReply {
  babies: AddBaby[]
}

export interface TimeSlicesReply {
  timeSlices: Timeline[]
}

/** What the server tells about the mother beside what the phone keeps of her. */
export interface ProfileMother extends Partial<MotherProfileSchema> {
  /** Two-letter language code. */
  locale?: string | null
  isOptedInForSms?: boolean | null
  isOptedInForMail?: boolean | null
  userExist?: boolean | null
  /** She has yet to answer the questions about text messages, post and testing. */
  incompleteOptIn?: boolean | null
  /** Missing until she has answered the questions about her pump. */
  hasPump?: boolean | null
}

export interface ProfileReply extends Partial<Omit<UserMotherProfile, 'mother'>> {
  mother?: ProfileMother | null
}

// ---- Caregivers ----

export interface CaregiverUpsert {
  /** The relationship, 1 to 17. */
  role: number
  name: string
  id: string
  /** Id of the uploaded picture. */
  avatar?: string
}

export interface CaregiverActivationRequest {
  name: string
  code: string
}

export type CaregiversReply = CaregiverSchema[]

export interface FamilyBaby {
  id: string
  /** The account that owns the baby. */
  memberId?: string
}

export interface CaregiverFamilyReply {
  babies?: FamilyBaby[]
  caregiverOwners?: OwnerSchema[]
  caregiverFamilyMembers?: OwnerFamilySchema[]
  ownerFamily?: unknown
}

// ---- Stored milk ----

export type MilkInventoryUpload = Pick<
  VirtualFreezerSchema,
  | 'id'
  | 'trackingMethod'
  | 'trackAt'
  | 'location'
  | 'tray'
  | 'containerType'
  | 'number'
  | 'amount'
  | 'unit'
  | 'createdFrom'
  | 'isConsumed'
  | 'consumedBy'
  | 'consumedAt'
  | 'isExpired'
  | 'expireAt'
  | 'movedAt'
>

export interface MilkInventoryBatch {
  milkInventories: MilkInventoryUpload[]
}

// ---- Pumps ----

/** A registered pump. */
export interface PumpRecord {
  pumpId: string
  pumpType?: string
  name: string
  modelNumber?: string
  serialNumber?: string
  firmwareRevision?: string
  hardwareRevision?: string
  softwareRevision?: string
  /** Running hours, reported by the pump link. */
  deviceHours?: number | string
  /** Index of the newest session that the server holds; set by the server. */
  lastRecordIndex?: number
  /** The user removed the pump. */
  deleteFlag?: boolean
}

export interface PumpBatch {
  pumps: PumpRecord[]
}

/** One scene of a pump model's video tutorial. */
export type TutorialScene = Pick<
  TutorialsSchema,
  'title' | 'cover' | 'content' | 'videoLink' | 'chaptersId' | 'scenesId'
>

// ---- Content and questionnaires ----

export type ArticleId = number | string

export interface ArticleSummary {
  id: ArticleId
  title: string
  /** Address of the picture. */
  cover?: string
}

export interface ArticleDetail extends Partial<ArticleSummary> {
  abstract?: string
  /** A fragment of HTML. */
  content?: string
  /** "video" shows `videoUrl`, anything else the cover. */
  type?: string
  videoUrl?: string
  hasAddedToFav?: boolean
}

export interface PromoBannerItem {
  title?: string
  /** Address of the picture. */
  cover?: string
  /** A press opens the first one. */
  videos?: { url?: string }[]
}

export interface PromoBannerReply {
  articles?: PromoBannerItem[]
}

export interface QuestionnaireOption {
  localizedDescription?: string
  localizedContent?: string
  /** Further members go back to the server as they came. */
  [member: string]: unknown
}

export interface QuestionnaireQuestion {
  id: ArticleId
  order?: number
  /** "radio", "checkbox" or "date"; like `isRequired` it goes back to the server as it came. */
  type?: unknown
  localizedTitle?: string
  isRequired?: unknown
  options?: QuestionnaireOption[]
  /** Further members go back to the server as they came. */
  [member: string]: unknown
}

export interface Questionnaire {
  id: ArticleId
  questions: QuestionnaireQuestion[]
}

export interface QuestionnaireAnswerItem {
  questionId: ArticleId
  title?: string
  value?: unknown
  [member: string]: unknown
}

export interface QuestionnaireAnswer {
  questionnaireId: ArticleId
  /** Milliseconds from opening the questionnaire to sending it. */
  answerDuration: number
  answers: QuestionnaireAnswerItem[]
  properties: never[]
  tags: never[]
}

export interface BcaResultSection {
  question: string
  articles: ArticleSummary[]
}

export interface BcaResult {
  /** The answers call for recommendations. */
  hasLevel3?: boolean
  result: BcaResultSection[]
}

/** A note about a version of the app. */
export interface ReleaseNote {
  /** Names the app version that the note is for. */
  version?: string
  title?: string
  /** HTML. */
  content?: string
}

// ---- Ticket login ----

/** Either the service ticket, or the reason why there is none. */
export interface CasTicketReply {
  ST?: string
  status?: { message?: string }
}

export interface ForgotPasswordReply {
  status?: { passwordForgotten?: boolean; message?: string }
}
