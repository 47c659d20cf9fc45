/** For unit tests: permissions as in the browser, and a user who answers at once. */
import { storedPermissions } from './storedAnswers'
import { type Permission, type Permissions, type SettingsOffer } from './types'

export type * from './types'

export const user = {
  androidVersion: 36,
  allows: true,
  asked: [] as Permission[][],
  offers: [] as SettingsOffer[],
  wantsSettings: true,
  settingsOpened: 0,
}

export const permissions: Permissions = {
  androidVersion: () => user.androidVersion,
  ...storedPermissions(async (asked) => {
    user.asked.push([...asked])
    return user.allows
  }),
  async openSettings() {
    user.settingsOpened += 1
  },
  async offerSettings(texts) {
    user.offers.push(texts)
    if (user.wantsSettings) await permissions.openSettings()
  },
}
