/*
 * Collects an amount, a time, a note and a picture, and hands them to `saving` as one entry. A
 * spoken amount is first placed on the scale as `start` and given to the field; what the field
 * reports through `onChange` is what gets saved. Speech and the button share the same `save`.
 */
import { useState } from 'react'

import {
  EntryScreen,
  NoteField,
  useEntryPicture,
  useEntrySave,
  useSaveByItself,
} from '#/components/entry'
import { MeasurementField } from '#/components/entryFields/MeasurementField'
import { type Measurement, useMeasuringScale } from '#/components/measurement'
import {
  amountOnScale,
  entryFields,
  type SpokenAmount,
} from '#/components/measurement/measurementRules'
import { TrackingPicture } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { type Moment } from '#/shell/dates'

interface Props {
  measurement: Measurement
  spoken: SpokenAmount
  isByVoice?: boolean
}

const screens = {
  Height: {
    name: 'growth_screen',
    title: 'baby_growth.header',
    voiceSaveDelay: 500,
  },
  Weight: {
    name: 'weight_screen',
    title: 'tracking.weight',
    voiceSaveDelay: 800,
  },
} as const

/** Records a baby's length or weight, by ruler or by number. */
export function MeasurementView({ measurement, spoken, isByVoice = false }: Props) {
  const { name, title, voiceSaveDelay } = screens[measurement]
  const scale = useMeasuringScale(measurement)
  // Is 0 while there is no scale, which also holds back the saving by itself.
  const start = scale ? amountOnScale(measurement, spoken, scale) : 0
  // Begins at 0 even with a spoken amount, so nothing can be saved before the field has reported
  // one.
  const [amount, setAmount] = useState(0)
  const [time, setTime] = useState<Moment>(now)
  const [note, setNote] = useState('')
  const { picture, choose } = useEntryPicture()
  const saving = useEntrySave({ trackingMode: isByVoice ? 'voice' : 'manual' })

  const save = () => {
    // Repeats the check behind `isIncomplete`, because the automatic save doesn't go through the
    // button.
    if (!scale || amount === 0) return
    const fields = entryFields(measurement, amount, scale.unit)
    void saving.save({ ...fields, trackAt: time, remark: note.trim(), picture })
  }
  // Both conditions count: an amount in the route without speech waits for the button, and so does
  // speech without a usable amount.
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
      <MeasurementField
        measurement={measurement}
        scale={scale}
        start={start}
        onChange={setAmount}
        isLocked={saving.isSaving}
      />
      <NoteField note={note} onChange={setNote} isLocked={saving.isSaving} />
      <TrackingPicture onPicChange={choose} isEditable={!saving.isSaving} />
    </EntryScreen>
  )
}
