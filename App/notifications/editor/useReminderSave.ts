/*
 * Gives a screen its save handler, which makes a record of the form, hands it to the caller's
 * write, and leaves only once that has succeeded.
 */
import { useLeave } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { useOneAtATime } from '#/components/useOneAtATime'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { getStoredUserName } from '#/shell/storedValues'
import { type Failure } from '#/storage/failure'
import { type ReminderSchema } from '#/storage/records'

import { tellFailure } from '../reminders'
import { offerExactAlarms } from './exactAlarmOffer'
import { type ReminderForm, toReminder } from './reminderForm'

interface Options {
  id: string
  /**
   * Resolves to undefined on success; a Failure keeps the screen open.
   */
  write: (reminder: ReminderSchema) => Promise<Failure | undefined>
  savedMessage: string
}

/** Saves the form and closes the screen, or says why not and stays. */
export function useReminderSave({ id, write, savedMessage }: Options) {
  const leave = useLeave()
  const { run } = useOneAtATime()

  async function save(form: ReminderForm): Promise<void> {
    // The clock is read at the save, so a fixed time that passed while the editor was open is
    // refused.
    const content = toReminder(form, now())
    if (!content) return void ToastMessage(t('calendar.timer_alert'))

    const userName = await getStoredUserName()
    // Without an owner the reminder would be in nobody's list.
    if (!userName || (await write({ ...content, id, userName }))) return tellFailure()
    ToastMessage(savedMessage)
    leave()
    // Comes last, and a failure is only logged, since the reminder is already stored.
    await offerExactAlarms().catch(console.warn)
  }

  return (form: ReminderForm) => run(() => save(form))
}
