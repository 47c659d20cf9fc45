/** What the list and the popups both do with the user's reminders. */
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { cancelReminderAlert } from '#/shell/notifications'
import { getStoredUserName } from '#/shell/storedValues'
import { type ReminderSchema } from '#/storage/records'
import { deleteReminder, getReminders, repeatReminderAt } from '#/storage/reminderStore'

import { dueAt } from './reminderRules'

/** Those of the signed-in user, the earliest first. */
export async function readOwnReminders(): Promise<ReminderSchema[]> {
  const userName = await getStoredUserName()
  const reminders = userName ? await getReminders(userName) : []
  return reminders.sort((one, other) => dueAt(one) - dueAt(other))
}

export function tellFailure(): void {
  ToastMessage(t('generic.error_message'))
}

/** Deletes a reminder with its pending notification. False, and the user is told, if it stays. */
export async function removeReminder(id: string): Promise<boolean> {
  if (await deleteReminder(id)) {
    tellFailure()
    return false
  }
  await cancelReminderAlert(id).catch(console.warn)
  return true
}

/** False, and the user is told, if the new time could not be stored. */
export async function repeatReminder(id: string, time: string): Promise<boolean> {
  const failure = await repeatReminderAt(id, time)
  if (failure) tellFailure()
  return !failure
}
