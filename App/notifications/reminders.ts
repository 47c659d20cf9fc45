/** What the list and the popups both do with the user's reminders. */
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { getStoredUserName } from '#/shell/storedValues'
import { type ReminderSchema } from '#/storage/records'
import { deleteReminder, getReminders, repeatReminderAt } from '#/storage/reminderStore'

export const newReminderId = () => String(Math.floor(Math.random() * 1_000_000_000))

/** Those of the signed-in user, as they are stored. */
export async function readOwnReminders(): Promise<ReminderSchema[]> {
  const userName = await getStoredUserName()
  return userName ? getReminders(userName) : []
}

export function tellFailure(): void {
  ToastMessage(t('generic.error_message'))
}

/** False, and the user is told, if it stays. */
export async function removeReminder(id: string): Promise<boolean> {
  const failure = await deleteReminder(id)
  if (failure) tellFailure()
  return !failure
}

/** False, and the user is told, if the new time could not be stored. */
export async function repeatReminder(id: string, time: string): Promise<boolean> {
  const failure = await repeatReminderAt(id, time)
  if (failure) tellFailure()
  return !failure
}
