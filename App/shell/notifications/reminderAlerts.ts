/** The notifications of the user's reminders. */
import { formatDate, getTimeFormat, type Moment, toDate } from '#/shell/dates'
import { monthsEng } from '#/shell/locale'
import { orElse } from '#/storage/failure'
import { readRecords } from '#/storage/reads'

import { ScheduleReminderLocalNotification } from './scheduler'

/** "May 10, 2026 , 14:30"; notifications are in English in every language. */
export function reminderTimeText(time: Moment, is24Hour: boolean): string {
  const date = toDate(time)
  const day = `${monthsEng[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}`
  return `${day} , ${formatDate(date, is24Hour ? 'HH:mm' : 'hh:mm A')}`
}

/** Schedules every reminder on the phone anew, those of other accounts too; each replaces its own notification. */
export async function scheduleReminderNotification(): Promise<void> {
  const [reminders, is24Hour] = await Promise.all([
    orElse([], () => readRecords('ReminderSchema')),
    getTimeFormat(true),
  ])
  await Promise.all(
    reminders.map(({ id, reminderName, reminderType, repeatType, time }) =>
      ScheduleReminderLocalNotification(
        toDate(time),
        'Reminder',
        `${reminderName} ${reminderTimeText(time, is24Hour)}`,
        parseInt(id, 10),
        { screen: 'ReminderScreen', reminderType },
        repeatType,
      ),
    ),
  )
}
