import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useNow } from '#/components/useNow'
import { type Moment } from '#/shell/dates'

import { CalendarTitle } from './CalendarTitle'
import { addMonths, type Day, dayOf, partsOf } from './days'
import { MonthGrid } from './MonthGrid'
import { YearGrid, yearsOnPage } from './YearGrid'

interface Props {
  /** The marked day, or the first one of a marked range. */
  start: Moment
  end?: Moment | null
  minDate?: Moment
  maxDate?: Moment
  /** Weeks begin on Sunday, otherwise on Monday. */
  isImperial?: boolean
  /** Days that hold something: each has a dot under its number. */
  dottedDays?: readonly Day[]
  onDayPress: (day: Day) => void
}

/** One month at a time, and the years to go through quickly. */
export function MonthCalendar(props: Props) {
  const { minDate, maxDate, isImperial = false, onDayPress } = props
  const start = dayOf(props.start)
  const end = dayOf(props.end) || start
  const today = dayOf(useNow())
  const [shown, setShown] = useState({ start, month: (start || today).slice(0, 7) })
  const [isChoosingYear, setChoosingYear] = useState(false)

  // A range that comes from elsewhere brings its month with it.
  if (start !== shown.start) setShown({ start, month: (start || shown.month).slice(0, 7) })

  const move = (months: number) => setShown({ start, month: addMonths(shown.month, months) })
  const limits = { from: dayOf(minDate), to: dayOf(maxDate) }
  const { year } = partsOf(shown.month)

  return (
    <View style={styles.calendar}>
      <CalendarTitle
        month={shown.month}
        isChoosingYear={isChoosingYear}
        onPress={() => setChoosingYear(!isChoosingYear)}
        onMove={(pages) => move(isChoosingYear ? pages * yearsOnPage * 12 : pages)}
      />
      {isChoosingYear ? (
        <YearGrid
          year={year}
          limits={limits}
          onPress={(chosen) => {
            move((chosen - year) * 12)
            setChoosingYear(false)
          }}
        />
      ) : (
        <MonthGrid
          month={shown.month}
          firstWeekday={isImperial ? 0 : 1}
          today={today}
          start={start}
          end={end}
          dottedDays={props.dottedDays}
          limits={limits}
          onDayPress={onDayPress}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  calendar: { alignSelf: 'stretch', paddingHorizontal: 8 },
})
