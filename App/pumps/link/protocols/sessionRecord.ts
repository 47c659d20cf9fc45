import { type StatusFlags } from '#/storage/records'

/** One session as a pump remembers it. */
export interface PumpSessionRecord {
  index: number
  /** Seconds since 1970. */
  start: number
  /** Seconds. */
  duration: number
  level: number
  /** 0 stimulation, 1 expression. */
  phase: number
  /** Only the older family has a pattern and a goal. */
  pattern?: number
  goalTime?: number
  statusFlags?: StatusFlags
}

export const viewOf = (bytes: Uint8Array) =>
  new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)

/** The low 16 bits of a record index, high byte first, as both families ask for records. */
export function indexBytes(index: number): number[] {
  const first = Math.max(index, 0)
  return [(first >> 8) & 0xff, first & 0xff]
}

/** Whole seconds since 1970 in four bytes, high byte first. */
export function clockBytes(milliseconds: number): Uint8Array {
  const bytes = new Uint8Array(4)
  viewOf(bytes).setUint32(0, Math.floor(milliseconds / 1000))
  return bytes
}
