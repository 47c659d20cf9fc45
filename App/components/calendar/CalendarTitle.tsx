/*
 * Draws the calendar's header: an arrow on either side of a title that switches between the days
 * and the years. It keeps no state. MonthCalendar owns the month and turns an arrow's 1 or -1 into
 * one month, or into a whole page of years while a year is being chosen.
 */
import { StyleSheet, View } from 'react-native'

import { FittedText } from '#/components/fittedText'
import { IconButton } from '#/components/IconButton'
import { Touchable } from '#/components/Touchable'
import { currentLocale, t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { languageCode, monthsNameFunc } from '#/shell/locale'
import { Colors } from '#/shell/theme'

import { type Month, partsOf } from './days'

interface Props {
  month: Month
  /**
   * Changes the title's text and its icon, and is told to screen readers as the expanded state.
   */
  isChoosingYear: boolean
  /** The month's name was pressed. */
  onPress: () => void
  /** An arrow was pressed: one page back or ahead. */
  onMove: (pages: 1 | -1) => void
}

/** Says which month shows, and leads to the others. */
export function CalendarTitle({ month, isChoosingYear, onPress, onMove }: Props) {
  return (
    <View style={styles.row}>
      <IconButton
        {...arrow}
        name="previous"
        label={t('accessibility_labels.last_month')}
        onPress={() => onMove(-1)}
      />
      <Touchable aria-expanded={isChoosingYear} onPress={() => onPress()} style={styles.title}>
        <FittedText
          numberOfLines={1}
          maxFontSizeMultiplier={1.5}
          font="bold_18"
          style={styles.titleText}
        >
          {isChoosingYear ? selectYear() : monthTitle(month)}
        </FittedText>
        <Icon name={isChoosingYear ? 'up' : 'down'} size={16} color={Colors.rgb_888B8D} />
      </Touchable>
      <IconButton
        {...arrow}
        name="next"
        label={t('accessibility_labels.next_month')}
        onPress={() => onMove(1)}
      />
    </View>
  )
}

/**
 * Shared by both arrows. It may stand below the component because it is read only when that
 * renders, after the module has loaded.
 */
const arrow = { size: 24, color: Colors.rgb_888B8D }

/**
 * A function, so that the locale is read at each render and not once at loading.
 */
const selectYear = () => (currentLocale().includes('ar') ? 'حدد السنة' : 'Select Year')

/** "March 2024" */
export function monthTitle(month: Month): string {
  // `index` is the month's place in the list of names. MonthGrid passes a whole day such as
  // "2024-03-05" for its labels, so the day part must go on being ignored.
  const { year, index } = partsOf(month)
  return `${monthsNameFunc(languageCode())[index]} ${year}`
}

/**
 * The name may shrink, which leaves room for the icon beside it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 4 },
  title: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 48,
  },
  titleText: { flexShrink: 1 },
})
