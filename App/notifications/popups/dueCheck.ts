import { now } from '#/platform/clock'
import { type ImmediateNotification, notifications } from '#/platform/notifications'
import { NavigationService } from '#/shell/navigation'
import { type ReminderSchema } from '#/storage/records'
import { repeatReminderAt } from '#/storage/reminderStore'

import { reminderText } from '../alerts/reminderAlerts'
import { asOfNow, caughtUpTime, isDue, isOutOfStep, repeatedTime } from '../reminderRules'
import { readOwnReminders, removeReminder, repeatReminder } from '../reminders'

export const alertChannel = { id: 'default', name: 'Default Channel' }

/** The maker wants an open list closed. Other screens stay: they may hold an unsaved entry. */
function closeList(): void {
  if (NavigationService.routeInFront() === 'ReminderScreen') {
    NavigationService.popToTopStack()
  }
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
  if (await repeatReminder(due.id, asOfNow(repeated, at).time)) closeList()
}

function alertOf({ reminderName, time }: ReminderSchema): ImmediateNotification {
  return {
    title: 'Reminder',
    body: reminderText(reminderName, time),
    data: {},
    pressAction: 'reminder',
    channelId: alertChannel.id,
  }
}

/** The repeating reminders that rang at the last check. */
let ringing: readonly string[] = []

/** Rings the reminders of this minute and resolves to them; countdowns that are out of step go on. */
export async function getReminderTime(): Promise<ReminderSchema[]> {
  const reminders = await readOwnReminders()
  const at = now()
  const late = reminders.filter((reminder) => isOutOfStep(reminder, at))
  await Promise.all(late.map((each) => repeatReminderAt(each.id, caughtUpTime(each, at))))

  const due = reminders.map((reminder) => asOfNow(reminder, at)).filter((each) => isDue(each, at))
  const dueIds = due.map(({ id }) => id)
  if (ringing.some((id) => !dueIds.includes(id))) closeList()
  ringing = due.filter(({ repeatType }) => repeatType).map(({ id }) => id)
  // The dialog shows also where the phone refuses the notification.
  for (const reminder of due) notifications.display(alertOf(reminder)).catch(console.warn)
  return due
}
