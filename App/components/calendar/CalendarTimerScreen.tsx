import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  CalendarTimers,
  type DetainedTimes,
  openTimes,
  type RowKind,
  setDay,
  startText,
  type StartEndTiming,
  timingOf,
} from '#/components/timeEntry'
import { now } from '#/platform/clock'
import { type Moment } from '#/shell/dates'

import { CalendarModal } from './CalendarModal'
import { CustomCalendar } from './CustomCalendar'
import { useWeekBeginsOnSunday } from './useWeekBeginsOnSunday'

interface Props {
  /** The date of every time that the record below lacks. */
  selectedDate?: Moment
  startEndDetainedValue?: DetainedTimes
  dualTimer?: boolean
  durationInLimit?: number
  /** The start as text, and all times of the entry. */
  positiveOnPress: (start: string, timing: StartEndTiming) => void
  negativeOnPress: () => void
  positive?: string
  negative?: string
}

/** Asks for the start and the end of an entry that may last over midnight: each has a date of its own. */
export function CalendarTimerScreen(props: Props) {
  const { selectedDate, startEndDetainedValue, dualTimer, durationInLimit } = props
  const beginsOnSunday = useWeekBeginsOnSunday()
  const [times, setTimes] = useState(() =>
    openTimes(
      { showStartEndTime: true, differentDates: true, dualTimer, durationInLimit },
      selectedDate,
      startEndDetainedValue,
      now(),
    ),
  )
  /** The row whose date is being picked. */
  const [row, setRow] = useState<RowKind | null>(null)

  return (
    <CalendarModal
      {...props}
      positiveOnPress={() => props.positiveOnPress(startText(times), timingOf(times, now()))}
      disableOkButton={times.problem !== null}
    >
      <View style={styles.times}>
        <CalendarTimers times={times} onChange={setTimes} showCalendar={setRow} />
      </View>
      {row && (
        <CustomCalendar
          notShowTime
          selectedDate={times.shown[row]}
          maxDate={row === 'end' ? now() : times.shown.end}
          isImperial={beginsOnSunday}
          positiveOnPress={(day) => {
            setTimes(setDay(times, row, day, now()))
            setRow(null)
          }}
          negativeOnPress={() => setRow(null)}
        />
      )}
    </CalendarModal>
  )
}

const styles = StyleSheet.create({ times: { paddingVertical: 12 } })
