import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { isRtl, t } from '#/i18n'
import { type PickerColumn } from '#/shell/dates'
import { Colors } from '#/shell/theme'

import { besideMiddle, rowHeight, Wheel } from './Wheel'

export interface WheelValues {
  hours: number
  mins: number
  sec: number
}

interface Props {
  columns: readonly PickerColumn[]
  values: WheelValues
  onChange: (values: WheelValues) => void
}

const heads = {
  hours: { short: 'HH', name: 'calendar.hours' },
  mins: { short: 'MM', name: 'calendar.mins' },
  sec: { short: 'SS', name: 'calendar.sec' },
} as const

/** A duration or a time of day on wheels that stand side by side. */
export function WheelPicker({ columns, values, onChange }: Props) {
  /** Two wheels may turn at once, and neither may take back what the other just did. */
  const latest = useRef(values)
  useLayoutEffect(() => {
    latest.current = values
  })
  const turn = (id: PickerColumn['id'], value: number) => {
    latest.current = { ...latest.current, [id]: value }
    onChange(latest.current)
  }

  return (
    <View style={styles.columns}>
      <View style={styles.band} />
      {columns.map(({ id, min, max }) => (
        <View key={id} style={styles.column}>
          <AppText
            aria-hidden
            color="secondaryText"
            font="regular_14"
            align="center"
            style={styles.head}
          >
            {heads[id].short}
          </AppText>
          <Wheel
            // Another range is another wheel.
            key={`${min}-${max}`}
            label={t(heads[id].name)}
            min={min}
            max={max}
            value={values[id]}
            onChange={(value) => turn(id, value)}
          />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  /** Hours come first in every language, as in "07:05". */
  columns: { flexDirection: isRtl() ? 'row-reverse' : 'row', gap: 6 },
  column: { flex: 1 },
  head: { paddingBottom: 4 },
  band: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: besideMiddle,
    height: rowHeight,
    borderRadius: 12,
    backgroundColor: Colors.rgb_898d8d33,
  },
})
