/** What the user and her family may see. */
export const userRoles = {
  MOTHER: 'MOTHER',
  CAREGIVER: 'CAREGIVER',
  MOTHER_AND_CAREGIVER: 'MOTHER_CAREGIVER',
  NONE: 'NONE',
} as const

export type UserRole = (typeof userRoles)[keyof typeof userRoles]
