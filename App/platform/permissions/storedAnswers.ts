/**
 * The browser's permissions: what the user answered is kept in the page's storage, under
 * "permission:" and the name, as "granted", "denied" or "blocked". Tests and demonstrations may put
 * any status there.
 */
import { isIos } from '#/platform/os'

import { type Permission, type Permissions, type PermissionStatus } from './types'

const prefix = 'permission:'

const statuses: readonly PermissionStatus[] = [
  'granted',
  'limited',
  'provisional',
  'denied',
  'neverAskAgain',
  'blocked',
  'unavailable',
]

export function storedStatus(permission: Permission): PermissionStatus {
  const stored = localStorage.getItem(prefix + permission)
  return statuses.find((status) => status === stored) ?? 'undetermined'
}

export function storeAnswer(permission: Permission, allowed: boolean): void {
  // iOS asks once; Android takes the second refusal as final.
  const isFinal = isIos || storedStatus(permission) === 'denied'
  const refusal = isFinal ? 'blocked' : 'denied'
  localStorage.setItem(prefix + permission, allowed ? 'granted' : refusal)
}

export function storedPermissions(
  ask: (permissions: readonly Permission[]) => Promise<boolean>,
): Pick<Permissions, 'check' | 'request'> {
  return {
    async check(permissions) {
      return permissions.map(storedStatus)
    },
    async request(permissions) {
      const open = permissions.filter((permission) =>
        ['undetermined', 'denied'].includes(storedStatus(permission)),
      )
      if (open.length > 0) {
        const allowed = await ask(open)
        open.forEach((permission) => storeAnswer(permission, allowed))
      }
      return permissions.map(storedStatus)
    },
  }
}
