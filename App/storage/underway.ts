/**
 * Tracks changes and uploads while requests are under way, because requests and answers can arrive
 * in another order than the user's changes were made. It is kept in memory: no request outlives the app.
 */
import { createSignal } from './signal'

/** Requests about the profile don't name its user, and there is only one. */
export const profileId = 'profile'

/** Only the latest switch of baby is sent, so all switches share one id. */
export const babySwitchId = 'baby switch'

/** A baby has one picture on the server, so all of her photos share one id. */
export const babyPictureId = (babyId: string) => `picture of ${babyId}`

const changes = new Map<string, number>()
let count = 0

/** The user saved this record, the server accepted it, or it was removed. */
export function noteChange(id: string): void {
  count += 1
  changes.set(id, count)
}

/** A point in the order of those changes. The clock won't do: it can be set back. */
export interface Moment {
  readonly changes: number
}

/** Taken before a request is sent, to tell later which parts of its answer are out of date. */
export function markMoment(): Moment {
  return { changes: count }
}

export function isChangedSince(moment: Moment, id: string): boolean {
  return (changes.get(id) ?? 0) > moment.changes
}

export function idsChangedSince(moment: Moment): string[] {
  return [...changes.keys()].filter((id) => isChangedSince(moment, id))
}

/** The returned function tells whether a record has changed since this call. */
export function watchChanges(): (id: string) => boolean {
  const start = markMoment()
  return (id) => isChangedSince(start, id)
}

const uploadEnded = createSignal<void>()
const uploads = new Map<string, number>()
const mixedUp = new Set<string>()

/** The server may get the state that these records have now until the returned function is called. */
export function beginUpload(ids: readonly string[]): () => void {
  for (const id of ids) {
    if (uploads.get(id)) mixedUp.add(id)
    uploads.set(id, (uploads.get(id) ?? 0) + 1)
  }
  return () => {
    for (const id of ids) uploads.set(id, (uploads.get(id) ?? 0) - 1)
    uploadEnded.emit()
  }
}

/** The caller is about to upload these records itself. They count as being uploaded until it says so. */
export function reserveUpload(ids: readonly string[]): () => void {
  for (const id of ids) reserved.set(id, (reserved.get(id) ?? 0) + 1)
  return () => {
    for (const id of ids) reserved.set(id, (reserved.get(id) ?? 0) - 1)
    uploadEnded.emit()
  }
}

const reserved = new Map<string, number>()

export function isBeingUploaded(id: string): boolean {
  return (uploads.get(id) ?? 0) > 0 || (reserved.get(id) ?? 0) > 0
}

/** Resolves once no upload of the record is under way. */
export function untilUploaded(id: string): Promise<true> {
  return new Promise((resolve) => {
    const look = () => {
      if (isBeingUploaded(id)) return
      stop()
      resolve(true)
    }
    const stop = uploadEnded.subscribe(look)
    look()
  })
}

/**
 * Whether two uploads of the record overlapped, so that it has to be sent once more:
 *
 *     the outbox sends 90 ml; the edit screen sends 120 ml
 *     the server accepts 120 ml; then 90 ml arrives and overwrites it
 */
export function takeMixUp(id: string): boolean {
  return mixedUp.delete(id) || isBeingUploaded(id)
}
