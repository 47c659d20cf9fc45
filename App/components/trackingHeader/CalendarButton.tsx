import { useState } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'

import { CalendarTimerScreen, CustomCalendar, useIsImperial } from '#/components/calendar'
import { type DetainedTimes, type StartEndTiming } from '#/components/timeEntry'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { now } from '#/platform/clock'
import { type Moment } from '#/shell/dates'
import { Colors } from '#/shell/theme'

export interface CalendarButtonProps {
  /** The day on which the calendar opens; without it, the one chosen last. */
  selectedDate?: Moment
  /** Called for a day pressed in the calendar, and for what its OK confirms. */
  getSelectedDate?: (date: string, timing?: StartEndTiming) => void
  /** Called before the calendar opens, which shows what the screen sets in it. */
  calenderIconPressed?: () => void
  calendarNegativePressed?: () => void
  /** Asks for a start and an end; with `dualTimer` for those of either side. */
  showStartEndTime?: boolean
  dualTimer?: boolean
  /** The longest span in minutes. */
  durationInLimit?: number
  startEndDetainedValue?: DetainedTimes
  ableToOpen?: boolean
}

/** Opens the calendar in which the entry gets its date. */
export function CalendarButton(props: CalendarButtonProps) {
  const { getSelectedDate, ableToOpen: isLocked = false } = props
  const isImperial = useIsImperial()
  const [isOpen, setOpen] = useState(false)
  const [chosen, setChosen] = useState<string>()
  const selectedDate = props.selectedDate ?? chosen ?? now()

  const choose = (date: string, timing?: StartEndTiming) => {
    setChosen(date)
    getSelectedDate?.(date, timing)
  }
  const buttons = {
    positiveOnPress: (date: string, timing?: StartEndTiming) => {
      setOpen(false)
      choose(date, timing)
    },
    negativeOnPress: () => {
      setOpen(false)
      setChosen(undefined)
      props.calendarNegativePressed?.()
    },
  }

  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={t('accessibility_labels.calendar_label')}
        disabled={isLocked}
        onPress={() => {
          props.calenderIconPressed?.()
          setOpen(true)
        }}
        style={styles.button}
      >
        <Icon name="calendar" size={28} color={isOpen ? Colors.rgb_fecd00 : Colors.rgb_898d8d} />
      </TouchableOpacity>
      {isOpen && props.showStartEndTime && (
        <CalendarTimerScreen
          {...buttons}
          selectedDate={selectedDate}
          startEndDetainedValue={props.startEndDetainedValue}
          dualTimer={props.dualTimer}
          durationInLimit={props.durationInLimit}
        />
      )}
      {isOpen && !props.showStartEndTime && (
        <CustomCalendar
          {...buttons}
          selectedDate={selectedDate}
          maxDate={now()}
          isImperial={isImperial}
          onDateChange={(date) => choose(date)}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
})
