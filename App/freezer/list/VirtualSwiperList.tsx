/*
 * Draws stored milk as a scrolling list of cards that can be swiped to delete. The parent passes
 * in the containers, the loading state, the unit and the time, and this component keeps just the
 * state of a deletion. A card's delete action starts `remove`, which runs `deleteMilk` through
 * `useMilkChange`. A spinner shows while that is busy, and a dialog explains an outcome other than
 * a deletion. `remove` takes no row out itself: a card goes when the parent passes containers
 * without it.
 */
import { type ReactElement, useState } from 'react'

import { LoadingSpinner } from '#/components/button'
import { ErrorDialog } from '#/components/dialog'
import { LongList, SwipeRow } from '#/components/list'
import { StateView } from '#/components/screen'
import { t } from '#/i18n'
import { isExpired } from '#/services/milk'
import { type VirtualFreezerSchema } from '#/storage/records'

import { deleteMilk } from '../changes/milkChanges'
import { reasonOf } from '../changes/reasonOf'
import { useMilkChange } from '../changes/useMilkChange'

import { containerName, MilkInventoryItem } from './MilkInventoryItem'
import { NoMilk } from './NoMilk'
import { type Inventory } from './useInventory'

/**
 * `VirtualInventory` spreads its whole inventory into these props and then overrides `containers`
 * with the filtered ones, so the order of its attributes matters.
 */
interface Props extends Pick<Inventory, 'containers' | 'isLoading' | 'isRefreshing' | 'refresh'> {
  unit: string
  now: number
  isBottleTracking?: boolean
  /** Expired milk can't be opened. */
  onOpen?: (container: VirtualFreezerSchema) => void
  header: ReactElement
  footer?: ReactElement
}

/** The cards of stored milk, each with DELETE behind it. */
export function VirtualSwiperList(props: Props) {
  const { unit, now, isBottleTracking, onOpen } = props
  const { run, isBusy } = useMilkChange()
  const [problem, setProblem] = useState<string>()

  async function remove(id: string) {
    // Without an outcome nothing is reported. A returned outcome of another kind than 'deleted' is
    // turned into the dialog's text.
    const outcome = await run((store) => deleteMilk(store, id))
    if (outcome && outcome.kind !== 'deleted') setProblem(reasonOf(outcome))
  }

  return (
    <>
      <LongList
        label={t('bottle_tracking.virtual_freezer')}
        data={props.containers}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <SwipeRow
            id={item.id}
            action={{
              title: t('generic.delete'),
              subject: containerName(item),
              onPress: () => void remove(item.id),
            }}
          >
            <MilkInventoryItem
              {...{ item, unit, now, isBottleTracking }}
              onPress={onOpen && !isExpired(item, now) ? () => onOpen(item) : undefined}
            />
          </SwipeRow>
        )}
        refreshing={props.isRefreshing}
        onRefresh={props.refresh}
        ListHeaderComponent={props.header}
        ListFooterComponent={props.footer}
        ListEmptyComponent={props.isLoading ? <StateView state="loading" /> : <NoMilk />}
      />
      {isBusy && <LoadingSpinner />}
      {problem !== undefined && (
        <ErrorDialog message={problem} onClose={() => setProblem(undefined)} />
      )}
    </>
  )
}
