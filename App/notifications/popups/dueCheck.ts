import { now } from '#/platform/clock'
import { deviceLocale } from '#/platform/locale'
import { type ImmediateNotification, notifications } from '#/platform/notifications'
import { NavigationService } from '#/shell/navigation'
import { reminderText, scheduleReminderNotification } from '#/shell/notifications'
import { type ReminderSchema } from '#/storage/records'
import { repeatReminderAt } from '#/storage/reminderStore'

import { caughtUpTime, isDue, isOverdue, repeatedTime } from '../reminderRules'
import { readOwnReminders, removeReminder, repeatReminder } from '../reminders'

export const alertChannel = { id: 'default', name: 'Default Channel' }

/** An open list would go on showing the old state. Other screens stay: they may hold an unsaved entry. */
function closeList(): void {
  if (NavigationService.routeInFront() === 'ReminderScreen') {
    NavigationService.popToTopStack()
  }
}

async function afterMove(): Promise<void> {
  closeList()
  await scheduleReminderNotification()
}

export async function stopDueReminder({ id }: ReminderSchema): Promise<void> {
  if (await removeReminder(id)) closeList()
}

/**
 * A countdown that is answered more than a round late catches up at once. The next check would do
 * that too, but doesn't come if the phone is put away, and the next round would pass in silence.
 */
export async function repeatDueReminder(due: ReminderSchema): Promise<void> {
  const at = now()
  const repeated = { ...due, time: repeatedTime(due, at), repeatType: true }
  const time = isOverdue(repeated, at) ? caughtUpTime(repeated, at) : repeated.time
  if (await repeatReminder(due.id, time)) await afterMove()
}

export function alertOf(reminder: ReminderSchema): ImmediateNotification {
  return {
    title: 'Reminder',
    body: reminderText(reminder, deviceLocale.uses24HourClock()),
    data: {},
    pressAction: 'reminder',
    channelId: alertChannel.id,
  }
}

/** Rings the reminders of this minute and resolves to them; moves the overdue ones forward. */
export async function getReminderTime(): Promise<ReminderSchema[]> {
  const reminders = await readOwnReminders()
  const at = now()
  const overdue = reminders.filter((reminder) => isOverdue(reminder, at))
  const failures = await Promise.all(
    overdue.map((reminder) => repeatReminderAt(reminder.id, caughtUpTime(reminder, at))),
  )
  if (failures.some((failure) => !failure)) await afterMove()

  const due = reminders.filter((reminder) => isDue(reminder, at))
  // The dialog shows also where the phone refuses the notification.
  for (const reminder of due) notifications.display(alertOf(reminder)).catch(console.warn)
  return due
}
