/**
 * The records of the local database, as every screen, the store and the server client see them:
 * plain copies with nested records in place of links.
 *
 * A property that may hold no value is `Optional`: reads leave it out. In a write, leaving a
 * property out keeps what is stored, and null clears it.
 */
type Optional<Value> = Value | null

/** Nested records may be given in part as well: they take their defaults for the rest. */
type Given<Value> = Value extends object ? { [Name in keyof Value]?: Given<Value[Name]> } : Value

/** What a write names: the record's key and the properties that it changes. */
export type Changes<Row, Key extends keyof Row> = Pick<Row, Key> & Given<Row>

/** One care entry, or one contraction of the mother. */
export interface Tracking {
  id: string
  /** The tracking type constants of `GlobalConstants`; a contraction carries 1 and `isMother`. */
  trackingType: number
  /** The server holds this state of the entry. */
  isSync: boolean
  /** User name of the account that stored the entry on this phone. */
  userId: string
  /** Empty for contractions. */
  babyId: string
  remark: string
  /** Bottle: 1 breast milk, 2 formula, 3 mixed, 4 stored breast milk. */
  feedType: number
  /** Nappy: 1 pee, 2 poo, 3 both. */
  batchType: number
  /** When it happened, or began: local time with its offset, "YYYY-MM-DDTHH:mm:ssZ". */
  trackAt: string
  isBadSession: boolean
  /** Made with a stopwatch. */
  quickTracking: boolean
  /** Seconds. */
  durationLeft: number
  durationRight: number
  durationTotal: number
  /** False only for contractions. */
  confirmed: boolean
  amountTotal: number
  /** "ml" or "oz", or "" without an amount. */
  amountTotalUnit: string
  amountLeft: number
  amountLeftUnit: string
  amountRight: number
  amountRightUnit: string
  weight: number
  /** "gram" or "lb". */
  weightUnit: string
  height: number
  /** "mm" or "inch". */
  heightUnit: string
  /** The milk went into the milk store, or the bottle came from it. */
  savedMilk: boolean
  /** 1 left, 2 right, 3 both. */
  lastBreast: number
  pumpLevel: number
  phaseIndex: number
  patternIndex: number
  /** Id of the picture on the server, "" without one. */
  picture: string
  trackingMethod: number
  pumpId: string
  /** Index in the pump's memory; -1 for an entry that no pump recorded. */
  pumpRecordId: number
  devicePattern: number
  devicePhase: number
  deviceLevel: number
  goalTime: number
  statusFlags?: Optional<StatusFlags>
  currentDate: string
  /** Contraction: seconds since the previous one, 0 for the first of a series. */
  frequency: number
  /** 0 to 5. */
  painLevel: number
  isMother: boolean
  /** Deleted by the user; the server has yet to hear of it. */
  isDeleted: boolean
  /** `memberId` of the account that made the entry. */
  memberId: string
  /** Local time at which the server accepted the entry, "" if saved offline. */
  createdAt: string
  imagePath: string
  /** Pumping: the container that was filled; bottle: the container that was used. */
  inventory?: Optional<VirtualFreezerSchema>
}

/** A contraction. */
export interface MotherTracking extends Tracking {
  isMother: true
}

/** What a pump reports about the session that it recorded. */
export interface StatusFlags {
  sessionType: number
  sessionAborted: boolean
  goalCompleted: boolean
  goalExtended: boolean
  autoLetdown: boolean
  leaksDetected: boolean
  timestampInvalid: boolean
}

export interface AddBaby {
  babyId: string
  /** 1 boy, 2 girl. */
  gender?: Optional<number>
  name?: Optional<string>
  birthWeight?: Optional<Unit>
  birthHeight?: Optional<Unit>
  isSync: boolean
  /** Birth or due date, "YYYY-MM-DD". */
  birthday: string
  /** User name of the signed-in account that stored the baby. */
  username: string
  /** The picture of a baby added offline, to be uploaded with it. */
  image?: Optional<Image>
  avatar?: Optional<string>
  /** Path of the local copy of the baby's picture. */
  imagePath?: Optional<string>
  /** The account that owns the baby. */
  memberId?: Optional<string>
  isDeleted: boolean
}

export interface Unit {
  unit?: Optional<string>
  quantity?: Optional<number>
}

/** A picked picture file. */
export interface Image {
  name?: Optional<string>
  type?: Optional<string>
  uri?: Optional<string>
}

/** One time slice of the baby's journey. */
export interface Timeline {
  id: string
  label: string
  startDate: string
  endDate: string
  /** Address of the slice's list of articles. */
  url: string
}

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

/** One container of stored milk. */
export interface VirtualFreezerSchema {
  id: string
  /** 1 filled from a pumping session, 2 added directly. */
  trackingMethod: number
  /** When the milk was stored: local time with its offset. */
  trackAt: string
  /** 1 fridge, 2 freezer. */
  location: number
  tray: number
  /** 1 bottle, 2 bag. */
  containerType: number
  number: number
  amount: number
  /** "ml" or "oz". */
  unit: string
  /** `id` of the pumping entry that filled it, "" when added directly. */
  createdFrom: string
  isConsumed: boolean
  /** `id` and `trackAt` of the bottle entry that used it. */
  consumedBy: string
  consumedAt: string
  isExpired: boolean
  expireAt: string
  /** When it last moved between fridge and freezer, "" if never. */
  movedAt: string
  /** The server holds the latest state. */
  isSync: boolean
  /** User name of the owning account. */
  userId: string
  /** Deleted by the user; the server has yet to hear of it. */
  isDeleted: boolean
}

