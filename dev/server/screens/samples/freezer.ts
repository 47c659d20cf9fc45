/*
 * Samples for the stored milk and for a bottle. Those that need containers read them from the
 * store through stockOf, so they show what is in stock at that moment.
 */
import type { Store } from '../../store'
import { first, type RouteSamples } from '../sample'

/**
 * Stock means containers of Nora's family that are neither consumed nor deleted. The three added
 * fields replace stored ones of the same name.
 */
function stockOf(store: Store) {
  return store
    .all('milkContainers')
    .filter(
      ({ familyId, isConsumed, deletedAt }) => familyId === 'nora' && !isConsumed && !deletedAt,
    )
    .map((container) => ({ ...container, isSync: true, userId: '', isDeleted: false }))
}

/**
 * Both samples of the edit screen use this container; `isFrom` alone makes one a correction and
 * the other a feed.
 */
const freshBottle = (store: Store) =>
  first(
    stockOf(store).filter(({ containerType }) => containerType === 1),
    'bottle in stock',
  )

export const freezer = {
  FreezerTrackingScreen: [
    { title: 'Stored milk' },
    { title: 'Stored milk, as a caregiver', account: 'jonas' },
  ],
  CheckAvailableInventory: [
    { title: 'Stored milk, to choose some for a bottle' },
    { title: 'Stored milk, from the pumping screen', params: { isCheckInventory: true } },
  ],
  MoveMilkInventory: [
    { title: 'Move milk', params: (store) => ({ inventoryItems: stockOf(store) }) },
  ],
  EditVirtualFreezerInventory: [
    {
      title: 'Correct a container',
      params: (store) => ({ data: freshBottle(store), isFrom: 'virtualFreezer' }),
    },
    {
      title: 'Feed from a container',
      params: (store) => ({ data: freshBottle(store), isFrom: 'bottleTracking' }),
    },
  ],
  BottleTrackingScreen: [{ title: 'A bottle' }],
} satisfies Partial<RouteSamples>
