import { storedPermissions } from './storedAnswers'
import { askInDialog, showSettings } from './systemDialogs'
import { type Permissions } from './types'

export type * from './types'

export const permissions: Permissions = {
  ...storedPermissions(askInDialog),
  async openSettings() {
    showSettings()
  },
}
