/** Identifiers, and questions about values of any kind. */

export { uuidV4 } from '#/platform/random/uuid'

/** Missing, blank, or the text that a missing value was once stored as. Numbers and lists never are. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'string') return value.trim() === '' || value === 'undefined'
  return value === undefined || value === null
}

/** Whether two values are written alike; the order of members counts. */
export function isListEqual(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other)
}

/** The values that differ from what a screen has shown. */
export function changedValues<Values extends object>(
  values: Values,
  shown: Partial<Values>,
): Partial<Values> {
  const before = new Map<string, unknown>(Object.entries(shown))
  const isChanged = ([name, value]: [string, unknown]) =>
    typeof value === 'function' || !isListEqual(value, before.get(name))
  return Object.fromEntries(Object.entries(values).filter(isChanged)) as Partial<Values>
}

/**
 * Lets `JSON.stringify` write a value that holds itself: every object is written once.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function getCircularReplacer() {
  const seen = new WeakSet<object>()
  return (_key: string, value: unknown): unknown => {
    if (typeof value !== 'object' || value === null) return value
    if (seen.has(value)) return undefined
    seen.add(value)
    return value
  }
}
