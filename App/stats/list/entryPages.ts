import { type EntryFilter, getEntryPage } from '#/storage/entries'
import { createQueue } from '#/storage/queue'
import { type Tracking } from '#/storage/records'

const firstRows = 10
const rowsPerPage = 50

/** The rows of a list that starts short and grows as the user scrolls. */
export function createEntryPages(filter: EntryFilter) {
  let rows: Tracking[] = []
  let wanted = firstRows
  let isStale = false
  let hasMore = false
  const inTurn = createQueue()

  /** Reads the rows that are missing, or after a write all of them. */
  async function read(): Promise<Tracking[]> {
    if (isStale) rows = []
    isStale = false
    const page = await getEntryPage(filter, wanted - rows.length, rows.length)
    // A new entry that hasn't been announced yet pushes a known one onto this page.
    const known = new Set(rows.map(({ id }) => id))
    rows = [...rows, ...page.filter(({ id }) => !known.has(id))]
    hasMore = rows.length >= wanted
    return rows
  }

  return {
    /** Entries were written: the rows read so far may have changed or moved. */
    invalidate() {
      isStale = true
    },

    /** False when the list has reached its end, or is about to grow anyway. */
    grow(): boolean {
      if (!hasMore) return false
      hasMore = false
      wanted += rowsPerPage
      return true
    },

    read: () => inTurn(read),
  }
}
