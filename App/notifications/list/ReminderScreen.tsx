/*
 * Reads the user's own reminders, puts them in order for the present time and lists them under a
 * calendar that dots their days. Pressing a day narrows the list to it, and coming back to the
 * screen shows them all again. Rows open the editor or delete their reminder. If the route carries
 * a notification, a dialog about it lies over the list until it is hidden.
 */
import { useCallback, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useFocusEffect } from '@react-navigation/native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { type Day, dayOf } from '#/components/calendar/days'
import { isCramped } from '#/components/fontScale'
import { HeaderTitle } from '#/components/headers'
import { LongList } from '#/components/list'
import { Screen, StateView } from '#/components/screen'
import { Touchable } from '#/components/Touchable'
import { useNow } from '#/components/useNow'
import { useStored } from '#/components/useStored'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'

import { CategoryDrawing } from '../CategoryDrawing'
import { ReminderCalendar } from '../ReminderCalendar'
import { inTurn } from '../reminderRules'
import { readOwnReminders, removeReminder } from '../reminders'
import { FiredReminderDialog } from './FiredReminderDialog'
import { ReminderRow } from './ReminderRow'

/** The user's reminders, under a calendar that narrows them to one day. */
export function ReminderScreen() {
  const navigation = useAppNavigation()
  const { params } = useAppRoute<'ReminderScreen'>()
  // Taken from the route once, as the first state. Hiding the dialog clears this copy, and the
  // route's params stay as they are.
  const [fired, setFired] = useState(params?.notificationData)
  const stored = useStored(['ReminderSchema'], 'own', readOwnReminders)
  // Undefined until a day is pressed; up to then the calendar marks the day of the current time.
  const [picked, setPicked] = useState<Day>()
  const currentTime = useNow()
  const day = picked ?? dayOf(currentTime)
  const [isNarrowed, setNarrowed] = useState(false)
  // The pressed day stays marked on return, but no longer filters. Without useCallback the effect
  // would be new on each render and run again, undoing the narrowing as soon as a day was pressed.
  useFocusEffect(useCallback(() => setNarrowed(false), []))

  const all = inTurn(stored.value ?? [], currentTime)
  // Only the rows are filtered. The calendar takes its dots from the full list, so other days keep
  // theirs while one is picked.
  const shown = isNarrowed ? all.filter(({ time }) => dayOf(time) === day) : all

  // With a large font on a small phone the button would cover the list's texts.
  const floats = !isCramped()
  // One element for two places. When it floats, the list gets 100 of padding at its end so that
  // the last row can be scrolled clear of it; in the footer it needs no such room.
  const addButton = (
    <AddButton
      floats={floats}
      onPress={() => navigation.navigate('AddReminderScreen', { voiceData: null })}
    />
  )

  // When there are no rows, a failed read is shown first, with a retry. A finished read gives the
  // empty message, also for a narrowed day without reminders, and a missing value means that the
  // read is still under way.
  return (
    <Screen
      scrolls={false}
      header={<HeaderTitle title={t('tracking.reminders')} onBackPress={navigation.goBack} />}
      floating={floats && addButton}
      footer={!floats && addButton}
    >
      <LongList
        label={t('tracking.reminders')}
        data={shown}
        keyExtractor={({ id }) => id}
        contentContainerStyle={floats && styles.roomForButton}
        ListHeaderComponent={
          <ReminderCalendar
            day={day}
            dottedDays={all.map(({ time }) => dayOf(time))}
            onDayPress={(pressed) => {
              // Both states are needed: today is marked before any press, so the day alone can't
              // tell whether the list should be narrowed to it.
              setPicked(pressed)
              setNarrowed(true)
            }}
          />
        }
        ListEmptyComponent={
          stored.hasFailed ? (
            <StateView state="failed" onRetry={stored.readAgain} />
          ) : stored.value ? (
            <StateView
              state="empty"
              drawing={<CategoryDrawing size={72} />}
              message={t('stats_screen.empty_list_today_message')}
            />
          ) : (
            <StateView state="loading" />
          )
        }
        renderItem={({ item }) => (
          <ReminderRow
            reminder={item}
            onPress={() => navigation.navigate('EditReminderScreen', { reminderData: item })}
            onDelete={() => void removeReminder(item.id)}
          />
        )}
      />
      {fired && <FiredReminderDialog notification={fired} onHide={() => setFired(undefined)} />}
    </Screen>
  )
}

/**
 * The flag only picks the style: a pill with the icon under its text, or a row with both side by
 * side. The caller has to put the button in the matching slot.
 */
function AddButton({ floats, onPress }: { floats: boolean; onPress: () => void }) {
  const { accent, onAccent } = useAppearance()
  return (
    <Touchable
      onPress={onPress}
      style={[styles.add, floats ? styles.floating : styles.atFoot, { backgroundColor: accent }]}
    >
      <AppText font="bold_14" color="onAccent" maxFontSizeMultiplier={1.2}>
        {t('tracking.addNew')}
      </AppText>
      <Icon name="plus" size={24} color={onAccent} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  roomForButton: { paddingBottom: 100 },
  add: {
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 22,
  },
  floating: { position: 'absolute', end: 16, bottom: 20 },
  atFoot: { flexDirection: 'row', justifyContent: 'center', gap: 8, margin: 8 },
})
