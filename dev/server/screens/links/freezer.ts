import type { Store } from '../../store'
import type { ScreenLink } from '../link'

function stockOf(store: Store) {
  return store
    .all('milkContainers')
    .filter(
      ({ familyId, isConsumed, deletedAt }) => familyId === 'nora' && !isConsumed && !deletedAt,
    )
    .map((container) => ({ ...container, isSync: true, userId: '', isDeleted: false }))
}

function freshBottle(store: Store) {
  const bottle = stockOf(store).find(({ containerType }) => containerType === 1)
  if (!bottle) throw new Error('Nora has no bottle in stock.')
  return bottle
}

export const links: ScreenLink[] = [
  { title: 'Stored milk, as a caregiver', route: 'FreezerTrackingScreen', account: 'jonas' },
  {
    title: 'Stored milk, from the pumping screen',
    route: 'CheckAvailableInventory',
    params: { isCheckInventory: true },
  },
  {
    title: 'Move milk',
    route: 'MoveMilkInventory',
    params: (store) => ({ inventoryItems: stockOf(store) }),
  },
  {
    title: 'Correct a container',
    route: 'EditVirtualFreezerInventory',
    params: (store) => ({ data: freshBottle(store), isFrom: 'virtualFreezer' }),
  },
  {
    title: 'Feed from a container',
    route: 'EditVirtualFreezerInventory',
    params: (store) => ({ data: freshBottle(store), isFrom: 'bottleTracking' }),
  },
]
