/** Everything the server keeps. Each record is found by its `id`. */
import type {
  BabyUpload,
  CaregiverActivationRequest,
  MilkInventoryUpload,
  OptInRequest,
  ProfileMother,
  ProfileUpdate,
  PumpRecord,
  TrackingUpload,
} from '#/state/serverRecords'
import type { CaregiverSchema } from '#/storage/records'

/** A deleted record stays, so that its deletion can be told to others and no late upload revives it. */
interface Deletable {
  /** Milliseconds since 1970. */
  deletedAt?: number
}

export interface Account {
  /** Known to the app as `memberId`. */
  id: string
  /** The e-mail address, which is also the user name. */
  email: string
  password?: string
  mother: ProfileMother & { name: string }
  client?: ProfileUpdate['client']
  optIn?: OptInRequest
}

export interface Baby extends BabyUpload, Deletable {
  id: string
  memberId: string
}

export interface Entry extends TrackingUpload, Deletable {
  /** It was deleted once, and an upload has revived it. */
  isRevived?: boolean
  /** Who made it. */
  memberId: string
  createdAt: string
}

export interface MilkContainer extends MilkInventoryUpload, Deletable {
  /** Who stored it, and the mother whose baby it is for. */
  memberId: string
  familyId: string
}

export interface Tables {
  accounts: Account
  babies: Baby
  trackings: Entry
  milkContainers: MilkContainer
  pumps: PumpRecord & { id: string; memberId: string }
  /** `familyId` is the `memberId` of the mother who invited the caregiver. */
  caregivers: CaregiverSchema
  /** By the code that the caregiver types. */
  invitations: { id: CaregiverActivationRequest['code']; caregiverId: string; expiresAt: number }
  /** An uploaded file, or the number from which a sample picture is drawn. */
  pictures: { id: string; memberId: string; type?: string; base64?: string; sample?: string }
  /** Both by the digest of the secret that the phone holds. */
  sessions: { id: string; accountId: string; refreshToken: string }
  refreshTokens: { id: string; accountId: string }
  tickets: { id: string; accountId: string }
  /** One record for each hash issued to a connected pump's session. */
  hashes: { id: string }
  favourites: { id: string }
  /** Answered questionnaires, feedback, requested exports: the latest of each kind and account. */
  submissions: { id: string; body: unknown }
}
