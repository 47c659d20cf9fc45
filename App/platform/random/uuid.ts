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
