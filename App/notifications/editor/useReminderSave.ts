import { useRef } from 'react'

import { useLeave } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { GlobalConstants } from '#/shell/constants'
import { scheduleReminderNotification } from '#/shell/notifications'
import { getStoredText } from '#/shell/storedValues'
import { type Failure } from '#/storage/failure'
import { type ReminderSchema } from '#/storage/records'

import { tellFailure } from '../reminders'
import { offerExactAlarms } from './exactAlarmOffer'
import { type ReminderForm, toReminder } from './reminderForm'

interface Options {
  id: string
  write: (reminder: ReminderSchema) => Promise<Failure | undefined>
  savedMessage: string
}

/** Saves the form and closes the screen, or says why not and stays. */
export function useReminderSave({ id, write, savedMessage }: Options) {
  const leave = useLeave()
  /** Stays true after a save, so that a touch while the screen closes saves nothing more. */
  const isSaving = useRef(false)

  return async function onSavePress(form: ReminderForm): Promise<void> {
    if (isSaving.current) return
    const content = toReminder(form, now())
    if (!content) return void ToastMessage(t('calendar.timer_alert'))

    isSaving.current = true
    const userName = await getStoredText(GlobalConstants.USER_NAME)
    // Without an owner the reminder would be in nobody's list.
    if (!userName || (await write({ ...content, id, userName }))) {
      isSaving.current = false
      return tellFailure()
    }
    ToastMessage(savedMessage)
    void scheduleReminderNotification()
    leave()
    await offerExactAlarms().catch(console.warn)
  }
}
