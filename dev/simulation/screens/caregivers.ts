import { removeCaregiver, saveCaregiver as save } from '#/family/caregivers/caregiverChanges'
import { UserActions } from '#/state/user'

import { store, succeeds } from './shared'

/** The list asks each time it comes forward. */
export const openCaregivers = () => succeeds(UserActions.getCareGivers())

/** The page of a caregiver names what the user has changed, that of a new one everything. */
export const saveCaregiver = async (caregiver: Parameters<typeof save>[1]) =>
  (await save(store(), caregiver)) !== 'failed'

export const dismissCaregiver = (id: string) => removeCaregiver(store(), id)
