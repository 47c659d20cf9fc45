import { isIos } from '#/platform/os'

import { storedPermissions } from './storedAnswers'
import { askInDialog, offerSettingsInDialog, showSettings } from './systemDialogs'
import { type Permissions } from './types'

export type * from './types'

export const permissions: Permissions = {
  androidVersion: () => (isIos ? 0 : 36),
  ...storedPermissions(askInDialog),
  async openSettings() {
    showSettings()
  },
  offerSettings: offerSettingsInDialog,
}
