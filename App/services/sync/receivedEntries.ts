/**
 * Keeps the entries that the server lists, whoever asked for them. What a function here returns is
 * for the answer; it is called as the request begins, since what the user changes from then on is
 * newer than the answer.
 */
import { type StoredChanges, type Tracking } from '#/storage/records'
import { watchChanges } from '#/storage/underway'
import { mergeFromServer, removeForGood } from '#/storage/writes'

import { type ListPage } from '#/state/serverRecords'

import { withoutNotes } from './uploads'

/**
 * An entry comes without the properties that it doesn't have. The phone may hold an earlier value of
 * one that its user has cleared elsewhere, so those are named here. What a pump has recorded is never
 * cleared, and stays.
 */
const absent: Omit<StoredChanges['Tracking'], 'id' | 'trackingType' | 'trackAt'> = {
  babyId: '',
  remark: '',
  picture: '',
  confirmed: true,
  isBadSession: false,
  inventory: null,
  feedType: 0,
  batchType: 0,
  savedMilk: false,
  lastBreast: 0,
  quickTracking: false,
  durationLeft: 0,
  durationRight: 0,
  durationTotal: 0,
  frequency: 0,
  painLevel: 0,
  amountTotal: 0,
  amountTotalUnit: '',
  amountLeft: 0,
  amountLeftUnit: '',
  amountRight: 0,
  amountRightUnit: '',
  weight: 0,
  weightUnit: '',
  height: 0,
  heightUnit: '',
}

/** Another phone may have sent its own notes along; this one goes by its own. */
function fromServer(
  entry: Tracking,
  isChanged: (id: string) => boolean,
): StoredChanges['Tracking'] {
  const { isSync, userId, isDeleted, inventory, ...shared } = { ...absent, ...entry }
  if (inventory && isChanged(inventory.id)) return shared
  return { ...shared, inventory: inventory && withoutNotes(inventory) }
}

/** `isMother` tells the mother's own entries from those of her babies. */
export function receiveEntries(isMother: boolean) {
  const isChanged = watchChanges()
  return ({ items }: ListPage<Tracking>): Promise<void> =>
    mergeFromServer(
      'Tracking',
      items
        .filter(({ id }) => !isChanged(id))
        .map((entry) => ({ ...fromServer(entry, isChanged), isMother })),
    )
}

export function receiveDeletions() {
  return ({ items }: ListPage<{ id: string }>): Promise<number> =>
    removeForGood(
      'Tracking',
      items.map(({ id }) => id),
    )
}
