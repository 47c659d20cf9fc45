import { CustomCalendar, labelOfPeriod, periodOf } from '#/components/calendar'
import { t } from '#/i18n'

import { type ChosenRange } from './chosenRange'

interface Props {
  /** What it opens with; without a range, today. */
  range?: ChosenRange
  today: string
  isImperial: boolean
  onConfirm: (range: ChosenRange) => void
  onClose: () => void
}

/** The calendar for a range of days up to today. A single day pressed is a range of one day. */
export function RangeCalendar({ range, today, isImperial, onConfirm, onClose }: Props) {
  return (
    <CustomCalendar
      showStatsBtn
      selectedCustomDates={[range?.from ?? today, range?.to ?? today]}
      btnSelected={labelOfPeriod(range?.period ?? 'period')}
      maxDate={today}
      isImperial={isImperial}
      positive={t('login.ok')}
      negative={t('login.cancel')}
      negativeOnPress={onClose}
      positiveOnPress={(from, to, label) => {
        onConfirm({ from, to: to ?? from, period: periodOf(label) ?? 'period' })
        onClose()
      }}
    />
  )
}
