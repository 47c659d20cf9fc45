import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'

import { EndingSideChoice } from '#/components/entryFields/EndingSideChoice'
import { TitledChoice } from '#/components/entryFields/TitledChoice'
import { AmountEntry, type VolumeSetting } from '#/components/measurement'
import { labelOf, t } from '#/i18n'
import { type AmountField, type Amounts, sideOfField, withAmount } from '#/services/milk/amounts'

interface Props {
  setting: VolumeSetting
  /** The ruler begins at the chosen one of them. To move it from outside, give this view another key. */
  amounts: Amounts
  /** The ending side. */
  lastBreast: number
  onChange: (change: { amounts: Amounts } | { lastBreast: number }) => void
  isLocked: boolean
  /** The amounts are only shown, without the ruler. */
  isFixed?: boolean
}

const fields = ['total', 'left', 'right'] as const
const sides = ['both', 'left', 'right'] as const

/** How much was pumped, and on which side it ended. One ruler serves the total and either breast. */
export function VolumeFields(props: Props) {
  const { setting, amounts, lastBreast, onChange, isLocked, isFixed } = props
  const [field, setField] = useState<AmountField>('total')

  return (
    <>
      <View>
        <TitledChoice
          title={t('breastfeeding_pump.total_volume')}
          options={fields.map((value) => ({
            value,
            label: t(`breastfeeding_pump.${value}`),
            detail: `${amounts[value]} ${labelOf('units', setting.unit)}`,
          }))}
          chosen={field}
          onChoose={(chosen) => {
            setField(chosen)
            onChange({ lastBreast: sideOfField[chosen] })
          }}
          isLocked={isLocked}
        />
        {!isFixed && (
          <ChosenAmount
            key={field}
            setting={setting}
            amount={amounts[field]}
            onChange={(value) => onChange({ amounts: withAmount(amounts, field, value) })}
            isLocked={isLocked}
          />
        )}
      </View>
      <EndingSideChoice
        sides={sides}
        lastBreast={lastBreast}
        onChange={(side) => onChange({ lastBreast: side })}
        isLocked={isLocked}
      />
    </>
  )
}

interface ChosenAmountProps extends Pick<Props, 'setting' | 'isLocked'> {
  amount: number
  onChange: (amount: number) => void
}

/** The ruler and the number field. They begin at the amount and report only what the user changes. */
function ChosenAmount({ setting, amount, onChange, isLocked }: ChosenAmountProps) {
  const [start] = useState(amount)

  // The ruler reports its start, rounded, when it appears and when the number field is touched.
  // Taken for a new total, that would split unequal sides evenly.
  const hasAppeared = useRef(false)
  const roundedStart = useRef<number>(undefined)
  useEffect(() => {
    hasAppeared.current = true
  }, [])
  const handleChangeValue = (value: number) => {
    if (!hasAppeared.current) roundedStart.current = value
    if (value === amount || value === roundedStart.current) return
    roundedStart.current = undefined
    onChange(value)
  }

  return (
    <AmountEntry
      unit={setting.unit}
      maximum={setting.maximum}
      start={start}
      onChange={handleChangeValue}
      label={t('breastfeeding_pump.total_volume')}
      isEditable={!isLocked}
    />
  )
}
