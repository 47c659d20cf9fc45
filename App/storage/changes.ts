/** Tells screens which types of records were written, so that their lists can be read again. */
import { type RecordType } from './records'
import { createSignal } from './signal'

const signal = createSignal<ReadonlySet<RecordType>>()

export const recordsChanged = signal.emit

/** The listener is called after each write. Call the returned function when the screen goes away. */
export const onRecordsChanged = signal.subscribe
