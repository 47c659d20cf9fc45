/** Versions of the app, as "6.8.200". */

/** The installed version as the maker's minimums are written. Undefined for one of another form. */
export function normalVersion(version: string): string | undefined {
  const [major, minor, patch] = version.split('.')
  if (major === undefined || minor === undefined || patch === undefined) return undefined
  return [major, minor, patch.replace(/[^\d ]/g, '')].join('.')
}

/** Versions of different length can't be compared, and then the installed one is good enough. */
export function isNewer(remote: string, installed: string): boolean {
  if (!remote || !installed) return false
  const wanted = remote.split('.').map((part) => parseInt(part, 10))
  const present = (installed.split('-')[0] ?? '').split('.').map((part) => parseInt(part, 10))
  if (wanted.length !== present.length) return false
  const different = wanted.findIndex((part, position) => {
    const other = present[position] ?? NaN
    return part > other || part < other
  })
  return different >= 0 && (wanted[different] ?? 0) > (present[different] ?? 0)
}
