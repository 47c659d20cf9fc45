/** Babies, caregivers and the families that the user has joined. */
import { type Optional } from './changes'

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
