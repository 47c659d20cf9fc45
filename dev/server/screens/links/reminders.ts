import type { ScreenLink } from '../link'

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

export const links: ScreenLink[] = [
  { title: 'Reminders', route: 'ReminderScreen' },
  {
    title: 'Reminders, as the press on a notification opens them',
    route: 'ReminderScreen',
    params: {
      notificationData: {
        id: '1',
        title: 'Reminder',
        body: 'Pumping May 10, 2026 , 14:30',
        data: {},
      },
    },
  },
  { title: 'A new reminder', route: 'AddReminderScreen' },
  {
    title: 'A countdown, as the voice assistant opens it',
    route: 'AddReminderScreen',
    params: {
      voiceData: { type: 'Bottle', category: '3', reminderType: 'Countdown', countdownHours: '3' },
    },
  },
  { title: 'A reminder to edit', route: 'EditReminderScreen', params: { reminderData } },
]
