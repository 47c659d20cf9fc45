/** Tells screens which types of records were written, so that their lists can be read again. */
import { coalesce } from './queue'
import { type RecordType } from './records'
import { createSignal } from './signal'

const signal = createSignal<ReadonlySet<RecordType>>()

export const recordsChanged = signal.emit

/** The listener is called after each write. Call the returned function when the screen goes away. */
export const onRecordsChanged = signal.subscribe

/**
 * Hands `take` what `read` finds, now and after each write of a type of record. `read` must not
 * reject. Returns the function that ends it; a read that is under way then is dropped.
 */
export function followRecords<Value>(
  type: RecordType,
  read: () => Promise<Value>,
  take: (value: Value) => void,
): () => void {
  let isOver = false
  const load = coalesce(async () => {
    const value = await read()
    if (!isOver) take(value)
  })
  const stop = onRecordsChanged((types) => {
    if (types.has(type)) load()
  })
  load()
  return () => {
    isOver = true
    stop()
  }
}
