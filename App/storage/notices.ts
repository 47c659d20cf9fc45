/** What the user has to be told about the local database. */
import { createSignal } from './signal'

export type StorageNotice =
  /** The file was damaged and a new one is in use: what only the phone had is gone. */
  | 'fileReplaced'
  /** Another tab of the browser has the file, so that this one can neither show nor save entries. */
  | 'openElsewhere'

const signal = createSignal<StorageNotice>()
const raised = new Set<StorageNotice>()
let waiting: StorageNotice[] = []

/** Each notice is given once in the life of the app, however often its cause comes up. */
export function raiseStorageNotice(notice: StorageNotice) {
  if (raised.has(notice)) return
  raised.add(notice)
  waiting.push(notice)
  signal.emit(notice)
}

/** The notices that came up since the last call, for whoever shows them. */
export function takeStorageNotices(): StorageNotice[] {
  const taken = waiting
  waiting = []
  return taken
}

/** Calls back when there is a new notice to take. */
export const onStorageNotice = signal.subscribe
