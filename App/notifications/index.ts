export { AddReminderScreen } from './editor/AddReminderScreen'
export { EditReminderScreen } from './editor/EditReminderScreen'
export { ReminderScreen } from './list/ReminderScreen'
export { NotificationPopups } from './popups/NotificationPopups'
