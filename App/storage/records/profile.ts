import { type Optional } from './changes'

export interface UserMotherProfile {
  username: string
  /** The server holds the latest local change of the profile. */
  isSync: boolean
  mother?: Optional<MotherProfileSchema>
  client?: Optional<ClientSchema>
}

export interface MotherProfileSchema {
  name: string
  username: string
  /** IANA name. */
  timezone?: Optional<string>
  /** As "INT_B2C". */
  market?: Optional<string>
  /** Birth or due date given at profile set-up, "YYYY-MM-DD". */
  birthDate?: Optional<string>
  backToWorkDate?: Optional<string>
  /** `babyId` of the selected baby. */
  currentBabyClientId?: Optional<string>
  /** 1 a date is set, -1 no plan to return, -2 not known yet. */
  backToWorkStatus?: Optional<number>
  country?: Optional<string>
  source?: Optional<string>
  /** "imperial" or "metrical". */
  units?: Optional<string>
  analyticsOptout: boolean
  incompleteProfile: boolean
  /** The two consents have no default: what nobody answered is absent, and is never sent as given. */
  isOptedInForEmail?: Optional<boolean>
  isOptedInForTesting?: Optional<boolean>
  registrationType?: Optional<number>
  memberId?: Optional<string>
}

export interface ClientSchema {
  notifications?: Optional<NotificationSchema>
}

/** The user's notification switches. */
export interface NotificationSchema {
  breastfeeding: boolean
  pumping: boolean
  diaper: boolean
  weight: boolean
  pumpSessionComplete: boolean
  pumpSessionTimeout: boolean
  pumpMissingMilkVolume: boolean
}
