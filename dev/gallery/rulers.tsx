/*
 * These gallery entries show the volume slider in several units and step sizes, and once as part
 * of an amount field. `Ruler` keeps the last value that the slider reported and prints it with the
 * unit underneath, so a state shows both the drawing and its outcome. A state's props are spread
 * after the defaults, so they win: a state that passed its own `changeValue` would cut the printed
 * reading off from the slider.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AmountEntry } from '#/components/measurement'
import { CustomVolumeSlider, type CustomVolumeSliderProps } from '#/components/ruler'
import { Fonts } from '#/shell/theme'

import { type Group } from './types'

function Ruler(props: Partial<CustomVolumeSliderProps>) {
  const { text: color } = useAppearance()
  // Starts at 0 and not at `value`, so the text says 0 until the slider first calls `changeValue`.
  const [reading, setReading] = useState(0)
  return (
    <View>
      <CustomVolumeSlider changeValue={setReading} numberColor={color} {...props} />
      <Text style={[styles.reading, { color }]}>
        {reading} {props.units}
      </Text>
    </View>
  )
}

/**
 * Shared by two states that differ only in `value`. The one at the end uses 1006, which equals
 * `restrictPoint` and lies 4 below `maxSliderValue`.
 */
const ml = {
  'aria-label': 'Volume',
  units: 'ml',
  maxSliderValue: 1010,
  restrictPoint: 1006,
  multiplicity: 10,
  range: 50,
  decimalPlaces: 0,
  accuracy: true,
}

export const rulers: Group = {
  title: 'Rulers and measurements',
  states: [
    { name: 'Milk', render: () => <Ruler {...ml} value={120} /> },
    {
      name: 'Ounces, quarters only',
      // 4.3 is no multiple of 0.25: its neighbours are 4.25 and 4.5, so this state shows how a
      // value between two steps is treated.
      render: () => (
        <Ruler units="oz" maxSliderValue={34} multiplicity={0.25} range={1} value={4.3} />
      ),
    },
    {
      name: 'Inches, the narrowest labels',
      render: () => (
        <Ruler units="in" maxSliderValue={48} multiplicity={0.5} decimalPlaces={1} value={20.5} />
      ),
    },
    {
      name: 'Kilograms, the longest labels',
      // 12.345 lies between the steps 12.30 and 12.35 and needs all three decimal places.
      render: () => (
        <Ruler
          accuracy
          units="Kg"
          maxSliderValue={20.5}
          multiplicity={0.05}
          range={0.25}
          decimalPlaces={3}
          value={12.345}
        />
      ),
    },
    {
      name: 'With a field to type into',
      render: () => (
        <AmountEntry unit="oz" maximum={34} start={4.3} onChange={() => {}} label="Volume" />
      ),
    },
    { name: 'At its end', render: () => <Ruler {...ml} value={1006} /> },
  ],
}

const styles = StyleSheet.create({
  reading: { ...Fonts.style.bold_16, textAlign: 'center' },
})
