import { FormSection } from '#/components/entryFields/FormSection'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { sleepValues } from '#/services/entries/entryValues'
import { useAppRoute } from '#/shell/navigation'

import { pickerEnds } from './duration/durationRules'
import { EditDuration } from './duration/EditDuration'
import { wholeSeconds } from './editRules'
import { EditScreen } from './frame/EditScreen'
import { useEntered } from './frame/useCurrentEntry'
import { useEdit } from './frame/useEdit'

export function EditSleepScreen() {
  const edit = useEdit(useAppRoute<'EditSleepScreen'>().params)
  const [seconds, setSeconds] = useEntered(wholeSeconds(edit.item.durationTotal))

  function handleValidations() {
    if (seconds === 0) return void systemAlert.show({ message: t('calendar.timer_alert') })
    void edit.save(sleepValues(seconds))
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
