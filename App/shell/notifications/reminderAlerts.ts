/** The notifications of the user's reminders. */
import { notifications } from '#/platform/notifications'
import { formatDate, getTimeFormat, type Moment, toDate } from '#/shell/dates'
import { monthsEng } from '#/shell/locale'
import { orElse } from '#/storage/failure'
import { readRecords } from '#/storage/reads'
import { type ReminderSchema } from '#/storage/records'

import { ScheduleReminderLocalNotification } from './scheduler'

/** "May 10, 2026 , 14:30"; notifications are in English in every language. */
export function reminderTimeText(time: Moment, is24Hour: boolean): string {
  const date = toDate(time)
  const day = `${monthsEng[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}`
  return `${day} , ${formatDate(date, is24Hour ? 'HH:mm' : 'hh:mm A')}`
}

/** What a reminder's notifications and its dialog say. */
export function reminderText({ reminderName, time }: ReminderSchema, is24Hour: boolean): string {
  return `${reminderName} ${reminderTimeText(time, is24Hour)}`
}

/** Replaces the reminder's pending notification. */
export async function scheduleReminderAlert(reminder: ReminderSchema): Promise<void> {
  const { id, reminderType, repeatType, time } = reminder
  await ScheduleReminderLocalNotification(
    toDate(time),
    'Reminder',
    reminderText(reminder, await getTimeFormat(true)),
    parseInt(id, 10),
    { screen: 'ReminderScreen', reminderType },
    repeatType,
  )
}

/** Schedules every reminder on the phone anew, those of other accounts too. */
export async function scheduleReminderNotification(): Promise<void> {
  const reminders = await orElse([], () => readRecords('ReminderSchema'))
  await Promise.all(reminders.map(scheduleReminderAlert))
}

export function cancelReminderAlert(id: string): Promise<void> {
  return notifications.cancel(String(parseInt(id, 10)))
}

/** Of every stored reminder, so it has to come before their rows are removed. */
export async function cancelReminderAlerts(): Promise<void> {
  for (const { id } of await readRecords('ReminderSchema')) await cancelReminderAlert(id)
}
