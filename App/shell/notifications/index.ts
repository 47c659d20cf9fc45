export { type NotificationData, readScreenTarget, type ScreenTarget } from './notificationData'
export {
  cancelFreezer1Notifications,
  cancelFreezer2Notifications,
  cancelNotifications,
  matchMilkNotifications,
  scheduleFreezer1Notifications,
  scheduleFreezer2Notifications,
} from './milkNotifications'
export { diffInSecs, type MilkNotificationEntry } from './milkRules'
export {
  addBirthdayPopup,
  type BirthdayPopupEntry,
  birthdayPopupTime,
  cancelBCANotifications,
  cancelBdayNotifications,
  checkDays,
  checkDaysDiff,
  isEntryOf,
  type QuestionnairePopupEntry,
  scheduleBdayNotification,
} from './popupBookkeeping'
export { PushController } from './PushController'
export {
  cancelReminderAlert,
  cancelReminderAlerts,
  reminderText,
  scheduleReminderAlert,
  scheduleReminderNotification,
} from './reminderAlerts'
export {
  checkNotificationPermission,
  createNotificationChannel,
  newNotificationId,
  ScheduleLocalNotification,
  ScheduleReminderLocalNotification,
} from './scheduler'
