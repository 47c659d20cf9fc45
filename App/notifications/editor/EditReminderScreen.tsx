import { useState } from 'react'

import { t } from '#/i18n'
import { useAppRoute } from '#/shell/navigation'
import { cancelReminderAlert } from '#/shell/notifications'
import { type ReminderSchema } from '#/storage/records'
import { updateReminderItem } from '#/storage/reminderStore'

import { ReminderEditor } from './ReminderEditor'
import { loadSavedInfo } from './reminderForm'
import { useReminderSave } from './useReminderSave'

/** The old notification must not ring even if no new one can be scheduled. */
async function replaceReminder(reminder: ReminderSchema) {
  const failure = await updateReminderItem(reminder)
  if (!failure) await cancelReminderAlert(reminder.id).catch(console.warn)
  return failure
}

export function EditReminderScreen() {
  const { reminderData } = useAppRoute<'EditReminderScreen'>().params
  const [form, setForm] = useState(() => loadSavedInfo(reminderData))
  const onSavePress = useReminderSave({
    id: reminderData.id,
    write: replaceReminder,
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
