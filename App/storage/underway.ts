/**
 * What is on its way between phone and server while the user goes on: the order in which things
 * arrive is not the order in which they were entered.
 */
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

/** As `watchChanges`, for lists of the server: the records that one asked for earlier may not name. */
export function collectChanges(): () => string[] {
  const start = count
  return () => [...changes].flatMap(([id, change]) => (change > start ? id : []))
}

const uploads = new Map<string, number>()

/** Until the returned function is called, the server may get the state that these records have now. */
export function beginUpload(ids: readonly string[]): () => void {
  const add = (difference: number) => {
    for (const id of ids) uploads.set(id, (uploads.get(id) ?? 0) + difference)
  }
  add(1)
  return () => add(-1)
}

export function isBeingUploaded(id: string): boolean {
  return (uploads.get(id) ?? 0) > 0
}
