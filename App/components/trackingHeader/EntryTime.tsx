import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { CustomCalendar, useWeekBeginsOnSunday } from '#/components/calendar'
import { momentOf, type WallTime, WallTimeField, wallTimeOf, withDay } from '#/components/timeEntry'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { type Moment, toDate } from '#/shell/dates'

export interface EntryTimeProps {
  /** The entry's time: now, until the screen gives one. */
  timeCalendarDate?: Moment | null
  /** It is the time at which something began. */
  textStartTime?: boolean
  /** In place of "Time". */
  timeTitle?: string
  /** Called with each time that the user sets; the screen gives it back as `timeCalendarDate`. */
  updateTimeCalendarUIPress?: (date: Date) => void
  /** Called with true while the time lies ahead: the entry can't be saved then. */
  updateValidation?: (isInvalid: boolean) => void
  ableToOpen?: boolean
  /** Locks this row alone. */
  isTimeLocked?: boolean
}

/** The row in which an entry gets its date and time. */
export function EntryTime(props: EntryTimeProps) {
  const { timeCalendarDate, updateTimeCalendarUIPress, ableToOpen } = props
  const [openedAt] = useState(now)
  const [isPickingDay, setPickingDay] = useState(false)
  const beginsOnSunday = useWeekBeginsOnSunday()

  const given = toDate(timeCalendarDate ?? openedAt)
  const time = wallTimeOf(given)
  const isAhead = useIsAhead(time, props.updateValidation)
  const set = (next: WallTime) => updateTimeCalendarUIPress?.(momentOf(next, given))

  return (
    <View style={styles.row}>
      <WallTimeField
        title={props.timeTitle ?? t(props.textStartTime ? 'calendar.start_time' : 'calendar.time')}
        time={time}
        onChange={set}
        showDateBar
        showCalendar={() => setPickingDay(true)}
        ableToOpen={ableToOpen || props.isTimeLocked}
        validationMessage={isAhead ? t('calendar.timer_alert') : null}
      />
      {isPickingDay && (
        <DayPicker
          day={time}
          isImperial={beginsOnSunday}
          onPick={(day) => {
            setPickingDay(false)
            set(withDay(time, day))
          }}
          onCancel={() => setPickingDay(false)}
        />
      )}
    </View>
  )
}

interface DayPickerProps {
  day: WallTime
  isImperial: boolean
  onPick: (day: string) => void
  onCancel: () => void
}

/** Made anew at each opening, whose day is the last one to choose: a screen can stay open over midnight. */
function DayPicker({ day, isImperial, onPick, onCancel }: DayPickerProps) {
  return (
    <CustomCalendar
      notShowTime
      selectedDate={day}
      maxDate={now()}
      isImperial={isImperial}
      positiveOnPress={onPick}
      negativeOnPress={onCancel}
    />
  )
}

const judge = (time: WallTime) => ({ time, isAhead: toDate(time).getTime() > now() })

/** Judged when the time changes, and reported at first and when the answer changes. */
function useIsAhead(time: WallTime, onChange: EntryTimeProps['updateValidation']): boolean {
  const [judged, setJudged] = useState(() => judge(time))
  if (judged.time !== time) setJudged(judge(time))
  const { isAhead } = judged
  const report = useEffectEvent(() => onChange?.(isAhead))
  useEffect(() => report(), [isAhead])
  return isAhead
}

const styles = StyleSheet.create({ row: { marginVertical: 8 } })
