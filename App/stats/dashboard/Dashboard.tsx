/*
 * Shows the switch, date line, chart and cards of the chosen type in one scrolling page. The
 * chosen view belongs to the parent: controls hand `onChange` a function from the old view to the
 * new one, and the result returns as `shown`. Chart and cards read the entries together with the
 * `shown` that came with them in `content`, so that both describe the same period. The server is
 * asked again by a pull, a picked day or, while one day is shown, a finished upload.
 */
import { useEffect, useEffectEvent } from 'react'
import { PixelRatio, ScrollView, StyleSheet, View } from 'react-native'
import { useIsFocused } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { StateView } from '#/components/screen'
import { t } from '#/i18n'
import { PullToRefresh } from '#/platform/pullToRefresh'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

import { SummaryCard } from '../cards/SummaryCard'
import { StatsChart } from '../charts/StatsChart'
import { StatsSwitch } from '../charts/StatsSwitch'
import { type ServerRefresh } from '../data/useServerRefresh'
import { cardKey, summaryCards } from '../sums/cards'
import { isOneDay, isWhoShown, type Shown } from '../sums/period'
import { type ChangeView, withDay, withPeriod, withType, withGraphType } from '../view'

import { DateLine } from './DateLine'
import { useDashboardEntries } from './useDashboardEntries'

interface Props {
  shown: Shown
  onChange: ChangeView
  server: ServerRefresh
  today: string
  now: number
}

/**
 * Asks with `isTodaySelected` switched off, so the answer doesn't depend on where the switch
 * stands now. A type that is one day even then has nothing to switch between, and gets no switch.
 */
const hasPeriods = (shown: Shown) => !isOneDay({ ...shown, isTodaySelected: false })

/** One day or seven: the chart of the chosen type, and the cards with its sums. */
export function Dashboard(props: Props) {
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  // Another baby or type starts afresh: at the top, and with nothing of the one before.
  return <DashboardOfType key={`${babyId} ${props.shown.type}`} {...props} />
}

function DashboardOfType({ shown, onChange, server, today, now }: Props) {
  const { secondaryText } = useAppearance()
  const baby = useAppSelector(({ home }) => home.selected_baby)
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const data = useDashboardEntries(shown, baby.babyId ?? '', today)
  const { content } = data
  const isWeek = !isOneDay(shown)
  // Offline, the cards are left out for a view that `isWhoShown` accepts; the chart stays in
  // either case.
  const hasCards = content && (isOnline || !isWhoShown(content.shown))
  // A week hands over nothing, so an upload is then ignored.
  useAskAfterUpload(isOneDay(shown) ? server.ask : undefined)
  const showDay = (day: string) => onChange((view) => withDay(view, day, today))

  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
      refreshControl={
        <PullToRefresh
          aria-label={t('accessibility_labels.loading')}
          tintColor={secondaryText}
          refreshing={server.refreshing}
          onRefresh={() => {
            // The spinner follows the server's refresh alone; the measurements are asked for
            // beside it.
            server.pull()
            data.askForMeasurements()
          }}
        />
      }
    >
      {hasPeriods(shown) && (
        <View style={styles.period}>
          <StatsSwitch
            text1={t('stats_screen.today')}
            text2={t('stats_screen.past_7_days')}
            activeSwitch={isWeek ? 2 : 1}
            onValueChange={(position) => onChange((view) => withPeriod(view, position === 1))}
            switchWidth={PixelRatio.getFontScale() > 1.6 ? 293.4 : 220}
            switchHeight={48}
          />
        </View>
      )}
      <DateLine
        day={shown.day}
        isWeek={isWeek}
        today={today}
        isImperial={shown.isImperial}
        onStep={showDay}
        onPick={(day) => {
          // Stepping with the arrows stops at showing the day, while a day picked in the calendar
          // also asks the server.
          showDay(day)
          server.ask()
        }}
      />
      {data.hasFailed && <StateView state="failed" onRetry={data.readAgain} />}
      {content && (
        <StatsChart
          entries={content.entries}
          shown={content.shown}
          baby={baby}
          isLoading={server.isAsking}
          onGraphTypeChange={(graphType) => onChange((view) => withGraphType(view, graphType))}
        />
      )}
      {hasCards &&
        summaryCards(content.entries, content.shown, content.latest).map((item) => (
          <SummaryCard
            key={cardKey(item)}
            item={item}
            isTodaySelected={isOneDay(content.shown)}
            isImperial={shown.isImperial}
            now={now}
            onItemPress={(type) => onChange((view) => withType(view, type))}
          />
        ))}
    </ScrollView>
  )
}

/** A pump's session can be uploaded while the user looks at its day: the day is then asked for again. */
function useAskAfterUpload(ask: (() => void) | undefined): void {
  // The store is listened to directly, so that its many changes don't render the dashboard again.
  const store = useStore<RootState>()
  const isInFront = useIsFocused()
  // Reads the focus and `ask` of the latest render, so the subscription needn't be renewed when
  // they change. Nothing is asked while another screen is in front.
  const onUpload = useEffectEvent(() => isInFront && ask?.())
  useEffect(() => {
    // The flag can still be set from an earlier upload, so only its change from unset to set
    // counts. Starting unset, the states set, set, unset, set ask twice. Without the old value,
    // each change of the store would ask again while the flag is set.
    let wasUploaded = store.getState().home.trackingApiSuccess
    return store.subscribe(() => {
      const isUploaded = store.getState().home.trackingApiSuccess
      if (isUploaded && !wasUploaded) onUpload()
      wasUploaded = isUploaded
    })
  }, [store])
}

const styles = StyleSheet.create({
  /** The last card scrolls clear of the button that floats over the tabs. */
  content: { flexGrow: 1, paddingBottom: 80 },
  period: { alignItems: 'center', paddingTop: 4 },
})
