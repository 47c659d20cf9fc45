/*
 * Defines the tables of babies, caregivers and joined families. A baby's optional columns hold
 * null when nothing is known, whereas the other tables fall back to "", 0 or false.
 */
import { integer, sqliteTable, text } from 'drizzle-orm/sqlite-core'

import { type Unit } from '../records'
import { complete, flag, nested, whole, words } from './columns'

/**
 * `{ quantity: 3 }` is stored as `{"unit":null,"quantity":3}` and read back without `unit`.
 */
const unit: Unit = { unit: undefined, quantity: undefined }

export const AddBabySchema = sqliteTable('AddBaby', {
  babyId: text().primaryKey(),
  gender: integer(),
  name: text(),
  birthWeight: nested<Unit>((given) => complete(unit, given)),
  birthHeight: nested<Unit>((given) => complete(unit, given)),
  isSync: flag(),
  birthday: text().notNull(),
  username: text().notNull(),
  avatar: text(),
  imagePath: text(),
  memberId: text(),
  isDeleted: flag(),
})

export const CaregiverSchema = sqliteTable('CaregiverSchema', {
  id: text().primaryKey(),
  accountId: words(),
  createdAt: words(),
  familyId: words(),
  name: words(),
  updatedAt: words(),
  avatar: words(),
  isDeleted: flag(),
  role: whole(),
  status: whole(),
  memberId: words(),
  owner: flag(),
  isSync: flag(),
  username: words(),
})

export const OwnerSchema = sqliteTable('OwnerSchema', {
  id: text().primaryKey(),
  name: words(),
})

/**
 * `ownerId` is plain text without a foreign key, so deleting an owner's row doesn't remove the
 * members.
 */
export const OwnerFamilySchema = sqliteTable('OwnerFamilySchema', {
  id: text().primaryKey(),
  ownerId: words(),
  name: words(),
  isDeleted: flag(),
})
