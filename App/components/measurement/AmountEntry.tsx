import { useRef, useState } from 'react'
import { type TextInput, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { CustomVolumeSlider } from '#/components/ruler'
import { labelOf } from '#/i18n'
import { type Amount } from '#/shell/units'

import { CustomMeasurementView } from './CustomMeasurementView'
import { lastMark, type MeasuringUnit, type UnitMarks, unitMarks } from './unitMarks'

interface Props {
  unit: MeasuringUnit
  /** The largest amount. */
  maximum: number
  /** Where the ruler stands until the user enters an amount: till then, a change of it moves the ruler. */
  start?: Amount
  /** Called with each amount, from the ruler or the field, and with a `start` above 0. */
  onChange: (amount: number) => void
  /** What is measured, for whoever can't see it. */
  label: string
  /** In place of those that the unit has elsewhere. */
  marks?: UnitMarks
  isEditable?: boolean
  showInput?: boolean
}

/** An amount in one unit, to be dragged on a ruler or typed into the field below it. */
export function AmountEntry(props: Props) {
  const { unit, maximum, start = 0, onChange, label, isEditable = true, showInput } = props
  const { isCoarse, ...marks }: UnitMarks = props.marks ?? unitMarks[unit]
  const { text } = useAppearance()
  const field = useRef<TextInput>(null)
  const [entry, setEntry] = useState({ value: start, start })
  const [isTouched, setTouched] = useState(false)
  const [reading, setReading] = useState(Number(start) || 0)
  const [isTyping, setTyping] = useState(false)
  const [isByHand, setByHand] = useState(false)
  if (!isTouched && !Object.is(entry.start, start)) setEntry({ value: start, start })

  const enter = (value: number) => {
    setTouched(true)
    setByHand(false)
    setEntry({ value, start })
  }

  return (
    <View>
      <CustomVolumeSlider
        {...marks}
        maxSliderValue={lastMark(maximum, marks.multiplicity)}
        restrictPoint={maximum}
        accuracy={!(isCoarse && isByHand)}
        value={entry.value}
        changeValue={(value) => {
          setReading(value)
          onChange(value)
        }}
        onScrollBeginDrag={() => {
          setTouched(true)
          setByHand(true)
          field.current?.blur()
        }}
        scrollEnabled={isEditable}
        numberColor={text}
        aria-label={label}
        units={labelOf('units', unit)}
      />
      <CustomMeasurementView
        value={isTyping ? entry.value : reading}
        maxValue={maximum}
        textInputValue={enter}
        units={labelOf('units', unit)}
        isEditable={isEditable}
        showInput={showInput}
        aria-label={label}
        inputRef={(shown) => {
          field.current = shown
        }}
        onFocus={() => {
          enter(reading)
          setTyping(true)
        }}
        onBlur={() => setTyping(false)}
        // A digit that is typed over the same digit changes no text, so only this event reports it.
        onSubmitEditing={() => {
          onChange(reading)
          field.current?.blur()
        }}
      />
    </View>
  )
}
