/*
 * Shows the entries that match a filter as a long list, with a swipe to delete and presses to
 * select. Rows come from the stored pages, or from the search for invalid sessions while the view
 * asks for those, and then pass through useSteadyList, which keeps them in place during a
 * selection. The selection and the invalid mode belong to the caller's view: presses go up through
 * onChange and return as props.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'

import { kindName } from '#/components/entryKinds'
import { LongList, SwipeRow } from '#/components/list'
import { StateView } from '#/components/screen'
import { useViewer } from '#/components/useViewer'
import { t } from '#/i18n'
import { now as currentTime } from '#/platform/clock'
import { isEditable } from '#/shell/authorship'
import { GlobalConstants } from '#/shell/constants'
import { type EntryFilter } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

import { NoDataView } from '../charts/NoDataView'
import { type ServerRefresh } from '../data/useServerRefresh'
import { useStored } from '#/components/useStored'
import { StatsListItem } from '../row/StatsListItem'
import { type ChangeView, type StatsView, withInvalidSessions, withToggled } from '../view'

import { canSwipe } from './canSwipe'
import { useHandedOver, withEntry } from './handedOver'
import { findInvalidSessions } from './invalidSessions'
import { InvalidSessionsBanner } from './InvalidSessionsBanner'
import { useListEntries } from './useListEntries'
import { useSteadyList } from './useSteadyList'

interface Props {
  view: StatsView
  onChange: ChangeView
  filter: EntryFilter
  server: ServerRefresh
  isImperial: boolean
  now: number
  /** Missing while a deletion is under way: a second one would end it. */
  onDelete?: (entry: Tracking) => void
}

/** The entries, newest first. Another filter starts another list, at its top. */
export function EntryList(props: Props) {
  // The key follows the filter's contents, so a new object with the same values keeps the list. A
  // changed filter mounts FilteredList afresh, which it needs because useListEntries creates its
  // pages once, from the first filter it gets.
  return <FilteredList key={JSON.stringify(props.filter)} {...props} />
}

function FilteredList({ view, onChange, filter, server, isImperial, now, onDelete }: Props) {
  const { selectInvalidSessions, selectedTrackingItems: selected } = view
  const viewer = useViewer()
  const entries = useListEntries(filter)
  // Searched even while the mode is off, because the banner depends on whether there are any. For
  // a filter on another type the search gives an empty array, and so no banner.
  const invalid = useStored(['Tracking'], filter, () => findInvalidSessions(filter, currentTime()))

  const handedOver = useHandedOver(view)
  // The handed-over session goes on top of the normal list only, so it shows even if its time
  // would place it beyond the pages read so far.
  const found = selectInvalidSessions ? invalid.value : withEntry(entries.value ?? [], handedOver)
  const { rows, hasBanner } = useSteadyList(
    { rows: found ?? [], hasBanner: Boolean(invalid.value?.length) },
    selected.length > 0,
  )

  // Without this, the mode would end in an empty list that has no banner to leave it by. The check
  // for undefined keeps it open while the first search is still running.
  const hasNoneLeft = selectInvalidSessions && invalid.value !== undefined && !hasBanner
  useEffect(() => {
    if (hasNoneLeft) onChange((shown) => withInvalidSessions(shown, false))
  }, [hasNoneLeft, onChange])

  if (entries.hasFailed) return <StateView state="failed" onRetry={entries.readAgain} />
  // The banner comes with the rows, or it would push them from under the finger.
  if (!entries.value || !(invalid.value || invalid.hasFailed)) return <StateView state="loading" />

  function renderRow(entry: Tracking) {
    const mayChange = isEditable(entry, viewer, now)
    // During a selection no row offers a swipe, and neither does any row while onDelete is
    // missing.
    const action =
      onDelete && mayChange && canSwipe(entry) && selected.length === 0
        ? {
            title: t('generic.delete'),
            subject: kindName(entry) ?? '',
            onPress: () => onDelete(entry),
          }
        : undefined
    return (
      <SwipeRow id={entry.id} action={action}>
        <StatsListItem
          item={entry}
          isImperial={isImperial}
          now={now}
          viewer={viewer}
          isEditable={mayChange}
          isSelected={selected.some(({ id }) => id === entry.id)}
          isSelectForDeletd={selected.length > 0}
          onMultiSelectItem={() => onDelete && onChange((shown) => withToggled(shown, entry))}
          isValidDate={!selectInvalidSessions}
        />
      </SwipeRow>
    )
  }

  const isAllTypes = view.typeSelected === GlobalConstants.TRACKING_TYPE_SELECT_ALL
  // An empty list counts as loading while the server is asked without the refresh indicator
  // showing.
  const isWaiting = server.isAsking && !server.refreshing
  const emptyView = isAllTypes ? <NoDataView /> : null
  // The end of the invalid sessions loads nothing more, as they come from one search and not in
  // pages.
  return (
    <LongList
      label={t('accessibility_labels.tracking_list')}
      data={rows}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => renderRow(item)}
      ListHeaderComponent={
        hasBanner ? (
          <InvalidSessionsBanner
            isOpen={selectInvalidSessions}
            onChange={(isOpen) => onChange((shown) => withInvalidSessions(shown, isOpen))}
          />
        ) : null
      }
      ListEmptyComponent={isWaiting ? <StateView state="loading" /> : emptyView}
      refreshing={server.refreshing}
      onRefresh={server.pull}
      onEndReached={selectInvalidSessions ? undefined : entries.showMore}
      contentContainerStyle={styles.content}
    />
  )
}

/** The last row scrolls clear of the button that floats over the tabs. */
const styles = StyleSheet.create({ content: { paddingBottom: 80 } })
