/*
 * Lets the user pick one usable container and move it to the other storage place. The list follows
 * the phone's records through `useMilkOf`, and the footer with its buttons appears once a listed
 * container is selected. Its positive button opens a confirmation, or an obstacle dialog if the
 * milk is already thawed. Confirming runs `moveMilk`, whose outcome closes the screen, names an
 * obstacle or shows a problem.
 */
import { useState } from 'react'

import { BottomButtonsView } from '#/components/button'
import { ErrorDialog } from '#/components/dialog'
import { LongList } from '#/components/list'
import { Screen, StateView, useLeave } from '#/components/screen'
import { useNow } from '#/components/useNow'
import { useUnitSetting } from '#/components/useUnitSetting'
import { t } from '#/i18n'
import { isThawed, isUsable, Location, otherLocation } from '#/services/milk'
import { isKept } from '#/services/sync/saveAndSend'
import { useAppRoute } from '#/shell/navigation'
import { getVolumeUnits } from '#/shell/units'
import { generalList } from '#/storage/milkLists'

import { moveMilk } from '../changes/milkChanges'
import { reasonOf } from '../changes/reasonOf'
import { useMilkChange } from '../changes/useMilkChange'
import { MilkInventoryItem } from '../list/MilkInventoryItem'
import { NoMilk } from '../list/NoMilk'
import { useMilkOf } from '../list/useMilkOf'
import { logInteraction } from '../logInteraction'
import { StorageHeader } from '../StorageHeader'

import { type Move, MoveDialog, type Obstacle, ObstacleDialog } from './dialogs'

/** Freezes or thaws one of the containers that the storage's screen lists. */
export function MoveMilkInventoryScreen() {
  const unit = useUnitSetting(getVolumeUnits)
  const now = useNow()
  const leave = useLeave()
  const { run, isBusy } = useMilkChange()
  // An `owner` left undefined by the opening screen, because it wasn't known there yet, becomes
  // `generalList`: all the stock on the phone.
  const { inventoryItems, owner = generalList } = useAppRoute<'MoveMilkInventory'>().params
  // The containers passed by the route fill the list just until the phone's own records have been
  // read.
  const { containers, isLoading } = useMilkOf(owner, inventoryItems)
  const [selectedId, select] = useState<string>()
  // Holds the id and the destination as they were when the question was asked, so a download
  // behind the open dialog doesn't change what the user confirms.
  const [asked, ask] = useState<Move>()
  const [obstacle, setObstacle] = useState<Obstacle>()
  const [problem, setProblem] = useState<string>()
  const shown = containers.filter((container) => isUsable(container, now))
  // Looked up again on each render instead of being kept in state. If the container expires or
  // leaves the stock, the footer goes with it; if its location changes, the button offers the
  // other direction.
  const selected = shown.find(({ id }) => id === selectedId)

  async function move({ id, to }: Move) {
    // The question closes before the move starts, so it can't be confirmed a second time while the
    // move runs.
    ask(undefined)
    // Logged before the outcome is known, so a move that is then refused counts too.
    logInteraction(
      to === Location.fridge ? 'move_from_freezer_to_fridge' : 'move_from_fridge_to_freezer',
    )
    const outcome = await run((store, screen) => moveMilk(store, { id, to }, screen))
    if (!outcome) return
    // A kept change closes the screen. 'expired' and 'thawed' have a dialog of their own, since
    // the milk may have changed after the button's check; the remaining kinds go through
    // `reasonOf`.
    if (isKept(outcome)) leave()
    else if (outcome.kind === 'expired' || outcome.kind === 'thawed') setObstacle(outcome.kind)
    else setProblem(reasonOf(outcome))
  }

  return (
    <Screen
      name="move_milk_inventory_screen"
      header={<StorageHeader />}
      isBusy={isBusy}
      scrolls={false}
      footer={
        selected && (
          <BottomButtonsView
            negativeButtonTitle={t('generic.cancel').toUpperCase()}
            onNegativePress={() => select(undefined)}
            positiveButtonTitle={t(
              otherLocation(selected) === Location.fridge
                ? 'breastfeeding_pump.move_to_fridge'
                : 'breastfeeding_pump.move_to_freezer',
            )}
            onPositivePress={() =>
              isThawed(selected)
                ? setObstacle('thawed')
                : ask({ id: selected.id, to: otherLocation(selected) })
            }
            disable={isBusy}
          />
        )
      }
    >
      {unit && (
        <LongList
          label={t('virtual_freezer.move_milk')}
          role="radiogroup"
          data={shown}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <MilkInventoryItem
              {...{ item, unit, now }}
              isSelected={item.id === selectedId}
              onPress={() => select(item.id)}
            />
          )}
          ListEmptyComponent={isLoading ? <StateView state="loading" /> : <NoMilk />}
        />
      )}
      {asked && (
        <MoveDialog to={asked.to} onOk={() => void move(asked)} onCancel={() => ask(undefined)} />
      )}
      {obstacle && <ObstacleDialog obstacle={obstacle} onClose={() => setObstacle(undefined)} />}
      {problem !== undefined && (
        <ErrorDialog message={problem} onClose={() => setProblem(undefined)} />
      )}
    </Screen>
  )
}
