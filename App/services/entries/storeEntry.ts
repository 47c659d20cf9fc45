import { now } from '#/platform/clock'
import { timestampOf } from '#/shell/dates'
import { createAcceptedItem, createTrackedItem, type EntryChange } from '#/storage/trackings'

/**
 * Stores an entry after the attempt to send it: as sent, or else for the outbox. A new one that the
 * server has accepted counts as created now.
 */
export function storeEntry(record: EntryChange, { isAccepted }: { isAccepted: boolean }) {
  if (!isAccepted) return createTrackedItem(record)
  return createAcceptedItem({ ...record, createdAt: record.createdAt ?? timestampOf(now()) })
}
