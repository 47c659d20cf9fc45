import { type Changes, type Optional } from './changes'
import { type CheckListSelection, type ChecklistDeletedItems, type MyItems } from './checklists'
import { type Timeline, type TutorialsSchema } from './content'
import { type AlbumSchema, type Tracking } from './entries'
import {
  type AddBaby,
  type OwnerFamilySchema,
  type OwnerSchema,
  type StoredCaregiver,
} from './family'
import { type VirtualFreezerSchema } from './milk'
import { type UserMotherProfile } from './profile'
import { type ReminderSchema } from './reminders'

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
