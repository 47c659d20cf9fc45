import { Screen } from '#/components/screen'
import { t } from '#/i18n'

import { useInventory } from '../list/useInventory'
import { VirtualInventory } from '../list/VirtualInventory'
import { StorageHeader } from '../StorageHeader'

/** A look at the stored milk from the pumping screens, to see which numbers are free. */
export function CheckAvailableInventory() {
  const inventory = useInventory()
  return (
    <Screen name="check_available_inventory_screen" header={<StorageHeader />} scrolls={false}>
      <VirtualInventory
        inventory={inventory}
        title={t('breastfeeding_pump.save_to_virtual_freezer')}
      />
    </Screen>
  )
}
