/*
 * Edits the pain level of a contraction below its measured times. The moment, the duration and the
 * frequency are only drawn, as fixed rows, and the pain level is the one value kept in state here.
 * Saving builds the new and the old set of values from a pain level alone.
 */
import { StyleSheet, View } from 'react-native'

import { FormSection } from '#/components/entryFields/FormSection'
import { PainLevels } from '#/components/entryFields/PainLevels'
import { timerText } from '#/components/timer'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { useAppRoute } from '#/shell/navigation'

import { editedContraction, painLevelOf, wholeSeconds } from '../editRules'
import { FixedValue } from '../FixedValue'
import { EditScreen } from '../frame/EditScreen'
import { useEdit } from '../frame/useEdit'

import { TrackingDateTime } from './TrackingDateTime'

/** What the stopwatch measured stays; the pain and the note can be changed. */
export function EditContractionScreen() {
  const edit = useEdit(useAppRoute<'EditContractionScreen'>().params, { notice: 'never' })
  // Both are read for display and are left out of what is saved, so a change of the pain can't
  // alter them. Each becomes whole seconds before timerText writes it.
  const { durationTotal, frequency } = edit.item
  const [painLevel, setPainLevel] = useEntered(painLevelOf(edit.item))
  return (
    <EditScreen
      edit={edit}
      name="edit_contraction_screen"
      title={t('contractions.title')}
      onSave={() =>
        void edit.save(editedContraction(painLevel), editedContraction(painLevelOf(edit.item)))
      }
    >
      <View style={styles.measured}>
        <TrackingDateTime moment={edit.time} />
        <FixedValue name={t('sleep.duration')} value={timerText(wholeSeconds(durationTotal))} />
        <FixedValue name={t('contractions.frequency')} value={timerText(wholeSeconds(frequency))} />
      </View>
      <FormSection title={t('contractions.pain')}>
        <PainLevels level={painLevel} onChoose={setPainLevel} />
      </FormSection>
    </EditScreen>
  )
}

const styles = StyleSheet.create({ measured: { gap: 10 } })
