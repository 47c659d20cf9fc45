/*
 * Stacks a start and pause button over the editable time of the same stopwatch. `useStartPause`
 * tells whether it counts and handles the press, while `DurationField` takes all the props except
 * `beside`. `isLocked` disables both of them.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { t } from '#/i18n'

import { DurationField, type DurationFieldProps } from './DurationField'
import { StopwatchButton } from './StopwatchButton'
import { useStartPause } from './useStartPause'

interface Props extends DurationFieldProps {
  /** Stands next to the button, which stays in the middle. */
  beside?: ReactNode
}

/** A stopwatch that stands alone: its button, and its time below. */
export function StopwatchControl({ beside, ...field }: Props) {
  const { isRunning, handleStartPause } = useStartPause(field.stopwatch)
  return (
    <View style={styles.control}>
      <View style={styles.row}>
        <View style={styles.side} />
        <StopwatchButton
          isRunning={isRunning}
          label={t(isRunning ? 'sleep.pause' : 'sleep.start')}
          disabled={field.isLocked}
          onPress={handleStartPause}
        />
        <View style={styles.side}>{beside}</View>
      </View>
      <DurationField {...field} />
    </View>
  )
}

/**
 * The two sides share the leftover width equally, and the left one is rendered although it is
 * empty. Without it, the button would move off the middle.
 */
const styles = StyleSheet.create({
  control: { alignItems: 'center', gap: 16 },
  row: { flexDirection: 'row', alignSelf: 'stretch', alignItems: 'center' },
  side: { flex: 1, alignItems: 'center' },
})
