/*
 * A read-only text field that opens a calendar when pressed and hands back a day without its time.
 * The day belongs to the parent: the text follows `date` alone, so a confirmed day shows only once
 * the parent passes it back in. Whether the calendar is open is the only choice kept here.
 */
import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

import { CustomCalendar, useIsImperial } from '#/components/calendar'
import { CustomTextInput } from '#/components/input'
import { t } from '#/i18n'
import { getDateFormat } from '#/shell/dates'

/** All days are "YYYY-MM-DD". */
interface Props {
  placeholder: string
  /** The day that the field shows, "" for none. */
  date: string
  /** The day that the calendar opens on, if that isn't `date`. */
  marked?: string
  minDate: string
  maxDate?: string
  /**
   * Called at each press on a day, before OK. Cancelling doesn't take these calls back; `onCancel`
   * is the parent's chance to do so.
   */
  onDayPress?: (day: string) => void
  onConfirm: (day: string) => void
  onCancel?: () => void
  isLocked?: boolean
  errorMessage?: string
}

/**
 * The calendar may answer "2024-03-05T18:00:00+01:00", which becomes "2024-03-05"; a bare date
 * passes unchanged.
 */
const dayOf = (time: string) => time.slice(0, 'YYYY-MM-DD'.length)

/** A field whose day is chosen in the calendar. */
export function DateField(props: Props) {
  // The default applies only where `marked` is undefined. If "" remains, the calendar gets no
  // date, and its OK waits for a pick.
  const { date, marked = date, errorMessage } = props
  const isImperial = useIsImperial()
  const [isOpen, setOpen] = useState(false)
  const [text, setText] = useState('')
  // The text arrives later through a promise and is "" until then. `void` keeps that promise from
  // being returned to React, which expects a cleanup function or nothing.
  useEffect(() => void getDateFormat(date).then(setText), [date])

  const open = () => {
    Keyboard.dismiss()
    setOpen(true)
  }
  // The Cancel button and the system's way back both end here.
  const cancel = () => {
    setOpen(false)
    props.onCancel?.()
  }

  return (
    <>
      <CustomTextInput
        placeholder={props.placeholder}
        value={text}
        editable={false}
        onPress={props.isLocked ? undefined : open}
        error={Boolean(errorMessage)}
        errorMessage={errorMessage}
      />
      <CustomCalendar
        visible={isOpen}
        notShowTime
        selectedDate={marked || undefined}
        minDate={props.minDate}
        maxDate={props.maxDate}
        isImperial={isImperial}
        onDateChange={(time) => props.onDayPress?.(dayOf(time))}
        positive={t('login.ok')}
        positiveOnPress={(time) => {
          // The calendar doesn't close itself. Hiding it drops its state, so the next opening
          // starts from the props again.
          setOpen(false)
          props.onConfirm(dayOf(time))
        }}
        negative={t('login.cancel')}
        negativeOnPress={cancel}
        cancelable
        onDismiss={cancel}
      />
    </>
  )
}
