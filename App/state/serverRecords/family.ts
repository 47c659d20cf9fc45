/** Babies and caregivers. */
import {
  type AddBaby,
  type CaregiverSchema,
  type OwnerFamilySchema,
  type OwnerSchema,
  type Timeline,
  type Unit,
} from '#/storage/records'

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

export interface BabiesReply {
  babies: AddBaby[]
}

export interface TimeSlicesReply {
  timeSlices: Timeline[]
}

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
