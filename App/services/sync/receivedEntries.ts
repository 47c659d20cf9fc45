/**
 * Stores the entries, pictures, deletions and milk that the server lists, whoever asked for them. Each function
 * is called as the request begins, and returns the function that takes the answer.
 */
import { type ListPage, type MilkInventoryUpload } from '#/state/serverRecords'
import { saveAllPictures } from '#/storage/album'
import { orThrow } from '#/storage/failure'
import { mergeFromServer, removeDeletedEntries } from '#/storage/merge'
import { generalList, mergeMilkPage } from '#/storage/milkLists'
import { type StoredChanges, type Tracking } from '#/storage/records'
import { markMoment } from '#/storage/underway'

/** The properties that keep their stored value when the server leaves them out. */
type Kept =
  // Always sent, or set by this phone.
  | ('id' | 'trackingType' | 'trackAt' | 'isMother' | 'isSync' | 'userId' | 'isDeleted')
  // Nobody can clear these.
  | ('memberId' | 'createdAt' | 'currentDate' | 'imagePath' | 'trackingMethod' | 'inventory')
  // Recorded by a pump.
  | ('pumpId' | 'pumpRecordId' | 'pumpLevel' | 'phaseIndex' | 'patternIndex' | 'goalTime')
  | ('devicePattern' | 'devicePhase' | 'deviceLevel' | 'statusFlags')

/**
 * The server leaves out empty properties. The user may have cleared one on another phone, so a missing
 * one gets this value. A new property of `Tracking` has to be named either here or in `Kept`.
 */
const absent: Required<Omit<Tracking, Kept>> = {
  babyId: '',
  remark: '',
  picture: '',
  confirmed: true,
  isBadSession: false,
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

function fromServer(entry: Tracking, isMother: boolean): StoredChanges['Tracking'] {
  // Null would cut the entry off from its container.
  return { ...absent, ...entry, inventory: entry.inventory ?? undefined, isMother }
}

/** `isMother` tells the mother's own entries from those of her babies. */
export function receiveEntries(isMother: boolean) {
  const askedAt = markMoment()
  return ({ items }: ListPage<Tracking>): Promise<void> =>
    mergeFromServer(
      'Tracking',
      items.map((entry) => fromServer(entry, isMother)),
      askedAt,
    )
}

/** The album's list need not hold whole entries, so only the pictures are stored. */
export function receivePictures() {
  const askedAt = markMoment()
  return async ({ items }: ListPage<Tracking>): Promise<void> => {
    const pictures = items
      .filter(({ picture }) => picture)
      .map(({ id, picture, trackAt, trackingType, isDeleted = false }) => {
        return { id, picture, trackAt, trackingType, isDeleted }
      })
    await orThrow(saveAllPictures(pictures, askedAt))
  }
}

export function receiveDeletions() {
  const askedAt = markMoment()
  return ({ items }: ListPage<{ id: string }>): Promise<void> =>
    removeDeletedEntries(
      items.map(({ id }) => id),
      askedAt,
    )
}

export function receiveMilk({ memberId = generalList }: { memberId?: string }) {
  const askedAt = markMoment()
  return ({ items }: ListPage<MilkInventoryUpload>): Promise<void> =>
    mergeMilkPage(memberId, items, askedAt)
}
