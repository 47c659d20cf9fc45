import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { compare, type StoredSession } from './sessionRules'

/**
 * What one connection has been told of a pump's memory. The opening batch answers the request for all
 * records from the one that was taken last. A pump that was reset counts from 0 again:
 *
 *     taken earlier      5, 6, 7
 *     asked for          7 and higher
 *     sent               nothing: `needsAllRecords`
 *     sent then          0, 1: `mayBeReset`, until they have been compared with the entries
 *
 * A record 7 that is another session than its entry leads to the same.
 */
export class PumpMemory {
  mayBeReset = false
  private records = new Map<number, PumpSessionRecord>()
  private isDamaged = false
  private hasAskedForAll: boolean
  /** No record is missing above the newest that is known. */
  private isComplete = false

  constructor(
    /** The highest index that the pump is known to have. */
    public newestIndex: number,
    private readonly takenLast: readonly StoredSession[],
  ) {
    // Before the first record was taken, the opening request asks for all.
    this.hasAskedForAll = newestIndex < 0
  }

  /** The index that the record of a session under way will get. */
  get nextIndex(): number | undefined {
    return this.isComplete && this.newestIndex >= 0 ? this.newestIndex + 1 : undefined
  }

  get received(): PumpSessionRecord[] {
    return [...this.records.values()]
  }

  /** Nothing stands for a record that could not be read. */
  receive(record: PumpSessionRecord | undefined): void {
    if (!record) return void (this.isDamaged = true)
    if (!this.hasAskedForAll && compare(record, this.takenLast) === 'other') this.mayBeReset = true
    if (!this.records.has(record.index)) this.records.set(record.index, record)
    this.newestIndex = Math.max(this.newestIndex, record.index)
  }

  /** Whether the opening batch leaves open if the pump counts anew. True asks for all records, once. */
  needsAllRecords(): boolean {
    const isEmpty = this.records.size === 0 && !this.isDamaged
    if (!(isEmpty || this.mayBeReset) || this.hasAskedForAll) return false
    this.hasAskedForAll = this.mayBeReset = true
    return true
  }

  /** The batch has ended. `isWhole`: the pump has nothing new besides these records. */
  takeBatch({ isOpening }: { isOpening: boolean }) {
    const batch = { records: this.received, isWhole: isOpening && !this.isDamaged }
    this.records.clear()
    this.isDamaged = false
    this.isComplete ||= batch.isWhole && !this.mayBeReset
    return batch
  }
}
