/** Identifiers, and questions about values of any kind. */
import { random } from '#/platform/random'

/** A version 4 UUID: the id of every record made on this phone. */
export function uuidV4(): string {
  const bytes = random.bytes(16)
  // Four bits give the version and two the variant; the rest is random.
  const digits = [...bytes].map((byte, position) => {
    const value =
      position === 6 ? (byte & 0x0f) | 0x40 : position === 8 ? (byte & 0x3f) | 0x80 : byte
    return value.toString(16).padStart(2, '0')
  })
  return digits.join('').replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

/** Missing, blank, or the text that a missing value was once stored as. Numbers and lists never are. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'string') return value.trim() === '' || value === 'undefined'
  return value === undefined || value === null
}

/** Whether two values are written alike; the order of members counts. */
export function isListEqual(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other)
}

/** Lets `JSON.stringify` write a value that holds itself: every object is written once. */
export function getCircularReplacer() {
  const seen = new WeakSet<object>()
  return (_key: string, value: unknown): unknown => {
    if (typeof value !== 'object' || value === null) return value
    if (seen.has(value)) return undefined
    seen.add(value)
    return value
  }
}
