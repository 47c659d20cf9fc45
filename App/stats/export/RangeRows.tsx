/*
 * Renders the two rows that choose a report's days and the calendar behind the second one. The
 * choice itself belongs to the parent: a missing `range` means all of the baby's life, and each
 * change goes out through `onChange`. Only whether the calendar is open is kept here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { useDateText } from '#/components/useDateText'
import { useImperialUnits } from '#/components/useImperialUnits'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { type Days } from '#/storage/entries'

import { type ChosenRange, daysOfRange } from '../chosenRange'
import { CheckRow, rowFontCap } from '../members/CheckRow'
import { RangeCalendar } from '../RangeCalendar'

interface Props {
  /** From the baby's birth to today. */
  life: Days
  /** Missing while "All" is ticked. */
  range: ChosenRange | undefined
  onChange: (range: ChosenRange | undefined) => void
}

/** The days of a report: all of the baby's life, or a range from the calendar. */
export function RangeRows({ life, range, onChange }: Props) {
  const { text, disabled } = useAppearance()
  const isImperial = useImperialUnits()
  const [showCalendarPicker, setCalendarShown] = useState(false)
  // Without a range the whole life stands in, so the text and the calendar have definite days to
  // work with. `life.to` doubles as today.
  const days = daysOfRange(range, life.to) ?? life
  const rangeText = useRangeText(days)
  const calendar = t('accessibility_labels.calendar')
  // Pressing "All" while it is ticked starts a range that spans the whole life, which enables the
  // calendar row; pressing it again drops the range. The calendar gets the resolved `days` laid
  // over `range`, so its first and last day agree with the text in the row.
  return (
    <>
      <CheckRow
        text={t('stats_list_export.select_all_text')}
        label={t('accessibility_labels.checkbox_data_range_all')}
        isTicked={!range}
        onPress={() => onChange(range ? undefined : { ...life, period: 'period' })}
      />
      <Touchable
        aria-label={range ? `${calendar}, ${rangeText}` : calendar}
        disabled={!range}
        onPress={() => setCalendarShown(true)}
        style={styles.row}
      >
        <View style={styles.texts}>
          <AppText color={range ? 'text' : 'secondaryText'} maxFontSizeMultiplier={rowFontCap()}>
            {t('stats_list_export.select_date_text')}
          </AppText>
          {range && <AppText font="bold_14">{rangeText}</AppText>}
        </View>
        <Icon name="calendar" size={26} color={range ? text : disabled} />
      </Touchable>
      {showCalendarPicker && (
        <RangeCalendar
          range={range && { ...range, ...days }}
          today={life.to}
          isImperial={isImperial}
          onConfirm={onChange}
          onClose={() => setCalendarShown(false)}
        />
      )}
    </>
  )
}

function useRangeText({ from, to }: Days): string {
  // Both hooks run on every render, in the same order, as React requires.
  const dates = [useDateText(from), useDateText(to)]
  // If either date has no text yet, the result is empty, so that no lone dash or half a range is
  // shown.
  return dates.every(Boolean) ? dates.join(' - ') : ''
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 50 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
})
