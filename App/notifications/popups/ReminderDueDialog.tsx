import { useEffect, useState } from 'react'

import { notifications } from '#/platform/notifications'
import { isAndroid } from '#/platform/os'
import { startPeriodicTimer } from '#/platform/periodicTimer'
import { type ReminderSchema } from '#/storage/records'

import { reminderText } from '../alerts/reminderAlerts'
import { ReminderDialog } from '../ReminderDialog'
import { alertChannel, getReminderTime, repeatDueReminder, stopDueReminder } from './dueCheck'

/** Shorter than a minute, so that no minute is missed. */
const checkPeriod = 40_000

/** Watches the reminders while the app runs, and shows the one that fell due last. */
export function ReminderDueDialog() {
  const [due, setDue] = useState<ReminderSchema>()

  useEffect(() => {
    if (isAndroid) notifications.createChannel(alertChannel).catch(console.warn)
    const show = (reminders: ReminderSchema[]) => setDue((shown) => reminders.at(-1) ?? shown)
    return startPeriodicTimer(() => getReminderTime().then(show, console.warn), checkPeriod)
  }, [])

  if (!due) return null
  const hide = () => setDue(undefined)

  const answer = (action: (reminder: ReminderSchema) => Promise<void>) => () => {
    hide()
    action(due).catch(console.warn)
  }

  return (
    <ReminderDialog
      // One that replaces another has to be seen first, too.
      key={due.id}
      comesByItself
      title={reminderText(due.reminderName, due.time)}
      reminderType={due.reminderType}
      onClose={answer(stopDueReminder)}
      onPressYes={answer(repeatDueReminder)}
      closePopup={hide}
    />
  )
}
