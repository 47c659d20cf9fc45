import { MonthCalendar } from '#/components/calendar'
import { addDays, type Day, dayOf } from '#/components/calendar/days'
import { useNow } from '#/components/useNow'

const daysAhead = 38 * 7

interface Props {
  day: Day
  dottedDays?: readonly Day[]
  onDayPress: (day: Day) => void
}

/** The days for which a reminder can be set. Its weeks begin on Sunday everywhere. */
export function ReminderCalendar({ day, ...props }: Props) {
  const today = dayOf(useNow())
  return (
    <MonthCalendar
      {...props}
      start={day}
      minDate={today}
      maxDate={addDays(today, daysAhead)}
      isImperial
    />
  )
}
