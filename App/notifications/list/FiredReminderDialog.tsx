import { now } from '#/platform/clock'
import { type PressedNotification } from '#/platform/notifications'
import { useAppNavigation } from '#/shell/navigation'
import { readScreenTarget, scheduleReminderAlert } from '#/shell/notifications'
import { type ReminderSchema } from '#/storage/records'

import { ReminderDialog } from '../ReminderDialog'
import { durationOf, isCountdown, repeatedTime, storedTime } from '../reminderRules'
import { removeReminder, repeatReminder } from '../reminders'

interface Props {
  notification: PressedNotification
  /** Missing if it has been deleted since. */
  reminder?: ReminderSchema
  onHide: () => void
}

/** For the notification whose press started the app. Either answer closes the list too. */
export function FiredReminderDialog({ notification, reminder, onHide }: Props) {
  const navigation = useAppNavigation()

  async function stop() {
    onHide()
    if (await removeReminder(notification.id)) navigation.goBack()
  }

  async function repeat() {
    if (!reminder) return
    onHide()
    const time = repeatedTime(reminder, now())
    if (!(await repeatReminder(reminder.id, time))) return
    navigation.goBack()
    // The stored time of a countdown may have passed already, so its alert counts from this press.
    await scheduleReminderAlert(
      isCountdown(reminder)
        ? { ...reminder, time: storedTime(now() + durationOf(reminder)), repeatType: false }
        : { ...reminder, time, repeatType: true },
    )
  }

  return (
    <ReminderDialog
      title={notification.body}
      reminderType={readScreenTarget(notification.data)?.reminderType}
      onClose={() => void stop()}
      onPressYes={() => void repeat()}
      closePopup={onHide}
    />
  )
}
