import { now } from '#/platform/clock'
import { timestampOf } from '#/shell/dates'
import { createAcceptedItem, createTrackedItem, type EntryChange } from '#/storage/trackings'
import { getUnsentById } from '#/storage/unsent'
import { noteAttempts } from '#/storage/versions'

/**
 * Stores a new entry after the attempt to send it: as sent, or else for the outbox. One that the server
 * has accepted counts as created now.
 */
export async function storeEntry(record: EntryChange, { isAccepted }: { isAccepted: boolean }) {
  if (isAccepted) return createAcceptedItem({ ...record, createdAt: timestampOf(now()) })
  const failure = await createTrackedItem(record)
  // The server may have taken it without an answer.
  if (!failure) await noteAttempts('Tracking', await getUnsentById('Tracking', [record.id]))
  return failure
}
