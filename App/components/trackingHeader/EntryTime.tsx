import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { CustomCalendar, useIsImperial } from '#/components/calendar'
import {
  momentOf,
  shownTime,
  TimeEntryField,
  type WallTime,
  wallTimeOf,
  withDay,
  withHalf,
  withTime,
} from '#/components/timeEntry'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { deviceLocale } from '#/platform/locale'
import { type Moment, toDate } from '#/shell/dates'

export interface EntryTimeProps {
  /** The entry's time: now, until the screen gives one. */
  timeCalendarDate?: Moment | null
  /** It is the time at which something began. */
  textStartTime?: boolean
  /** Called with each time that the user sets; the screen gives it back as `timeCalendarDate`. */
  updateTimeCalendarUIPress?: (date: Date) => void
  /** Called with true while the time lies ahead: the entry can't be saved then. */
  updateValidation?: (isInvalid: boolean) => void
  ableToOpen?: boolean
}

/** The row in which an entry gets its date and time. */
export function EntryTime(props: EntryTimeProps) {
  const { timeCalendarDate, updateTimeCalendarUIPress, ableToOpen } = props
  const [openedAt] = useState(now)
  const [isPickingDay, setPickingDay] = useState(false)
  const isImperial = useIsImperial()

  const given = toDate(timeCalendarDate ?? openedAt)
  const time = wallTimeOf(given)
  const isAhead = useIsAhead(time, props.updateValidation)
  const is12Hour = !deviceLocale.uses24HourClock()
  const { hour, min, half } = shownTime(time, is12Hour)
  const set = (next: WallTime) => updateTimeCalendarUIPress?.(momentOf(next, given))

  return (
    <View style={styles.row}>
      <TimeEntryField
        title={t(props.textStartTime ? 'calendar.start_time' : 'calendar.time')}
        hour={hour}
        min={min}
        onConfirmButton={(newHour, newMin) => set(withTime(time, newHour, newMin, is12Hour))}
        is12Hour={is12Hour}
        initialAmPm={half}
        onSwitchValueChange={(newHalf) => set(withHalf(time, newHalf))}
        showDateBar
        dateSelected={time}
        showCalendar={() => setPickingDay(true)}
        ableToOpen={ableToOpen}
        validationMessage={isAhead ? t('calendar.timer_alert') : null}
      />
      <CustomCalendar
        visible={isPickingDay}
        notShowTime
        selectedDate={time}
        maxDate={now()}
        isImperial={isImperial}
        positiveOnPress={(day) => {
          setPickingDay(false)
          set(withDay(time, day))
        }}
        negativeOnPress={() => setPickingDay(false)}
      />
    </View>
  )
}

/** Judged whenever the time changes, and reported at first and when the answer changes. */
function useIsAhead(time: WallTime, onChange: EntryTimeProps['updateValidation']): boolean {
  const isAhead = useMemo(() => toDate(time).getTime() > now(), [time])
  const report = useEffectEvent((isInvalid: boolean) => onChange?.(isInvalid))
  useEffect(() => report(isAhead), [isAhead])
  return isAhead
}

const styles = StyleSheet.create({ row: { marginVertical: 8 } })
