/*
 * Lists stored pumping sessions under a title for each day. The route gives the ids, the entries
 * are read from storage by them, and sessionsByDay filters, sorts and groups what came back before
 * SectionedList draws it. The same read also decides what stands in the list's place when there
 * are no sections.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { HeaderTitle } from '#/components/headers'
import { SectionedList } from '#/components/list'
import { Screen, StateView } from '#/components/screen'
import { useImperialUnits } from '#/components/useImperialUnits'
import { useNow } from '#/components/useNow'
import { useStored } from '#/components/useStored'
import { I18nFallback, t } from '#/i18n'
import { TrackingDrawing } from '#/Images/trackings'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { StatsListItem } from '#/stats'
import { getEntriesById } from '#/storage/entries'

import { sessionsByDay } from './sessionsByDay'

/** The given pumping sessions by day, only to be read. */
export function OfflineSessionScreen() {
  // A route without params counts as one with no ids.
  const ids = useAppRoute<'OfflineSessionScreen'>().params?.trackingIds ?? []
  const navigation = useAppNavigation()
  const { inset, isDark } = useAppearance()
  const isImperial = useImperialUnits()
  const now = useNow()
  const stored = useStored(['Tracking'], ids, () => getEntriesById(ids))
  const title = t('tracking.offline_session')

  // Tested in this order: a failed read offers a retry, a finished one means that there is nothing
  // to show, and anything else is still loading. The empty state also appears when entries were
  // found but none of them is a pumping session, because sessionsByDay drops the others.
  const noSessions = stored.hasFailed ? (
    <StateView state="failed" onRetry={stored.readAgain} />
  ) : stored.value ? (
    <StateView
      state="empty"
      message={t('stats_screen.empty_list_today_message')}
      drawing={<TrackingDrawing kind="pumping" size={96} isDark={isDark} />}
    />
  ) : (
    <StateView state="loading" />
  )
  return (
    <Screen
      name="offline_session_screen"
      header={<HeaderTitle title={title} onBackPress={navigation.goBack} />}
      scrolls={false}
    >
      <SectionedList
        label={title}
        tabIndex={0}
        sections={sessionsByDay(stored.value ?? [], I18nFallback.locale)}
        keyOf={({ id }) => id}
        pinsTitles
        renderTitle={(day) => (
          <View style={[styles.day, { backgroundColor: inset }]}>
            <AppText role="heading" font="bold_15">
              {day.title}
            </AppText>
            <AppText font="regular_14">{`${t('tracking.total_Pumping')} : ${day.items.length}`}</AppText>
          </View>
        )}
        renderItem={(item) => (
          <StatsListItem item={item} isImperial={isImperial} now={now} isOfflineSession />
        )}
        ListEmptyComponent={noSessions}
      />
    </Screen>
  )
}

/**
 * The count moves below the date when large text leaves no room for both on one line.
 */
const styles = StyleSheet.create({
  day: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
  },
})
