/** One swipe row is open at a time. */
let close: (() => void) | undefined

export function closeOpenRow(): void {
  close?.()
}

/** Closes the row that was open so far. Returns what to call when this one has closed. */
export function noteOpenRow(closeRow: () => void): () => void {
  closeOpenRow()
  close = closeRow
  return () => {
    if (close === closeRow) close = undefined
  }
}
