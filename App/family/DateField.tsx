import { useState } from 'react'

import { CustomCalendar, useIsImperial } from '#/components/calendar'
import { PickerField } from '#/components/form/PickerField'
import { useDateText } from '#/components/useDateText'
import { t } from '#/i18n'
import { dayAsWritten } from '#/shell/dates'

/** All days are "YYYY-MM-DD". */
interface Props {
  label: string
  /** The day that the field shows, "" for none. */
  date: string
  /** The day that the calendar opens on, if that isn't `date`. */
  marked?: string
  minDate: string
  maxDate?: string
  onDayPress?: (day: string) => void
  onConfirm: (day: string) => void
  onCancel?: () => void
  isLocked?: boolean
}

/** A field whose day is chosen in the calendar. */
export function DateField(props: Props) {
  const { date, marked = date } = props
  const isImperial = useIsImperial()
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
        isImperial={isImperial}
        onDateChange={(time) => props.onDayPress?.(dayAsWritten(time))}
        positive={t('login.ok')}
        positiveOnPress={(time) => {
          setOpen(false)
          props.onConfirm(dayAsWritten(time))
        }}
        negative={t('login.cancel')}
        negativeOnPress={cancel}
        cancelable
        onDismiss={cancel}
      />
    </>
  )
}
