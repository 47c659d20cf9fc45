import { useState } from 'react'

import { PickerField } from '#/components/form/PickerField'
import { CustomMeasurementsView } from '#/components/measurement'
import { useLoaded } from '#/components/useLoaded'
import { labelOf, t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { usesImperialUnits } from '#/shell/units'

const { UNIT_LB, UNIT_KG, UNIT_INCH, UNIT_CM } = GlobalConstants

const measures = {
  Weight: { header: 'my_baby.weight', imperial: UNIT_LB, metric: UNIT_KG },
  Height: { header: 'my_baby.length', imperial: UNIT_INCH, metric: UNIT_CM },
} as const

/** Whether a form is in pounds and inches, which it keeps. Nothing until the setting has been read. */
export function useMeasuresImperial(): boolean | undefined {
  return useLoaded('units', usesImperialUnits).value
}

interface Props {
  measurement: keyof typeof measures
  label: string
  value: number
  isImperial: boolean
  onChange: (value: number) => void
  isLocked?: boolean
}

/** A birth weight or length, which is entered on the ruler's sheet. */
export function MeasureField({ measurement, value, onChange, ...props }: Props) {
  const [isOpen, setOpen] = useState(false)
  const { header, imperial, metric } = measures[measurement]
  const unit = labelOf('units', props.isImperial ? imperial : metric)
  return (
    <>
      <PickerField
        label={props.label}
        value={value > 0 ? `${value}  ${unit}` : ''}
        icon="next"
        isLocked={props.isLocked}
        onPress={() => setOpen(true)}
      />
      {isOpen && (
        <CustomMeasurementsView
          measurement={measurement}
          isImperial={props.isImperial}
          value={value}
          headerText={t(header)}
          getMeasurement={(entered) => {
            setOpen(false)
            onChange(entered)
          }}
        />
      )}
    </>
  )
}
