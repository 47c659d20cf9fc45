/*
 * Names the shown day or week and lets the user move it, by a day with the arrows or to any day up
 * to today in the calendar. It keeps only whether the calendar is open; the day comes from the
 * parent, and a new one goes back through `onStep` or `onPick`. A week is known by its last day,
 * so the arrows shift it by one day as well: for the 14th it runs from the 8th.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { addDays, CustomCalendar } from '#/components/calendar'
import { IconButton } from '#/components/IconButton'
import { Touchable } from '#/components/Touchable'
import { isRtl, t } from '#/i18n'
import { dayAsWritten } from '#/shell/dates'
import { checkLocaleExist } from '#/shell/locale'
import { useAppSelector } from '#/state/hooks'

import { type DateForm, daysText, weekdayKey } from './dateTexts'

interface Props {
  /**
   * Compared with `today` as text, so both need a form in which the order of the letters is that
   * of time.
   */
  day: string
  /** The seven days that end on `day`. */
  isWeek: boolean
  /**
   * The last day within reach: the next arrow is missing once it is shown, and the calendar ends
   * there.
   */
  today: string
  isImperial: boolean
  onStep: (day: string) => void
  /**
   * Called only when the calendar is confirmed; cancelling just closes it.
   */
  onPick: (day: string) => void
}

/** The shown day or week between two arrows. A press on it opens the calendar. */
export function DateLine({ day, isWeek, today, isImperial, onStep, onPick }: Props) {
  const { text } = useAppearance()
  const form = useDateForm()
  const [showCalendarPicker, setCalendarShown] = useState(false)
  return (
    <View style={styles.line}>
      <IconButton
        name="previous"
        size={24}
        color={text}
        label={t('accessibility_labels.previous_tracking_date_label')}
        onPress={() => onStep(addDays(day, -1))}
      />
      <Touchable onPress={() => setCalendarShown(true)} style={styles.date}>
        <AppText font="bold_16" align="center">
          {t(isWeek ? 'calendar.week' : weekdayKey(day))}
        </AppText>
        <AppText
          font="regular_14"
          color="secondaryText"
          align="center"
          numberOfLines={2}
          maxFontSizeMultiplier={1.4}
        >
          {daysText({ from: isWeek ? addDays(day, -6) : day, to: day }, form)}
        </AppText>
      </Touchable>
      <View style={styles.arrow}>
        {day < today && (
          <IconButton
            name="next"
            size={24}
            color={text}
            label={t('accessibility_labels.next_tracking_date_label')}
            onPress={() => onStep(addDays(day, 1))}
          />
        )}
      </View>
      <CustomCalendar
        visible={showCalendarPicker}
        notShowTime
        selectedDate={day}
        maxDate={today}
        isImperial={isImperial}
        positive={t('login.ok')}
        negative={t('login.cancel')}
        negativeOnPress={() => setCalendarShown(false)}
        positiveOnPress={(date) => {
          setCalendarShown(false)
          onPick(dayAsWritten(date))
        }}
      />
    </View>
  )
}

/**
 * The writing direction is asked before the locale, so a language from right to left gets its own
 * form in whatever market the user is.
 */
function useDateForm(): DateForm {
  const locale = useAppSelector(({ remoteConfig, user }) =>
    checkLocaleExist(
      remoteConfig.markets,
      user.userProfile?.mother?.market ?? '',
      user.userLocale ?? '',
    ),
  )
  if (isRtl()) return 'arabic'
  return locale === 'en_US' ? 'american' : 'other'
}

/**
 * The place of the next arrow keeps its 48 points when the arrow is missing, so the date doesn't
 * jump sideways on reaching today.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8, paddingVertical: 4 },
  date: { flex: 1, justifyContent: 'center', minHeight: 48 },
  arrow: { width: 48 },
})
