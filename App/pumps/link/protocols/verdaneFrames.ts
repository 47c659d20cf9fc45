/** The values of the older family: numbers with their high byte first, unless it says otherwise. */
import { bits, convertNumberToBoolean } from '#/shell/pumps'

import { indexBytes, type PumpSessionRecord, viewOf } from './sessionRecord'

/** A live value is one number, however long. Nothing for one that is empty or too large to be exact. */
export function decodeValue(bytes: Uint8Array): number | undefined {
  const value = bytes.reduce((sum, byte) => sum * 256 + byte, 0)
  return bytes.length > 0 && Number.isSafeInteger(value) ? value : undefined
}

/** The total running time has its low byte first. */
export function decodeRunningTime(bytes: Uint8Array): number | undefined {
  return bytes.length < 4 ? undefined : viewOf(bytes).getUint32(0, true)
}

const recordLength = 15

/** Nothing for a record that is cut short. */
export function decodeRecord(bytes: Uint8Array): PumpSessionRecord | undefined {
  if (bytes.length < recordLength) return undefined
  const record = viewOf(bytes)
  // Unlike the other numbers of a record, the status word has its low byte first.
  const status = record.getUint16(13, true)
  const flag = (bit: number) => convertNumberToBoolean(bits(status, bit, 1))
  return {
    index: record.getUint16(0),
    start: record.getUint32(2),
    duration: record.getUint16(6),
    level: record.getUint8(8),
    pattern: record.getUint8(9),
    phase: record.getUint8(10),
    goalTime: record.getUint16(11),
    statusFlags: {
      sessionType: bits(status, 0, 4),
      sessionAborted: flag(4),
      goalCompleted: flag(5),
      goalExtended: flag(6),
      autoLetdown: flag(7),
      leaksDetected: flag(8),
      timestampInvalid: flag(9),
    },
  }
}

/** Asks for the records with this index or a higher one. */
export function recordsRequest(index: number): Uint8Array {
  return Uint8Array.of(0x01, 0x03, 0x01, 0x00, 0x00, ...indexBytes(index))
}
