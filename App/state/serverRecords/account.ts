/** The profile, and what else belongs to the account. */
import { type MotherProfileSchema, type UserMotherProfile } from '#/storage/records'

interface NotificationSwitches {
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
