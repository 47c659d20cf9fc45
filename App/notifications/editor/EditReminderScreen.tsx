/*
 * Turns the reminder passed in the route into a form, lets the shared editor change it, and writes
 * the result back under the same id.
 */
import { useState } from 'react'

import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { useAppRoute } from '#/shell/navigation'
import { updateReminderItem } from '#/storage/reminderStore'

import { asOfNow } from '../reminderRules'
import { ReminderEditor } from './ReminderEditor'
import { loadSavedInfo } from './reminderForm'
import { useReminderSave } from './useReminderSave'

export function EditReminderScreen() {
  const { reminderData } = useAppRoute<'EditReminderScreen'>().params
  // The initializer runs on the first render only, so later renders keep the user's edits instead
  // of loading the reminder again.
  const [form, setForm] = useState(() => loadSavedInfo(asOfNow(reminderData, now())))
  const onSavePress = useReminderSave({
    id: reminderData.id,
    write: updateReminderItem,
    savedMessage: t('tracking.tracking_toaster_text'),
  })
  return (
    <ReminderEditor
      title="Edit reminder"
      form={form}
      onChange={setForm}
      onSave={() => void onSavePress(form)}
    />
  )
}
