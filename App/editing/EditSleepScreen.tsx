/*
 * Edits the duration of a sleep entry. The stored duration in whole seconds starts the state, the
 * picker replaces it, and saving passes the new and the stored duration, both through sleepValues.
 */
import { FormSection } from '#/components/entryFields/FormSection'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { sleepValues } from '#/services/entries/entryValues'
import { useAppRoute } from '#/shell/navigation'

import { pickerEnds } from './duration/durationRules'
import { EditDuration } from './duration/EditDuration'
import { wholeSeconds } from './editRules'
import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

export function EditSleepScreen() {
  const edit = useEdit(useAppRoute<'EditSleepScreen'>().params)
  const stored = wholeSeconds(edit.item.durationTotal)
  const [seconds, setSeconds] = useEntered(stored)

  function handleValidations() {
    // The picker never hands over 0, because it stays open on it. This stops an entry that already
    // came with a duration of 0: the alert is shown and nothing is saved.
    if (seconds === 0) return void systemAlert.show({ message: t('calendar.timer_alert') })
    void edit.save(sleepValues(seconds), sleepValues(stored))
  }

  return (
    <EditScreen
      edit={edit}
      name="edit_sleep_screen"
      title={t('sleep.header_title')}
      textStartTime
      onSave={handleValidations}
    >
      <FormSection title={t('sleep.duration')}>
        <EditDuration
          seconds={seconds}
          pickerEnd={pickerEnds.sleep}
          onChange={setSeconds}
          isLocked={edit.isLocked}
        />
      </FormSection>
    </EditScreen>
  )
}
