/*
 * Holds the form of a new reminder and passes it to the shared editor. Opened by hand, it saves
 * when the user presses the button; opened with `voiceData`, it starts from what was heard and
 * also saves by itself after a pause. Both ways go through the same `save`.
 */
import { useEffect, useEffectEvent, useState } from 'react'

import { shownTime } from '#/components/timeEntry/wallTime'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppRoute } from '#/shell/navigation'
import { createReminderItem } from '#/storage/reminderStore'

import { newReminderId } from '../reminders'
import { ReminderEditor } from './ReminderEditor'
import { applyVoicePrefill, initReminder, reminderTypeOf } from './reminderForm'
import { useReminderSave } from './useReminderSave'

/** Time for the user to correct what the voice assistant heard. */
const spokenSaveDelay = 2000

export function AddReminderScreen() {
  const spoken = useAppRoute<'AddReminderScreen'>().params?.voiceData
  // Made once for the life of the screen, so a correction after the spoken save goes to the same
  // reminder.
  const [id] = useState(newReminderId)
  const [form, setForm] = useState(() =>
    spoken ? applyVoicePrefill(initReminder(now()), spoken) : initReminder(now()),
  )
  const onSavePress = useReminderSave({
    id,
    write: createReminderItem,
    savedMessage: t('tracking.reminder_toaster_text'),
  })

  function save() {
    void onSavePress(form)
    logInBackground(Constants.REMINDERS, {
      tracking_type: form.type,
      reminders_type: reminderTypeOf(form),
    })
  }

  // Lets the timer save the form as it is when it fires, without `save` restarting the wait at
  // each render.
  const saveSpoken = useEffectEvent(save)
  const { category, countdownHours, countdownMinutes, repeatsDaily } = form
  const { half } = shownTime(form.fixedTime, true)
  // A change of any of these values starts the wait again.
  useEffect(() => {
    if (!spoken) return
    const timer = setTimeout(saveSpoken, spokenSaveDelay)
    // Runs before each new wait and when the screen closes, so leaving early saves nothing.
    return () => clearTimeout(timer)
  }, [spoken, category, countdownHours, countdownMinutes, repeatsDaily, half])

  return (
    <ReminderEditor
      title={t('tracking.newReminders')}
      form={form}
      onChange={setForm}
      onSave={save}
    />
  )
}
