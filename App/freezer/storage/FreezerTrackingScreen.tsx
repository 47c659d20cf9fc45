/*
 * Shows the stored milk together with the actions to add, feed and move it. `useInventory`
 * supplies the containers and their owner, which the list displays and the move screen receives as
 * its starting point. Quick add runs beside the list and gets the inventory's `reload`. With
 * `isCheckInventory` the screen is for looking only: the actions are gone and cards don't open.
 */
import { returnToTab } from '#/components/entry'
import { isCramped } from '#/components/fontScale'
import { CongratulationDialog } from '#/components/milk'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { type VirtualFreezerSchema } from '#/storage/records'

import { useInventory } from '../list/useInventory'
import { VirtualInventory } from '../list/VirtualInventory'
import { StorageHeader } from '../StorageHeader'

import { MilkActions } from './MilkActions'
import { QuickAddDialog } from './QuickAddDialog'
import { useQuickAdd } from './useQuickAdd'

const leave = () => void returnToTab()

/** The stored milk, and the ways to add, feed and move it. */
export function FreezerTrackingScreen() {
  const isCheckInventory = useAppRoute<'FreezerTrackingScreen'>().params?.isCheckInventory
  const navigation = useAppNavigation()
  const inventory = useInventory()
  // `reload` reads the server's list again as `refresh` does, but without the indicator of a pull.
  const quickAdd = useQuickAdd(inventory.reload)

  const open = (data: VirtualFreezerSchema) =>
    navigation.navigate('EditVirtualFreezerInventory', { data, isFrom: 'virtualFreezer' })
  // Becomes false for a mere look, so neither the footer nor the space above the list draws
  // anything. While a quick add is being sent, `onQuickAdd` is undefined, so a second one can't be
  // opened from here.
  const actions = !isCheckInventory && (
    <MilkActions
      onQuickAdd={quickAdd.isSending ? undefined : quickAdd.open}
      onMove={() =>
        navigation.navigate('MoveMilkInventory', {
          inventoryItems: inventory.containers,
          owner: inventory.owner,
        })
      }
    />
  )
  return (
    <Screen
      name="freezer_tracking_screen"
      onBack={leave}
      header={<StorageHeader onBackPress={leave} />}
      // With a large font a bar that stays would leave no room for the list.
      footer={!isCramped() && actions}
      scrolls={false}
    >
      <VirtualInventory
        inventory={inventory}
        title={t('breastfeeding_pump.freezer_title')}
        isFreezerTracking
        onOpen={isCheckInventory ? undefined : open}
        above={isCramped() && actions}
      />
      {quickAdd.isOpen && <QuickAddDialog {...quickAdd} />}
      <CongratulationDialog
        visible={quickAdd.isCongratulating}
        onClose={quickAdd.closeCongratulationDialog}
      />
    </Screen>
  )
}
