import { useState } from 'react'

import { now } from '#/platform/clock'

import { CalendarModal } from './CalendarModal'
import { type CalendarProps } from './DateCalendar'
import { type Day, dayOf } from './days'
import { MonthCalendar } from './MonthCalendar'
import { chooseDay, choosePeriod, labelOfPeriod, openRange, type Period } from './periods'
import { StatsButton } from './StatsButton'

export interface PeriodCalendarProps extends CalendarProps {
  /** First and last day of the range that the caller shows. */
  selectedCustomDates: readonly (string | null | undefined)[]
  /** The label of the period that the caller shows, as `positiveOnPress` gave it. */
  btnSelected?: string
  /** There is no end when only a first day was pressed. */
  positiveOnPress: (start: Day, end: Day | null, period: string) => void
  /** Called with the first day of every new range. */
  onDateChange?: (start: Day) => void
}

export function PeriodCalendar(props: PeriodCalendarProps) {
  const { selectedCustomDates, btnSelected, onDateChange } = props
  const [range, setRange] = useState(() =>
    openRange(selectedCustomDates, btnSelected, dayOf(now())),
  )
  const { start, end, period = 'period' } = range

  const pressPeriod = (pressed: Period) => {
    const next = choosePeriod(range, pressed, dayOf(now()))
    setRange(next)
    if (pressed !== 'period') onDateChange?.(next.start)
  }

  const pressDay = (day: Day) => {
    const next = chooseDay(range, day)
    setRange(next)
    if (next.end === null) onDateChange?.(day)
  }

  return (
    <CalendarModal
      {...props}
      positiveOnPress={() => props.positiveOnPress(start, end, labelOfPeriod(period))}
    >
      <MonthCalendar {...props} start={start} end={end} onDayPress={pressDay} />
      <StatsButton selected={range.period} onPress={pressPeriod} />
    </CalendarModal>
  )
}
