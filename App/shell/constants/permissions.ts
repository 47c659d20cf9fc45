/**
 * Gives each permission state its text and derives the union type from those texts.
 */
export const permissionStates = {
  PERMISSION_GRANTED: 'granted',
  PERMISSION_DENIED: 'denied',
  PERMISSION_NEVER_ASKED: 'never_ask',
  PERMISSION_BLOCKED: 'blocked',
} as const

export type PermissionState = (typeof permissionStates)[keyof typeof permissionStates]
