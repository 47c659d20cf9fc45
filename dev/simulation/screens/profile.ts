/** The settings and the user's own page. */
import { saveProfile } from '#/family/profile/profileChanges'
import { reloadProfile } from '#/services/profile'
import { changeProfile } from '#/settings/changeProfile'
import { getMotherProfile } from '#/storage/profile'

import { isOnline, store } from './shared'

/** As each of these screens does when it opens. */
export const openProfile = async () => isOnline() && reloadProfile(store())

export async function changeOwnPage(changes: Parameters<typeof saveProfile>[1]) {
  return (await getMotherProfile()) !== undefined && saveProfile(store(), changes)
}

export async function chooseUnits(units: 'imperial' | 'metrical') {
  const stored = await getMotherProfile()
  if (stored?.mother?.units === units) return true
  return isOnline() && changeProfile(store(), { units })
}

/** The server has the last word, so it is asked again. */
export const subscribe = async (isOptedInForEmail: boolean) =>
  isOnline() && (await changeProfile(store(), { isOptedInForEmail })) && openProfile()
