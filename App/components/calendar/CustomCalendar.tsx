import { DateCalendar, type DateCalendarProps } from './DateCalendar'
import { PeriodCalendar, type PeriodCalendarProps } from './PeriodCalendar'

type Props = { visible?: boolean } & (
  ({ showStatsBtn?: false } & DateCalendarProps) | ({ showStatsBtn: true } & PeriodCalendarProps)
)

/**
 * The app's one calendar to pick from: a day, a day with its time or times, or with `showStatsBtn` a
 * period. It starts afresh at each opening, and the caller closes it.
 */
export function CustomCalendar({ visible = true, ...props }: Props) {
  if (!visible) return null
  return props.showStatsBtn ? <PeriodCalendar {...props} /> : <DateCalendar {...props} />
}
