/*
 * Connects a row that works with separate digits to a single wall time. `shownTime` takes the time
 * apart for display, and `withTime` or `withHalf` builds a whole new one from what the user picks,
 * keeping the date.
 */
import { type ComponentProps } from 'react'

import { deviceLocale } from '#/platform/locale'

import { TimeEntryField } from './TimeEntryField'
import { shownTime, type WallTime, withHalf, withTime } from './wallTime'

type FieldProps = ComponentProps<typeof TimeEntryField>

/**
 * Worked out here from `time`, so a caller can't pass them and contradict it.
 */
type OwnProps = 'hour' | 'min' | 'onConfirmButton' | 'is12Hour' | 'initialAmPm' | 'dateSelected'

interface Props extends Omit<FieldProps, OwnProps | 'onSwitchValueChange'> {
  time: WallTime
  onChange: (time: WallTime) => void
}

/** The row of a time that has its date, on the phone's own clock of 12 or 24 hours. */
export function WallTimeField({ time, onChange, ...field }: Props) {
  const is12Hour = !deviceLocale.uses24HourClock()
  const { hour, min, half } = shownTime(time, is12Hour)
  return (
    <TimeEntryField
      {...field}
      hour={hour}
      min={min}
      onConfirmButton={(newHour, newMin) => onChange(withTime(time, newHour, newMin, is12Hour))}
      is12Hour={is12Hour}
      initialAmPm={half}
      onSwitchValueChange={(newHalf) => onChange(withHalf(time, newHalf))}
      dateSelected={time}
    />
  )
}
