import { useState } from 'react'

import { CalendarTimerScreen, CustomCalendar, useWeekBeginsOnSunday } from '#/components/calendar'
import { IconButton } from '#/components/IconButton'
import { type DetainedTimes, type StartEndTiming } from '#/components/timeEntry'
import { t } from '#/i18n'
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
  const beginsOnSunday = useWeekBeginsOnSunday()
  const [isOpen, setOpen] = useState(false)
  const [chosen, setChosen] = useState<string>()

  const choose = (date: string, timing?: StartEndTiming) => {
    setChosen(date)
    getSelectedDate?.(date, timing)
  }

  return (
    <>
      <IconButton
        name="calendar"
        label={t('accessibility_labels.calendar_label')}
        disabled={isLocked}
        onPress={() => {
          props.calenderIconPressed?.()
          setOpen(true)
        }}
        size={28}
        color={isOpen ? Colors.rgb_fecd00 : Colors.rgb_898d8d}
      />
      {isOpen && (
        <OpenCalendar
          {...props}
          selectedDate={props.selectedDate ?? chosen}
          isImperial={beginsOnSunday}
          onDateChange={(date) => choose(date)}
          positiveOnPress={(date, timing) => {
            setOpen(false)
            choose(date, timing)
          }}
          negativeOnPress={() => {
            setOpen(false)
            setChosen(undefined)
            props.calendarNegativePressed?.()
          }}
        />
      )}
    </>
  )
}

interface OpenCalendarProps extends CalendarButtonProps {
  isImperial: boolean
  positiveOnPress: (date: string, timing?: StartEndTiming) => void
  negativeOnPress: () => void
  onDateChange: (date: string) => void
}

/** Made anew at each opening, whose day is the last one to choose: a screen can stay open over midnight. */
function OpenCalendar({ showStartEndTime, ...props }: OpenCalendarProps) {
  const [openedAt] = useState(now)
  const { selectedDate = openedAt } = props
  return showStartEndTime ? (
    <CalendarTimerScreen {...props} selectedDate={selectedDate} />
  ) : (
    <CustomCalendar {...props} selectedDate={selectedDate} maxDate={openedAt} />
  )
}
