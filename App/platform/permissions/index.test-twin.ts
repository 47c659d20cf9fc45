/** For unit tests: permissions as in the browser, and a user who answers at once. */
import { storedPermissions } from './storedAnswers'
import { type Permission, type Permissions } from './types'

export type * from './types'

export const user = {
  allows: true,
  asked: [] as Permission[][],
  settingsOpened: 0,
}

export const permissions: Permissions = {
  ...storedPermissions(async (asked) => {
    user.asked.push([...asked])
    return user.allows
  }),
  async openSettings() {
    user.settingsOpened += 1
  },
}
