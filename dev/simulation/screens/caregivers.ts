import {
  changeCaregiver as change,
  removeCaregiver,
  saveCaregiver as save,
} from '#/family/caregivers/caregiverChanges'
import { UserActions } from '#/state/user'

import { store, succeeds } from './shared'

/** The list asks each time it comes forward. */
export const openCaregivers = () => succeeds(UserActions.getCareGivers())

const isSaved = (outcome: Awaited<ReturnType<typeof save>>) => ['sent', 'kept'].includes(outcome)

export const addCaregiver = async (caregiver: Parameters<typeof save>[1]) =>
  isSaved(await save(store(), caregiver))

export const changeCaregiver = async (changes: Parameters<typeof change>[1]) =>
  isSaved(await change(store(), changes))

export const dismissCaregiver = (id: string) => removeCaregiver(store(), id)
