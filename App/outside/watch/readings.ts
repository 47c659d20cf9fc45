/** Reads what the watch shows. Each function rejects when the database can't be read. */
import { preferenceKeys } from '#/i18n/preferenceKeys'
import { now } from '#/platform/clock'
import { devicePreferences } from '#/platform/preferences'
import { type WatchMessage } from '#/platform/watch'
import { userNameOf } from '#/services/entries/author'
import { findBaby } from '#/services/entries/findBaby'
import { locale } from '#/shell/locale'
import { getVolumeUnits } from '#/shell/units'
import { type RootState } from '#/state/rootState'
import { getEntryPage } from '#/storage/entries'

import { readHeldMilk } from '../latest'

import { entryRecordsOf, milkStorageOf, trackingTypes } from './messages'

/**
 * A preference that can't be read is treated like one that isn't set: the phone's own locale takes
 * its place, so a failure here doesn't cost the watch the whole message.
 */
async function readLocale(): Promise<string> {
  const key = preferenceKeys.SELECTED_LANGUAGE_LOCALE
  return (await devicePreferences.get(key).catch(() => null)) || locale()
}

async function readMilk(state: RootState) {
  const unit = await getVolumeUnits()
  return milkStorageOf(await readHeldMilk(await userNameOf(state)), unit)
}

async function readNewest({ home }: RootState) {
  const babyId = (await findBaby(home.selected_baby))?.babyId
  // Without a baby the dashboard is still sent, with an empty record for each kind.
  if (!babyId) return []
  // A page of one entry for each kind keeps the promise that `entryRecordsOf` relies on: at most
  // one entry of a type.
  const pages = Object.values(trackingTypes).map((trackingType) =>
    getEntryPage({ of: { babyId }, trackingType }, 1),
  )
  return (await Promise.all(pages)).flat()
}

export async function createAppAccessData({ user, home }: RootState): Promise<WatchMessage> {
  const mother = user.userProfile?.mother
  // Stays undefined while there is no profile, and the message then carries an empty `user_info`,
  // without the error text of `loggedOut`.
  const user_info = mother && {
    user_name: mother.name ?? '',
    user_email: mother.username ?? '',
    selected_baby_id: home.selected_baby.babyId ?? '',
  }
  return { type: 'app_access', data: { user_info: user_info ?? {}, locale: await readLocale() } }
}

/**
 * Despite the name, this gives one entry for each of the five kinds, not the last five entries.
 */
export async function getLastFiveSession(state: RootState): Promise<WatchMessage> {
  // The readings run side by side, and if one rejects, so does the whole: the watch doesn't get a
  // half-filled dashboard.
  const [{ metric, fridge, freezer }, newest, locale] = await Promise.all([
    readMilk(state),
    readNewest(state),
    readLocale(),
  ])
  const milk_storage = { fridge_volume: fridge.total, freezer_volume: freezer.total, metric }
  return {
    type: 'dashboard_details',
    errorMessage: '',
    data: { metric, locale, milk_storage, ...entryRecordsOf(newest, now()) },
  }
}

/**
 * Carries the bag and bottle counts too, where the dashboard has only the two totals.
 */
export async function getMilkStorageData(state: RootState): Promise<WatchMessage> {
  return { type: 'milk_storage', data: await readMilk(state) }
}
