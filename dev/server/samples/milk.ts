/** Milk in the fridge, beside the frozen bags that the pumping sessions leave. */
import { now } from '#/platform/clock'

import type { Store } from '../store'
import { day, hour, localTime } from '../times'
import type { Random } from './random'

/** Times count from now. */
const fridge = [
  { containerType: 1, number: 101, amount: 90, stored: -5 * hour, expires: 3 * day - 5 * hour },
  { containerType: 1, number: 102, amount: 60, stored: -4 * day, expires: -day },
  {
    containerType: 2,
    number: 103,
    amount: 140,
    stored: -30 * day,
    thawed: -6 * hour,
    expires: 18 * hour,
  },
]

/** A fresh bottle, an expired one and a thawed bag. */
export function addFridgeMilk(store: Store, random: Random, mother: string) {
  for (const { stored, thawed, expires, ...container } of fridge) {
    store.put('milkContainers', {
      ...container,
      id: random.uuid(),
      trackingMethod: 2,
      trackAt: localTime(now() + stored),
      memberId: mother,
      familyId: mother,
      location: 1,
      tray: 1,
      unit: 'ml',
      createdFrom: '',
      isConsumed: false,
      consumedBy: '',
      consumedAt: '',
      isExpired: false,
      expireAt: localTime(now() + expires),
      movedAt: thawed ? localTime(now() + thawed) : '',
    })
  }
}
