/*
 * Edits a weight or a height with one shared component, which takes its name, title and entry
 * fields from a table. The stored amount is converted to the user's scale for the start, and
 * saving writes the amount in the unit of that scale.
 */
import { MeasurementField } from '#/components/entryFields/MeasurementField'
import { type Measurement, useMeasuringScale } from '#/components/measurement'
import { amountOnScale, entryFields } from '#/components/measurement/measurementRules'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { useAppRoute } from '#/shell/navigation'

import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

export const EditWeightScreen = () => <EditMeasurement measurement="Weight" />

export const EditGrowthScreen = () => <EditMeasurement measurement="Height" />

/**
 * The field names the amount and, with "Unit" added, its unit: "weight" reads weight and
 * weightUnit from the entry.
 */
const screens = {
  Weight: { name: 'edit_weight_screen', title: 'tracking.weight', field: 'weight' },
  Height: { name: 'edit_growth_screen', title: 'tracking.growth', field: 'height' },
} as const

/** Shows the measurement in the user's units and saves it in them, whatever it was stored in. */
function EditMeasurement({ measurement }: { measurement: Measurement }) {
  const { name, title, field } = screens[measurement]
  const edit = useEdit(useAppRoute<'EditWeightScreen' | 'EditGrowthScreen'>().params)
  const scale = useMeasuringScale(measurement)
  const stored = { amount: edit.item[field], unit: edit.item[`${field}Unit`] }
  // Without a scale the start is 0, and an amount of 0 marks the screen as incomplete.
  const start = scale ? amountOnScale(measurement, stored, scale) : 0
  const [amount, setAmount] = useEntered(start)

  function save() {
    if (!scale) return
    // Entered and starting amounts go through the same conversion with the same unit, so the two
    // sets differ only by the amount.
    const valuesOf = (measured: number) => entryFields(measurement, measured, scale.unit)
    void edit.save(valuesOf(amount), valuesOf(start))
  }

  return (
    <EditScreen edit={edit} name={name} title={t(title)} isIncomplete={amount === 0} onSave={save}>
      <MeasurementField
        measurement={measurement}
        scale={scale}
        start={start}
        onChange={setAmount}
        isLocked={edit.isLocked}
      />
    </EditScreen>
  )
}
