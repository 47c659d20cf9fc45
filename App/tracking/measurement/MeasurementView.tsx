import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import {
  EntryScreen,
  NoteField,
  useEntryPicture,
  useEntrySave,
  useSaveByItself,
} from '#/components/entry'
import { AmountEntry, type Measurement, useMeasuringScale } from '#/components/measurement'
import { TrackingPicture } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { type Moment } from '#/shell/dates'

import { amountOnScale, entryFields, type SpokenAmount } from './measurementRules'

interface Props {
  measurement: Measurement
  spoken: SpokenAmount
  isByVoice?: boolean
}

const screens = {
  Height: {
    name: 'growth_screen',
    title: 'baby_growth.header',
    heading: 'baby_growth.title',
    voiceSaveDelay: 500,
  },
  Weight: {
    name: 'weight_screen',
    title: 'tracking.weight',
    heading: 'baby_weight.title',
    voiceSaveDelay: 800,
  },
} as const

/** Records a baby's length or weight, by ruler or by number. */
export function MeasurementView({ measurement, spoken, isByVoice = false }: Props) {
  const { name, title, heading, voiceSaveDelay } = screens[measurement]
  const scale = useMeasuringScale(measurement)
  const start = scale ? amountOnScale(measurement, spoken, scale) : 0
  const [amount, setAmount] = useState(0)
  const [time, setTime] = useState<Moment>(now)
  const [note, setNote] = useState('')
  const { picture, choose } = useEntryPicture()
  const saving = useEntrySave({ trackingMode: isByVoice ? 'voice' : 'manual' })

  const save = () => {
    if (!scale || amount === 0) return
    const fields = entryFields(measurement, amount, scale.unit)
    void saving.save({ ...fields, trackAt: time, remark: note.trim(), picture })
  }
  useSaveByItself(isByVoice && start > 0, save, voiceSaveDelay)

  return (
    <EntryScreen
      name={name}
      title={t(title)}
      time={time}
      onTimeChange={setTime}
      saving={saving}
      onSave={save}
      isIncomplete={amount === 0}
    >
      <View style={styles.amount}>
        <AppText role="heading" font="bold_16" align="center">
          {t(heading)}
        </AppText>
        {scale && (
          <AmountEntry
            {...scale}
            start={start}
            onChange={setAmount}
            label={t(heading)}
            isEditable={!saving.isSaving}
          />
        )}
      </View>
      <NoteField note={note} onChange={setNote} isLocked={saving.isSaving} />
      <TrackingPicture onPicChange={choose} isEditable={!saving.isSaving} />
    </EntryScreen>
  )
}

const styles = StyleSheet.create({
  /** Nothing below it jumps when the unit is known and the ruler appears. */
  amount: { minHeight: 230, paddingTop: 8 },
})
