import { memo } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { Colors } from '#/shell/theme'

import { marksBetween, type Scale } from './scale'

interface Props {
  scale: Scale
  from: number
  to: number
  /** Of the ruler; the marks are drawn in proportion. */
  height: number
  color?: ColorValue
}

/** Marks and marker stand above each other's middle; below it there is room for the labels. */
export function middleOf(height: number): number {
  return (height * 3) / 8
}

/** The part of the ruler between two places. */
export function Marks({ scale, from, to, height, color }: Props) {
  return marksBetween(scale, from, to).map(({ index, value, isLabelled }) => (
    <Mark
      key={index}
      place={index * scale.gap}
      label={isLabelled ? String(value) : undefined}
      room={(scale.range / scale.step) * scale.gap}
      height={height}
      color={color}
    />
  ))
}

interface MarkProps {
  place: number
  label?: string
  /** As much as a label may take without touching the next one. */
  room: number
  height: number
  color?: ColorValue
}

const Mark = memo(function Mark({ place, label, room, height, color }: MarkProps) {
  const tall = label === undefined ? height / 4 : height / 2
  return (
    <View style={[styles.mark, { start: place - room / 2, width: room }]}>
      <View
        style={[
          label === undefined ? styles.short : styles.long,
          { height: tall, marginTop: middleOf(height) - tall / 2 },
          color !== undefined && { backgroundColor: color },
        ]}
      />
      {label !== undefined && (
        <AppText
          numberOfLines={1}
          font="regular_14"
          style={[styles.label, color !== undefined && { color }]}
        >
          {label}
        </AppText>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  mark: { position: 'absolute', top: 0, alignItems: 'center' },
  short: { width: 1, opacity: 0.6, backgroundColor: Colors.rgb_979797 },
  long: { width: 3, borderRadius: 1.5, backgroundColor: Colors.rgb_979797 },
  label: {
    marginTop: 4,
    fontVariant: ['tabular-nums'],
    color: Colors.rgb_898d8d,
  },
})
