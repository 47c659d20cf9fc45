import { CustomCalendar } from '#/components/calendar'
import { t } from '#/i18n'

import { type ListRange } from './view'

interface Props {
  /** What it opens with; without a range, today. */
  range?: Omit<ListRange, 'isAll'>
  today: string
  isImperial: boolean
  onConfirm: (range: ListRange) => void
  onClose: () => void
}

/** The calendar for a range of days up to today. A single day pressed is a range of one day. */
export function RangeCalendar({ range, today, isImperial, onConfirm, onClose }: Props) {
  return (
    <CustomCalendar
      showStatsBtn
      selectedCustomDates={[range?.from ?? today, range?.to ?? today]}
      btnSelected={range?.period ?? t('calendar.period')}
      maxDate={today}
      isImperial={isImperial}
      positive={t('login.ok')}
      negative={t('login.cancel')}
      negativeOnPress={onClose}
      positiveOnPress={(from, to, period) => {
        onConfirm({ from, to: to ?? from, period, isAll: period === t('calendar.all') })
        onClose()
      }}
    />
  )
}
