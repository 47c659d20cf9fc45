/**
 * The tables of the local database, one for each type of record. Records without an identity of
 * their own (`Unit`, `StatusFlags` and the like) are kept as JSON inside the record that holds them.
 *
 * A change here needs a step in migrations.ts, which makes the tables on the phones.
 */
export { MyItemsSchema, CheckListSelectionSchema, DeletedItemsSchema } from './checklists'
export { TimelineSchema, TutorialsSchema } from './content'
export { TrackingSchema, AlbumSchema } from './entries'
export { AddBabySchema, CaregiverSchema, OwnerSchema, OwnerFamilySchema } from './family'
export { VirtualFreezerSchema } from './milk'
export { UserMotherProfileSchema } from './profile'
export { ReminderSchema } from './reminders'
export {
  Removed,
  UnconfirmedDeletions,
  MilkLists,
  Downloads,
  Versions,
  LostChanges,
  SetAside,
} from './sync'
