import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Dialog } from '#/components/dialog'
import {
  CalendarTimers,
  type DetainedTimes,
  isAhead,
  openTimes,
  setDay,
  startText,
  type StartEndTiming,
  timingOf,
} from '#/components/timeEntry'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { type Moment } from '#/shell/dates'

import { CalendarModal } from './CalendarModal'
import { dashed, type Day, dayOf } from './days'
import { MonthCalendar } from './MonthCalendar'

export interface CalendarProps {
  minDate?: Moment
  maxDate?: Moment
  /** Weeks begin on Sunday, otherwise on Monday. */
  isImperial?: boolean
  positive?: string
  negative?: string
  negativeOnPress: () => void
  /** The system's way back calls `onDismiss`. */
  cancelable?: boolean
  onDismiss?: () => void
}

export interface DateCalendarProps extends CalendarProps {
  /** Without a date OK waits for a day to be picked. */
  selectedDate?: Moment | null
  /** A day alone; otherwise a time as well. */
  notShowTime?: boolean
  /** A start and an end in place of one time; with `dualTimer` a start for either side. */
  showStartEndTime?: boolean
  dualTimer?: boolean
  durationInLimit?: number
  startEndDetainedValue?: DetainedTimes
  /**
   * "2024-03-05T14:07:00+01:00": the picked day with its time, or with the time that `selectedDate`
   * has where none is shown. A `selectedDate` without a time comes back as it is.
   */
  positiveOnPress: (date: string, timing?: StartEndTiming) => void
  /** Called for every day pressed, in the same form. */
  onDateChange?: (date: string) => void
  /** `onDateChange` is called for the confirmed date too. */
  isAddBaby?: boolean
}

export function DateCalendar(props: DateCalendarProps) {
  const { notShowTime = false, showStartEndTime = false } = props
  const { dualTimer, durationInLimit, startEndDetainedValue } = props
  const selectedDate = dashed(props.selectedDate)
  const [opened] = useState(() =>
    openTimes(
      { showStartEndTime, dualTimer, durationInLimit },
      selectedDate,
      startEndDetainedValue,
      now(),
    ),
  )
  const [times, setTimes] = useState(opened)
  const [day, setPickedDay] = useState(() => dayOf(selectedDate))
  const [isRefused, setRefused] = useState(false)

  const pickDay = (picked: Day) => {
    const next = setDay(times, 'all', picked, now())
    setTimes(next)
    setPickedDay(picked)
    props.onDateChange?.(startText(next))
  }

  const confirm = () => {
    if (!day) return
    if (!notShowTime && isAhead(times, now())) {
      setRefused(true)
      return
    }
    const isBareDate = typeof selectedDate === 'string' && selectedDate.length === day.length
    const date = isBareDate && times === opened ? selectedDate : startText(times)
    props.positiveOnPress(date, showStartEndTime ? timingOf(times, now()) : undefined)
    if (props.isAddBaby) props.onDateChange?.(date)
  }

  return (
    <CalendarModal {...props} positiveOnPress={confirm} disableOkButton={times.problem !== null}>
      <MonthCalendar {...props} start={day} onDayPress={pickDay} />
      {!notShowTime && (
        <View style={styles.times}>
          <CalendarTimers times={times} onChange={setTimes} />
        </View>
      )}
      <Dialog
        visible={isRefused}
        title={t('calendar.date_time_alert')}
        positive={t('login.ok')}
        positiveOnPress={() => setRefused(false)}
      />
    </CalendarModal>
  )
}

const styles = StyleSheet.create({ times: { paddingVertical: 12 } })
