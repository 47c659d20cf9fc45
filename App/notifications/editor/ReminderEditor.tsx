/*
 * Draws the form of a reminder without holding any of it: the caller owns the form, and an edit
 * hands a complete form to onChange. The mode decides whether the wheel or the calendar with a
 * clock time is shown. Both work on the same object, so what was set in one mode is still there
 * after a visit to the other. Changes of mode and moves of the wheel go through reminderForm,
 * which keeps the countdown fields in step with the wheel; the other edits are plain spreads.
 */
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { BottomButtonsView } from '#/components/button'
import { dayOf } from '#/components/calendar/days'
import { CheckMark } from '#/components/checkBox'
import { HeaderTitle } from '#/components/headers'
import { CustomTextInput } from '#/components/input'
import { Screen } from '#/components/screen'
import { SwitchButton } from '#/components/selectors'
import { WallTimeField, withDay } from '#/components/timeEntry'
import { WheelPicker } from '#/components/wheel'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { getArrayFromHMS } from '#/shell/dates'
import { useAppNavigation } from '#/shell/navigation'
import { Colors, moderateScale } from '#/shell/theme'

import { ReminderCalendar } from '../ReminderCalendar'
import { CategoryChooser } from './CategoryChooser'
import { hasSubject, type ReminderForm, withMode, withWheel } from './reminderForm'

/**
 * Shared by the editor and its parts. onChange takes the whole form and not a patch, so a caller
 * has to spread the current form or the other fields are lost.
 */
interface FormProps {
  form: ReminderForm
  onChange: (form: ReminderForm) => void
}

/** The screen on which a reminder is made or changed. */
export function ReminderEditor(props: FormProps & { title: string; onSave: () => void }) {
  const { title, form, onChange, onSave } = props
  const navigation = useAppNavigation()
  // Save stays disabled while the category is 0 and the description is blank. The time plays no
  // part in that: toReminder judges it when save is pressed.
  return (
    <Screen
      header={<HeaderTitle title={title} onBackPress={navigation.goBack} />}
      footer={
        <BottomButtonsView
          negativeButtonTitle={t('generic.cancel').toUpperCase()}
          onNegativePress={navigation.goBack}
          positiveButtonTitle={t('generic.save').toUpperCase()}
          onPositivePress={onSave}
          disable={!hasSubject(form)}
        />
      }
      contentStyle={styles.content}
    >
      <ModeSwitch form={form} onChange={onChange} />
      <AppText font="bold_16" style={styles.inset}>
        {t('tracking.chooseType')}
      </AppText>
      <CategoryChooser
        chosen={form.category}
        onChoose={(category, type) => onChange({ ...form, category, type })}
      />
      <CustomTextInput
        value={form.description}
        onChangeText={(_, description) => onChange({ ...form, description })}
        placeholder={t('tracking.description')}
        maxLength={30}
        enableDoneButton
        style={styles.inset}
      />
      {form.isCountdown ? (
        <Countdown form={form} onChange={onChange} />
      ) : (
        <FixedTime form={form} onChange={onChange} />
      )}
    </Screen>
  )
}

/**
 * Positions count from 1: the fixed time is 1, the countdown 2. Leaving the countdown sets its
 * hours and minutes to 0, and coming back fills them from the wheel again.
 */
function ModeSwitch({ form, onChange }: FormProps) {
  const { width } = useWindowDimensions()
  const { accent, onAccent, inset, text } = useAppearance()
  return (
    <View style={styles.centred}>
      <SwitchButton
        text1={t('tracking.fixedTime')}
        text2={t('tracking.countdown')}
        activeSwitch={form.isCountdown ? 2 : 1}
        onValueChange={(position) => onChange(withMode(form, position === 2))}
        switchWidth={width - 20}
        switchBorderRadius={12}
        switchBorderColor={Colors.transparent}
        switchBackgroundColor={inset}
        btnBorderColor={Colors.transparent}
        btnBackgroundColor={accent}
        activeFontColor={onAccent}
        fontColor={text}
      />
    </View>
  )
}

/**
 * Built once, when the module loads, and shared by all renders. The column of seconds is left out,
 * since a countdown is kept in hours and minutes.
 */
const hoursAndMinutes = getArrayFromHMS({ hours: 0 }, 23, 59).filter(({ id }) => id !== 'sec')

/**
 * Passes the moment of the move along, because the end is reckoned from it: 2 hours 30 minutes set
 * at 12:00:20 end at 14:30:20, however late the save comes. For a spoken countdown withWheel
 * leaves the end open until the save.
 */
function Countdown({ form, onChange }: FormProps) {
  return (
    <>
      <AppText font="bold_16" style={styles.inset}>
        {t('tracking.timer')}
      </AppText>
      <View role="group" aria-label={t('accessibility_labels.date_picker')} style={styles.wheels}>
        <WheelPicker
          columns={hoursAndMinutes}
          values={{ ...form.wheel, sec: 0 }}
          onChange={(wheel) => onChange(withWheel(form, wheel, now()))}
        />
      </View>
    </>
  )
}

/**
 * The calendar and the time field edit one wall time, such as 2026-05-11T15:00. A pressed day is
 * therefore combined with the current value through withDay, while the field hands back a complete
 * new one.
 */
function FixedTime({ form, onChange }: FormProps) {
  // The box counts in this mode only: toReminder marks a countdown as repeating whatever
  // repeatsDaily says.
  const { fixedTime, repeatsDaily } = form
  return (
    <>
      <ReminderCalendar
        day={dayOf(fixedTime)}
        onDayPress={(day) => onChange({ ...form, fixedTime: withDay(fixedTime, day) })}
      />
      <WallTimeField
        title={t('calendar.time')}
        time={fixedTime}
        onChange={(time) => onChange({ ...form, fixedTime: time })}
      />
      <Pressable
        role="checkbox"
        aria-label={t('accessibility_labels.repeat_daily')}
        aria-checked={repeatsDaily}
        onPress={() => onChange({ ...form, repeatsDaily: !repeatsDaily })}
        style={[styles.inset, styles.repeat]}
      >
        <AppText font="bold_16" style={styles.repeatTitle}>
          {t('tracking.repeat_daily')}
        </AppText>
        <CheckMark isChecked={repeatsDaily} />
      </Pressable>
    </>
  )
}

const styles = StyleSheet.create({
  content: { gap: 8, paddingBottom: 8 },
  inset: { marginHorizontal: moderateScale(12) },
  centred: { alignItems: 'center' },
  wheels: { marginHorizontal: 48 },
  repeat: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  repeatTitle: { flex: 1 },
})
