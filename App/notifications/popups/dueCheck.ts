import { now } from '#/platform/clock'
import { deviceLocale } from '#/platform/locale'
import { notifications } from '#/platform/notifications'
import { NavigationService } from '#/shell/navigation'
import { reminderText, scheduleReminderNotification } from '#/shell/notifications'
import { type ReminderSchema } from '#/storage/records'
import { repeatReminderAt } from '#/storage/reminderStore'

import { caughtUpTime, isDue, isOverdue } from '../reminderRules'
import { readOwnReminders } from '../reminders'

export const alertChannel = { id: 'default', name: 'Default Channel' }

/** Follows a change of a reminder's time. An open list would go on showing the old one. */
export async function afterMove(): Promise<void> {
  if (NavigationService.getNavigator()?.getCurrentRoute()?.name === 'ReminderScreen') {
    NavigationService.popToTopStack()
  }
  await scheduleReminderNotification()
}

function ring(reminder: ReminderSchema): Promise<void> {
  return notifications.display({
    title: 'Reminder',
    body: reminderText(reminder, deviceLocale.uses24HourClock()),
    data: {},
    pressAction: 'reminder',
    channelId: alertChannel.id,
  })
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
  for (const reminder of due) ring(reminder).catch(console.warn)
  return due
}