/** One caregiver of the user's own family. */
export interface CaregiverSchema {
  id: string
  accountId: string
  createdAt: string
  familyId: string
  name: string
  updatedAt: string
  /** Id of the caregiver's picture on the server. */
  avatar: string
  isDeleted: boolean
  /** Relationship, 1 to 17. */
  role: number
  /** 0 invitation waiting, 1 active. */
  status: number
  memberId: string
  /** The entry stands for the user's own account. */
  owner: boolean
}

/** A caregiver with what only the phone knows of the record. */
export interface StoredCaregiver extends CaregiverSchema {
  /** The server holds the latest name, relationship and picture id. */
  isSync: boolean
  /** User name of the account that changed the record on this phone. */
  username: string
}

/** A family owner whom the user joined as a caregiver; `id` is the owner's `memberId`. */
export interface OwnerSchema {
  id: string
  name: string
}

/** A member of such an owner's family; `id` and `ownerId` are `memberId`s. */
export interface OwnerFamilySchema {
  id: string
  ownerId: string
  name: string
  isDeleted: boolean
}

/** One album picture; `id` is that of its tracking. */
export interface AlbumSchema {
  id: string
  picture: string
  isDeleted: boolean
  trackAt: string
  trackingType: number
}

/** One downloaded scene of a pump tutorial. */
export interface TutorialsSchema {
  title: string
  /** Address of the cover image. */
  cover: string
  content: string
  /** Address of the video. */
  videoLink: string
  chaptersId: string
  scenesId: string
  /** Path of the downloaded video, the record's key. */
  localDir: string
  localImageDir: string
  pumpName: string
  locale: string
  downloaded: boolean
}

/** One reminder, kept on the phone only. */
export interface ReminderSchema {
  /** Decimal text of an integer below 1000000000. */
  id: string
  reminderName: string
  /** The tracking type that the reminder is about. */
  category: number
  /** "FixedTime" or "Countdown". */
  reminderType: string
  /** "YYYY-MM-DDTHH:mm:ssZ". */
  time: string
  repeatType: boolean
  countdownHours: number
  countdownMinutes: number
  description: string
  /** User name of the owning account. */
  userName: string
  /** The category's name, as "Breastfeeding". */
  type: string
}

/** A checklist entry that the user added. */
export interface MyItems {
  title: string
  uuid: string
  /** The checklist's uuid. */
  selectedItemUuid: string
  /** The user's name. */
  currentUserUuid: string
}

/** A ticked checklist entry. */
export interface CheckListSelection {
  uuid: string
  isEnabled: boolean
  /** The checklist's uuid. */
  selectedItemUuid: string
  /** The user's name. */
  currentUserId: string
}

/** A predefined checklist entry that the user removed. */
export interface ChecklistDeletedItems {
  uuid: string
  currentUserUuid: string
}

/** An account whose entries are shown for a baby. An entry made from a caregiver carries the rest of that record. */
export interface FamilyMember extends Partial<Omit<CaregiverSchema, 'id'>> {
  id: string
  /** The account whose entries this stands for. */
  memberId: string
  name: string
  owner: boolean
  /** The account owns the baby. */
  isMom: boolean
  /** The check box of the member filters. */
  enable: boolean
  isDeleted: boolean
  familyId: string
  avatar: string
  /** Members of a joined family only: the owner's `memberId`. */
  ownerId?: string
}

/** Every stored type of record, by the name of its table. */
export interface StoredRecords {
  Tracking: Tracking
  AddBaby: AddBaby
  Timeline: Timeline
  UserMotherProfile: UserMotherProfile
  VirtualFreezerSchema: VirtualFreezerSchema
  MyItems: MyItems
  CheckListSelection: CheckListSelection
  ChecklistDeletedItems: ChecklistDeletedItems
  TutorialsSchema: TutorialsSchema
  ReminderSchema: ReminderSchema
  CaregiverSchema: StoredCaregiver
  OwnerSchema: OwnerSchema
  OwnerFamilySchema: OwnerFamilySchema
  AlbumSchema: AlbumSchema
}

export type RecordType = keyof StoredRecords

/** What a write of each type takes. Records without a key are given whole, and each write adds one. */
export interface StoredChanges {
  Tracking: Omit<Changes<Tracking, 'id'>, 'inventory'> & {
    /** The linked container is written too. */
    inventory?: Optional<Changes<VirtualFreezerSchema, 'id'>>
  }
  AddBaby: Changes<AddBaby, 'babyId'>
  Timeline: Changes<Timeline, 'id'>
  UserMotherProfile: Changes<UserMotherProfile, 'username'>
  VirtualFreezerSchema: Changes<VirtualFreezerSchema, 'id'>
  MyItems: MyItems
  CheckListSelection: CheckListSelection
  ChecklistDeletedItems: ChecklistDeletedItems
  TutorialsSchema: Changes<TutorialsSchema, 'localDir'>
  ReminderSchema: Changes<ReminderSchema, 'id'>
  CaregiverSchema: Changes<StoredCaregiver, 'id'>
  OwnerSchema: Changes<OwnerSchema, 'id'>
  OwnerFamilySchema: Changes<OwnerFamilySchema, 'id'>
  AlbumSchema: Changes<AlbumSchema, 'id'>
}

/** What the user's write takes. Whether the server has it follows from the call, never from `isSync`. */
export type UserChanges = { [Type in RecordType]: Omit<StoredChanges[Type], 'isSync'> }
