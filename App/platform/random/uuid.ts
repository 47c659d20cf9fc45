import { random } from '#/platform/random'

/** A version 4 UUID: the id of every record made on this phone. */
export function uuidV4(): string {
  return uuidOf(random.bytes(16))
}

/** The same form, from 16 bytes that are as good as random, such as those of a digest. */
export function uuidOf(bytes: Uint8Array): string {
  // Four bits give the version and two the variant; the rest is random.
  const digits = [...bytes.slice(0, 16)].map((byte, position) => {
    const value =
      position === 6 ? (byte & 0x0f) | 0x40 : position === 8 ? (byte & 0x3f) | 0x80 : byte
    return value.toString(16).padStart(2, '0')
  })
  return digits.join('').replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
