/*
 * Lays out one month as rows of seven cells and marks today, the chosen day or range, and days
 * with a dot. MonthCalendar supplies all of it as "YYYY-MM-DD" texts and receives the pressed day;
 * nothing is stored here. Sizes are worked out once at loading, from the height of the screen.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'
import { currentLocale, t } from '#/i18n'
import { weekdaysArab, weekdaysArabMetric } from '#/shell/locale'
import { Colors, Metrics, verticalScale } from '#/shell/theme'

import { monthTitle } from './CalendarTitle'
import { type Day, isWithin, type Limits, type Month, weeksInGrid, weeksOf } from './days'

interface Props {
  month: Month
  /**
   * 0 for Sunday, 1 for Monday. The names and the days must both be laid out with it, or the
   * columns disagree.
   */
  firstWeekday: 0 | 1
  today: Day
  /** First and last marked day, which may be one. */
  start: Day
  /**
   * Equal to `start` for a single day. Both are "" while nothing is chosen.
   */
  end: Day
  dottedDays?: readonly Day[]
  limits: Limits
  onDayPress: (day: Day) => void
}

/** The days of one month under the names of the weekdays. */
export function MonthGrid({ month, firstWeekday, limits, onDayPress, ...marks }: Props) {
  // A place in the grid without a day still gets its cell, which keeps the other days under their
  // weekday.
  return (
    <View>
      <View aria-hidden style={[styles.week, styles.names]}>
        {weekdayNames(firstWeekday).map((name) => (
          <FittedText
            key={name}
            color="secondaryText"
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            font="bold_12"
            align="center"
            style={styles.weekday}
          >
            {name}
          </FittedText>
        ))}
      </View>
      {weeksOf(month, firstWeekday).map((week, place) => (
        <View key={place} style={styles.week}>
          {week.map((day, weekday) => (
            <View key={weekday} style={styles.cell}>
              {day && (
                <DayButton
                  {...marks}
                  day={day}
                  disabled={!isWithin(day, limits)}
                  onPress={() => onDayPress(day)}
                />
              )}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

function weekdayNames(firstWeekday: 0 | 1): readonly string[] {
  // Each Arabic list already has its own order, so nothing is moved here.
  if (currentLocale().includes('ar')) return firstWeekday ? weekdaysArabMetric : weekdaysArab
  const sunday = t('days.s1')
  // Monday to Saturday. Sunday goes before or after them, which gives both orders from one list.
  const others = [t('days.m'), t('days.t1'), t('days.w'), t('days.t2'), t('days.f'), t('days.s2')]
  return firstWeekday ? [...others, sunday] : [sunday, ...others]
}

interface DayButtonProps extends Pick<Props, 'today' | 'start' | 'end' | 'dottedDays'> {
  day: Day
  disabled: boolean
  onPress: () => void
}

/**
 * Draws one day in layers: the band of a range, then the circle over it, then the number and the
 * dot.
 */
function DayButton({ day, today, start, end, dottedDays, disabled, onPress }: DayButtonProps) {
  const { text } = useAppearance()
  const isEnd = day === start || day === end
  // Texts of this form sort by date, so from "2024-02-27" to "2024-02-29" the 28th is marked too.
  // With both ends "" no day is, since none sorts at or before "".
  const isMarked = day >= start && day <= end
  // Marked days have a yellow fill in every appearance, so their number can't take the theme's
  // text colour.
  const color = isMarked ? Colors.rgb_000000 : text
  // "2024-03-05" gives "05", shown and read out as 5.
  const number = Number(day.slice(8))
  return (
    <Touchable
      testID="calendar-day"
      aria-label={`${number} ${monthTitle(day)}`}
      selected={isMarked}
      disabled={disabled}
      onPress={onPress}
      style={styles.day}
    >
      {isMarked && start !== end && (
        <View
          style={[styles.band, day === start && styles.bandStart, day === end && styles.bandEnd]}
        />
      )}
      <View style={[styles.circle, day === today && styles.today, isEnd && styles.chosen]}>
        <AppText
          maxFontSizeMultiplier={numberScaleCap}
          font={disabled ? 'regular_16' : 'bold_16'}
          style={{ color }}
        >
          {number}
        </AppText>
        {dottedDays?.includes(day) && <View style={[styles.dot, { backgroundColor: color }]} />}
      </View>
    </Touchable>
  )
}

/** A low screen has smaller days, to leave room for the times below the month. */
const isLow = Metrics.screenHeight < 640
/**
 * Also the height of the band, which therefore lines up with the circles at its ends.
 */
const circle = isLow ? 38 : 44
/**
 * On other screens the scaled 47 is held between 46 and 50: a result of 43 becomes 46, and 55
 * becomes 50. The lower bound keeps 2 between the circles of two weeks.
 */
const weekHeight = isLow ? circle : Math.min(Math.max(circle + 2, verticalScale(47)), 50)
/** Two digits stay inside the circle and clear of their neighbours. */
const numberScaleCap = isLow ? 1.3 : 1.5
const namesHeight = 28

/**
 * The same for every month, as it counts `weeksInGrid` rows and not the weeks that a month has. It
 * holds only while the cells and the row of names use these same heights.
 */
export const monthHeight = namesHeight + weeksInGrid * weekHeight

/**
 * The band starts or stops at the middle of its end days, beneath their circles. `start` and `end`
 * follow the reading direction. `chosen` is applied after `today`, so its zero border removes
 * today's ring.
 */
const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  names: { height: namesHeight, alignItems: 'center' },
  weekday: {
    flex: 1,
    paddingHorizontal: 2,
  },
  cell: { flex: 1, height: weekHeight },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  band: {
    position: 'absolute',
    start: 0,
    end: 0,
    height: circle,
    backgroundColor: Colors.rgb_feeb99,
  },
  bandStart: { start: '50%' },
  bandEnd: { end: '50%' },
  circle: {
    width: circle,
    height: circle,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: circle / 2,
  },
  dot: { position: 'absolute', bottom: 4, width: 5, height: 5, borderRadius: 2.5 },
  today: { borderWidth: 1.5, borderColor: Colors.rgb_898d8d_6 },
  chosen: { borderWidth: 0, backgroundColor: Colors.rgb_ffcd00 },
})
