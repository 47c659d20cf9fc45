export { type NotificationData, readScreenTarget, type ScreenTarget } from './notificationData'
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
  type Alert,
  checkNotificationPermission,
  createNotificationChannel,
  ScheduleLocalNotification,
} from './scheduler'
