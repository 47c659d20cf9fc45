/**
 * Which records the phone got later than a download under way was asked for: the user saved them, or
 * the server took them. What the download brings of those is out of date.
 */
const changes = new Map<string, number>()
let count = 0

export function noteChange(id: string): void {
  count += 1
  changes.set(id, count)
}

/** To be called before the first request of a download; tells of its records whether to leave them. */
export function beginDownload(): (record: { readonly id: string }) => boolean {
  const start = count
  return ({ id }) => (changes.get(id) ?? 0) > start
}
