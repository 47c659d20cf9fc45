import { useState } from 'react'

import { CustomCalendar, useWeekBeginsOnSunday } from '#/components/calendar'
import { PickerField } from '#/components/form/PickerField'
import { useDateText } from '#/components/useDateText'
import { t } from '#/i18n'
import { dayAsWritten, type Moment } from '#/shell/dates'

/** Days are "YYYY-MM-DD". */
interface Props {
  label: string
  /** The day that the field shows, "" for none. */
  date: string
  /** The day that the calendar opens on, if that isn't `date`. */
  marked?: Moment
  minDate: Moment
  maxDate?: string
  onDayPress?: (day: string) => void
  /** `moment` is that day at the time of day that `marked` has. */
  onConfirm: (day: string, moment: string) => void
  onCancel?: () => void
  isLocked?: boolean
}

/** A field whose day is chosen in the calendar. */
export function DateField(props: Props) {
  const { date, marked = date } = props
  const beginsOnSunday = useWeekBeginsOnSunday()
  const [isOpen, setOpen] = useState(false)
  const text = useDateText(date)

  const cancel = () => {
    setOpen(false)
    props.onCancel?.()
  }

  return (
    <>
      <PickerField
        label={props.label}
        value={text}
        icon="calendar"
        isLocked={props.isLocked}
        onPress={() => setOpen(true)}
      />
      <CustomCalendar
        visible={isOpen}
        notShowTime
        selectedDate={marked || undefined}
        minDate={props.minDate}
        maxDate={props.maxDate}
        isImperial={beginsOnSunday}
        onDateChange={(time) => props.onDayPress?.(dayAsWritten(time))}
        positive={t('login.ok')}
        positiveOnPress={(time) => {
          setOpen(false)
          props.onConfirm(dayAsWritten(time), time)
        }}
        negative={t('login.cancel')}
        negativeOnPress={cancel}
        cancelable
        onDismiss={cancel}
      />
    </>
  )
}
