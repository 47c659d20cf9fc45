import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useStore } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { Touchable } from '#/components/Touchable'
import { CustomSpinner, secondsOnWheels, wheelsOf, type WheelValues } from '#/components/wheel'
import { getArrayFromHMS } from '#/shell/dates'
import { type RootState } from '#/state/rootState'
import { secondsOf, type SessionStopwatch, TimerActions } from '#/state/timer'

import { StopwatchTime } from './StopwatchTime'

export interface DurationFieldProps {
  stopwatch: SessionStopwatch
  /** What a screen reader says about the time. */
  timeLabel: string
  pickerTitle: string
  /** Without it the picker ends at 1:39:59. */
  maxHours?: number
  isLocked: boolean
  /** For two of them side by side. */
  isSmall?: boolean
}

/** The time of a stopwatch. A tap pauses it and asks for another duration, from which it counts on. */
export function DurationField(props: DurationFieldProps) {
  const { stopwatch, timeLabel, pickerTitle, maxHours, isLocked, isSmall } = props
  const store = useStore<RootState>()
  const { inset } = useAppearance()
  const [wheels, setWheels] = useState<WheelValues>()

  const edit = () => {
    store.dispatch(TimerActions.pauseForEditing(stopwatch))
    setWheels(wheelsOf(secondsOf(store.getState().timer, stopwatch)))
  }

  const close = (picked?: WheelValues) => {
    setWheels(undefined)
    const seconds = picked ? secondsOnWheels(picked) : 0
    const isChanged = seconds !== secondsOf(store.getState().timer, stopwatch)
    if (seconds > 0 && isChanged) {
      store.dispatch(TimerActions.setStopwatchDuration(stopwatch, seconds))
    }
  }

  return (
    <>
      {/* The time is the button's name: a label here would have to change each second. */}
      <Touchable
        accessibilityHint={timeLabel}
        disabled={isLocked}
        onPress={edit}
        style={[styles.field, !isSmall && styles.wide, { backgroundColor: inset }]}
      >
        <StopwatchTime
          stopwatch={stopwatch}
          name={pickerTitle}
          align="center"
          maxFontSizeMultiplier={1.2}
          style={isSmall ? styles.smallTime : styles.time}
        />
      </Touchable>
      {wheels && (
        <CustomSpinner
          showSpinner
          title={pickerTitle}
          pickerArray={getArrayFromHMS(wheels, maxHours, maxHours && 59)}
          initialTimer={wheels}
          onSelect={setWheels}
          closeSpinner={(_action, picked) => close(picked)}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  field: { justifyContent: 'center', minHeight: 52, paddingHorizontal: 10, borderRadius: 16 },
  wide: { minWidth: 220, minHeight: 64 },
  time: { fontSize: 36, lineHeight: 48 },
  smallTime: { fontSize: 24, lineHeight: 32 },
})
