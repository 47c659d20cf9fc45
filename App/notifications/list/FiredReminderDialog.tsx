/*
 * Asks about a reminder that rang and applies the answer to the stored one: stop removes it,
 * repeat moves it to another time. The list is left only if that call gives a truthy result.
 */
import { now } from '#/platform/clock'
import { type PressedNotification } from '#/platform/notifications'
import { useAppNavigation } from '#/shell/navigation'
import { readScreenTarget } from '#/shell/notifications'
import { orElse } from '#/storage/failure'

import { postponeAlert, reminderIdOf } from '../alerts/reminderAlerts'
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
  const reminderId = reminderIdOf(notification.id)

  async function stop() {
    onHide()
    if (await removeReminder(reminderId)) navigation.goBack()
  }

  async function repeat() {
    // Read here, since the press can come before the list has loaded.
    const reminder = (await orElse([], readOwnReminders)).find(({ id }) => id === reminderId)
    // Without a reminder of this id nothing changes, and the dialog stays open.
    if (!reminder) return
    onHide()
    const time = repeatedTime(reminder, now())
    // A countdown starts over from the press, not from the ring: 2 hours, answered at 15:00, pass
    // 17:00 as the last argument. A fixed time skips this step.
    if (isCountdown(reminder)) postponeAlert(reminderId, time, now() + durationOf(reminder))
    if (await repeatReminder(reminderId, time)) navigation.goBack()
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
