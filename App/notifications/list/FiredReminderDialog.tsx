import { now } from '#/platform/clock'
import { type PressedNotification } from '#/platform/notifications'
import { timestampOf } from '#/shell/dates'
import { useAppNavigation } from '#/shell/navigation'
import { readScreenTarget, scheduleReminderAlert } from '#/shell/notifications'
import { orElse } from '#/storage/failure'

import { ReminderDialog } from '../ReminderDialog'
import { durationOf, isCountdown, repeatedTime } from '../reminderRules'
import { readOwnReminders, removeReminder, repeatReminder } from '../reminders'

interface Props {
  notification: PressedNotification
  onHide: () => void
}

/** For the notification whose press started the app. Either answer closes the list too. */
export function FiredReminderDialog({ notification, onHide }: Props) {
  const navigation = useAppNavigation()

  async function stop() {
    onHide()
    if (await removeReminder(notification.id)) navigation.goBack()
  }

  async function repeat() {
    // Read here, since the press can come before the list has loaded.
    const reminder = (await orElse([], readOwnReminders)).find(({ id }) => id === notification.id)
    if (!reminder) return
    onHide()
    const time = repeatedTime(reminder, now())
    if (!(await repeatReminder(reminder.id, time))) return
    navigation.goBack()
    // The stored time of a countdown may have passed already, so its alert counts from this press.
    await scheduleReminderAlert(
      isCountdown(reminder)
        ? { ...reminder, time: timestampOf(now() + durationOf(reminder)), repeatType: false }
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
