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
import { useReturnToFront } from '#/components/useReturnToFront'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { orElse } from '#/storage/failure'
import { type ReminderSchema } from '#/storage/records'

import { CategoryDrawing } from '../CategoryDrawing'
import { ReminderCalendar } from '../ReminderCalendar'
import { readNextReminders, removeReminder } from '../reminders'
import { FiredReminderDialog } from './FiredReminderDialog'
import { ReminderRow } from './ReminderRow'

/** The user's reminders, under a calendar that narrows them to one day. */
export function ReminderScreen() {
  const navigation = useAppNavigation()
  const { params } = useAppRoute<'ReminderScreen'>()
  const [fired, setFired] = useState(params?.notificationData)
  const [stored, setStored] = useState<readonly ReminderSchema[] | 'loading' | 'failed'>('loading')
  const [picked, setPicked] = useState<Day>()
  const today = dayOf(useNow())
  const day = picked ?? today
  const [isNarrowed, setNarrowed] = useState(false)

  const load = useCallback(() => orElse('failed' as const, readNextReminders).then(setStored), [])
  useFocusEffect(
    useCallback(() => {
      setNarrowed(false)
      void load()
    }, [load]),
  )
  useReturnToFront(() => void load())

  const all = typeof stored === 'string' ? [] : stored
  const shown = isNarrowed ? all.filter(({ time }) => dayOf(time) === day) : all

  // With a large font on a small phone the button would cover the list's texts.
  const floats = !isCramped()
  const addButton = (
    <AddButton
      floats={floats}
      onPress={() => navigation.navigate('AddReminderScreen', { voiceData: null })}
    />
  )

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
              setPicked(pressed)
              setNarrowed(true)
            }}
          />
        }
        ListEmptyComponent={
          stored === 'loading' ? (
            <StateView state="loading" />
          ) : stored === 'failed' ? (
            <StateView state="failed" onRetry={() => void load()} />
          ) : (
            <StateView
              state="empty"
              drawing={<CategoryDrawing size={72} />}
              message={t('stats_screen.empty_list_today_message')}
            />
          )
        }
        renderItem={({ item }) => (
          <ReminderRow
            reminder={item}
            onPress={() => navigation.navigate('EditReminderScreen', { reminderData: item })}
            onDelete={() => void removeReminder(item.id).then(load)}
          />
        )}
      />
      {fired && <FiredReminderDialog notification={fired} onHide={() => setFired(undefined)} />}
    </Screen>
  )
}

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
