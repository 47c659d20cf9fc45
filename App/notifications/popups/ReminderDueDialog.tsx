import { useEffect, useState } from 'react'

import { now } from '#/platform/clock'
import { deviceLocale } from '#/platform/locale'
import { notifications } from '#/platform/notifications'
import { isAndroid } from '#/platform/os'
import { startPeriodicTimer } from '#/platform/periodicTimer'
import { NavigationService } from '#/shell/navigation'
import { reminderText } from '#/shell/notifications'
import { type ReminderSchema } from '#/storage/records'

import { ReminderDialog } from '../ReminderDialog'
import { repeatedTime } from '../reminderRules'
import { removeReminder, repeatReminder } from '../reminders'
import { afterMove, alertChannel, getReminderTime } from './dueCheck'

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

  const stop = async () => {
    hide()
    if (await removeReminder(due.id)) NavigationService.popToTopStack()
  }

  const repeat = async () => {
    hide()
    if (await repeatReminder(due.id, repeatedTime(due, now()))) await afterMove()
  }

  return (
    <ReminderDialog
      title={reminderText(due, deviceLocale.uses24HourClock())}
      reminderType={due.reminderType}
      onClose={() => void stop()}
      onPressYes={() => void repeat()}
      closePopup={hide}
    />
  )
}
