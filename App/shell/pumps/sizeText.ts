/**
 * Writes a byte count in steps of 1024: 2048 has the logarithm 11, hence power 1 and "2 KB".
 */
const units = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

/** "1.5 KB". */
export function formatSizeUnits(bytes: number, decimals = 2): string {
  if (!bytes) return '0 B'
  // The limits keep fractions of a byte in B and huge counts in YB.
  const power = Math.max(0, Math.min(Math.floor(Math.log2(bytes) / 10), units.length - 1))
  const size = Number((bytes / 1024 ** power).toFixed(Math.max(0, decimals)))
  return `${size} ${units[power]}`
}
