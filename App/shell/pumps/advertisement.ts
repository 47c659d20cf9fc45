/** Reading what a pump sends in its advertisement and its values. */

const hex = (byte: number) => (byte & 0xff).toString(16).padStart(2, '0')

/** Reads past characters that are no base64: manual pumps have their model's name here. */
function decodeBase64(text: string): number[] {
  const digits = text
    .replace(/-/g, '+')
    .replace(/_/g, '/')
    .replace(/[^A-Za-z\d+/]/g, '')
  // One digit alone is less than a byte.
  const whole = digits.length % 4 === 1 ? digits.slice(0, -1) : digits
  return [...atob(whole)].map((character) => character.charCodeAt(0))
}

/**
 * The id by which a registered pump is known again, from its manufacturer data in base64. Longer
 * data hold it backwards, except for the Calyra family.
 */
export function getManufacturerData(
  data: string | null | undefined,
  name?: string | null,
): string | undefined {
  if (!data) return undefined
  const bytes = decodeBase64(data.slice(-16))
  // The first two bytes name the maker.
  if (data.length <= 12) return bytes.slice(2, 8).map(hex).join('')
  const id = bytes.slice(5).map(hex)
  return (name?.toLowerCase().includes('calyra') ? id : id.reverse()).join('')
}

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function toHexString(bytes: readonly number[]): string {
  return `0x${bytes.map(hex).join('')}`
}

/** The `count` bits of a value that begin at bit `shift`. */
export function bits(value: number, shift: number, count: number): number {
  return ((value >>> shift) & (2 ** count - 1)) >>> 0
}

export function convertNumberToBoolean(value: number): boolean {
  return value !== 0
}
