/*
 * Defines the table of account profiles, one row for each username, with the client's settings and
 * the mother's details as nested records. The constants go to `complete` together with what a
 * caller gives for these two columns.
 */
import { sqliteTable, text } from 'drizzle-orm/sqlite-core'

import {
  type ClientSchema as ClientRecord,
  type MotherProfileSchema as MotherRecord,
  type NotificationSchema as NotificationRecord,
} from '../records'
import { complete, flag, nested } from './columns'

const notifications: NotificationRecord = {
  breastfeeding: true,
  pumping: true,
  diaper: true,
  weight: true,
  pumpSessionComplete: true,
  pumpSessionTimeout: true,
  pumpMissingMilkVolume: true,
}

/**
 * Until something else is given, the mother counts as opted out of analytics and her profile as
 * incomplete.
 */
const mother: MotherRecord = {
  name: '',
  username: '',
  timezone: undefined,
  market: undefined,
  birthDate: undefined,
  backToWorkDate: undefined,
  currentBabyClientId: undefined,
  backToWorkStatus: undefined,
  country: undefined,
  source: undefined,
  units: undefined,
  analyticsOptout: true,
  incompleteProfile: true,
  // A consent that nobody gave stays unanswered, so that it is never sent as given.
  isOptedInForEmail: undefined,
  isOptedInForTesting: undefined,
  registrationType: undefined,
  memberId: undefined,
}

/**
 * A client given without `notifications` stays without them: `&&` stops before `complete`.
 */
export const UserMotherProfileSchema = sqliteTable('UserMotherProfile', {
  client: nested<ClientRecord>((given) => ({
    notifications: given.notifications && complete(notifications, given.notifications),
  })),
  mother: nested<MotherRecord>((given) => complete(mother, given)),
  username: text().primaryKey(),
  isSync: flag(),
})
