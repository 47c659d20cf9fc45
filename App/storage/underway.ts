/**
 * What is on its way between phone and server while the user goes on: the order in which things
 * arrive is not the order in which they were entered.
 */

/** Requests about the profile don't name its user, and there is only one. */
export const profileId = 'profile'

const changes = new Map<string, number>()
let count = 0

/** The user saved this record, or the server took it. */
export function noteChange(id: string): void {
  count += 1
  changes.set(id, count)
}

/**
 * Tells of a record whether one of the two has happened since this call. If so, a copy that was read
 * or asked for earlier is out of date.
 */
export function watchChanges(): (id: string) => boolean {
  const start = count
  return (id) => (changes.get(id) ?? 0) > start
}

/** As `watchChanges`, but lists the ids. A list that was requested before may lack these records. */
export function collectChanges(): () => string[] {
  const start = count
  return () => [...changes].flatMap(([id, change]) => (change > start ? id : []))
}

const uploads = new Map<string, number>()
const mixedUp = new Set<string>()

/** The server may get the state that these records have now until the returned function is called. */
export function beginUpload(ids: readonly string[]): () => void {
  for (const id of ids) {
    if (isBeingUploaded(id)) mixedUp.add(id)
    uploads.set(id, (uploads.get(id) ?? 0) + 1)
  }
  return () => {
    for (const id of ids) uploads.set(id, (uploads.get(id) ?? 0) - 1)
  }
}

export function isBeingUploaded(id: string): boolean {
  return (uploads.get(id) ?? 0) > 0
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
