/*
 * Samples for the list of reminders, a new one and an edited one. Two of them imitate an entry
 * from outside, by a notification or the voice assistant, and pass the data such an entry brings.
 */
import type { RouteSamples } from '../sample'

/**
 * The time has its own offset, so it is the same instant in any time zone: 14:30 at +02:00 is
 * 12:30 UTC.
 */
const reminderData = {
  id: '1',
  reminderName: 'Pumping',
  category: 2,
  type: 'Pumping',
  description: '',
  reminderType: 'Countdown',
  time: '2026-05-10T14:30:00+02:00',
  repeatType: true,
  countdownHours: 2,
  countdownMinutes: 30,
  userName: '',
}

/**
 * The voice data has its category and hours as strings, while reminderData has them as numbers.
 */
export const reminders = {
  ReminderScreen: [
    { title: 'Reminders' },
    {
      title: 'Reminders, as the press on a notification opens them',
      params: {
        notificationData: {
          id: '1',
          title: 'Reminder',
          body: 'Pumping May 10, 2026 , 14:30',
          data: {},
        },
      },
    },
  ],
  AddReminderScreen: [
    { title: 'A new reminder' },
    {
      title: 'A countdown, as the voice assistant opens it',
      closesItself: true,
      params: {
        voiceData: {
          type: 'Bottle',
          category: '3',
          reminderType: 'Countdown',
          countdownHours: '3',
        },
      },
    },
  ],
  EditReminderScreen: [{ title: 'A reminder to edit', params: { reminderData } }],
} satisfies Partial<RouteSamples>
