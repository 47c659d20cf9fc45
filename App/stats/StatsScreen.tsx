/*
 * Ties the header, the type row, the entry list and the dashboard to one view state. Each render
 * derives two filters from that state: one for the list and one for the dashboard. The one of the
 * visible mode also goes to the server refresh, whose handle is passed on to the body. Changes
 * made here go back through changeView as functions of the earlier view, so a control replaces its
 * own part without rebuilding the rest. Deletion and the open calendar are kept apart from the
 * view.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { dayOf } from '#/components/calendar'
import { Screen } from '#/components/screen'
import { useImperialUnits } from '#/components/useImperialUnits'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { Analytics } from '#/shell/analytics'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { BadgePopup, useHasBadges } from './BadgePopup'
import { StatsSwitch } from './charts/StatsSwitch'
import { Dashboard } from './dashboard/Dashboard'
import { dashboardFilter, listFilter } from './data/filters'
import { useServerRefresh } from './data/useServerRefresh'
import { HeaderStats } from './header/HeaderStats'
import { EntryList } from './list/EntryList'
import { useDeletion } from './list/useDeletion'
import { RangeCalendar } from './RangeCalendar'
import { PercentageLoader } from './row/PercentageLoader'
import { TypeRow } from './typeRow/TypeRow'
import { useStatsView } from './useStatsView'
import {
  chosenMemberIds,
  shownBy,
  withListFilter,
  withMode,
  withoutSelection,
  withType,
} from './view'

/**
 * The void drops whatever logOnPress returns, so a press handler goes straight on without waiting
 * for the logging.
 */
const logPress = (button: string) => void new Analytics().logOnPress(button)

/** The selected baby's entries, as a list or summed up on a dashboard. It shows what the phone has. */
export function StatsScreen() {
  const { navigate } = useAppNavigation()
  // The switch gets this width less 20 and is centred in its row, so 10 stay free on either side:
  // a window of 390 gives a switch of 370.
  const { width } = useWindowDimensions()
  // One reading of the time serves the whole render: today is derived from it, and both bodies get
  // the same now, so ages and day limits cannot disagree within a screen.
  const now = useNow()
  const today = dayOf(now)
  const isImperial = useImperialUnits()
  const [view, changeView] = useStatsView(today)
  const { babyId, isListViewSelected, selectedTrackingItems: selected } = view
  const [showExportCalendarPicker, setCalendarShown] = useState(false)

  const shown = shownBy(view, today, isImperial)
  const ofList = listFilter(view, today)
  // The refresh must be given the filter of the visible mode. With the other one it would ask for
  // entries that the body on screen does not show.
  const server = useServerRefresh(
    babyId,
    isListViewSelected ? ofList : dashboardFilter(shown, babyId),
  )
  // The value of running steers three things: 'one' makes the screen busy, 'several' floats the
  // progress over it, and either of them withholds onDelete from the list, so a row cannot start a
  // second deletion meanwhile.
  const deletion = useDeletion()
  const hasBadges = useHasBadges(babyId)

  // Selection mode has no flag of its own; it lasts as long as the view holds selected entries.
  // Emptying the selection is therefore enough to bring back the title, the switch and the normal
  // back action.
  const isSelecting = selected.length > 0
  const endSelection = () => changeView(withoutSelection)
  const openBadges = () => navigate('FancyConfigurationScreen')

  const header = (
    <HeaderStats
      title={isSelecting ? '' : t('stats_screen.header_title')}
      isListViewSelected={isListViewSelected}
      fancyIconActive={hasBadges}
      onFancyIconPress={openBadges}
      onExportIconPress={() => {
        logPress('export')
        navigate('StatsExportListScreen')
      }}
      onCustomCalendarIconPress={setCalendarShown}
      filteredMemberData={chosenMemberIds(view)}
      updateFilterData={([chosenBabyId = ''], memberIds) => {
        // The header hands over a list of babies, of which the first counts; an empty list gives
        // an empty babyId.
        const memberChoice = { babyId: chosenBabyId, memberIds }
        changeView((before) => withListFilter(before, { memberChoice }))
        // A change of baby asks by itself.
        if (chosenBabyId === babyId) server.ask()
      }}
      isSelectForDeletd={isSelecting}
      onBackClick={endSelection}
      onClickRightIcon={() => {
        // The entries are handed over first; ending the selection then leaves selection mode at
        // once, while the deletion reports through running.
        deletion.deleteSeveral(selected)
        endSelection()
      }}
    />
  )

  return (
    <Screen
      name="stats_screen"
      scrolls={false}
      header={header}
      onBack={isSelecting ? endSelection : undefined}
      isBusy={deletion.running === 'one'}
      floating={deletion.running === 'several' && <DeletionProgress />}
    >
      {/* Its room stays while rows are selected, or they would move under the finger. */}
      <View style={styles.modes}>
        {!isSelecting && (
          <StatsSwitch
            text1={t('stats_screen.list')}
            text2={t('stats_screen.dashboard')}
            activeSwitch={isListViewSelected ? 1 : 2}
            onValueChange={(position) => {
              // Position 1 is the list and 2 the dashboard, as in activeSwitch above; withMode
              // takes true for the list.
              changeView((before) => withMode(before, position === 1))
              logPress(position === 1 ? 'List' : 'Dashboard')
            }}
            switchWidth={width - 20}
            switchHeight={48}
          />
        )}
      </View>
      <TypeRow
        isListViewSelected={isListViewSelected}
        typeSelected={view.typeSelected}
        onSelect={(type) => changeView((before) => withType(before, type))}
      />
      <View style={styles.body}>
        {isListViewSelected ? (
          <EntryList
            view={view}
            onChange={changeView}
            filter={ofList}
            server={server}
            isImperial={isImperial}
            now={now}
            onDelete={deletion.running ? undefined : deletion.deleteOne}
          />
        ) : (
          <Dashboard shown={shown} onChange={changeView} server={server} today={today} now={now} />
        )}
      </View>
      {showExportCalendarPicker && (
        <RangeCalendar
          range={view.listRange}
          today={today}
          isImperial={isImperial}
          onConfirm={(listRange) => {
            // A new range leaves the baby as it is, so the server has to be asked explicitly here.
            changeView((before) => withListFilter(before, { listRange }))
            server.ask()
          }}
          onClose={() => setCalendarShown(false)}
        />
      )}
      {hasBadges && <BadgePopup onShow={openBadges} />}
    </Screen>
  )
}

/**
 * Reading the progress in a component of its own keeps that subscription out of StatsScreen; a
 * step of the progress then renders the loader anew and not the whole screen.
 */
function DeletionProgress() {
  return <PercentageLoader progress={useAppSelector(({ home }) => home.progress)} />
}

/**
 * The height of modes equals the switchHeight of 48, so the row is as tall without the switch as
 * with it. Change both together.
 */
const styles = StyleSheet.create({
  modes: { alignItems: 'center', height: 48 },
  body: { flex: 1 },
})
