/** The frames of the newer family: a class byte, an id byte, and numbers with their low byte first. */
import { md5 } from '@noble/hashes/legacy.js'
import { hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'

import { bits } from '#/shell/pumps'

import { clockBytes, indexBytes, type PumpSessionRecord, viewOf } from './sessionRecord'

/** The class byte of everything that concerns a model's records. */
export const RecordGroup = { pliva: 0x83, unaroBivra: 0x86, tavlo: 0x87 } as const
export type Group = (typeof RecordGroup)[keyof typeof RecordGroup]

export type LdcFrame =
  | { kind: 'timer'; seconds: number }
  | { kind: 'phase'; phase: number }
  | { kind: 'level'; level: number }
  | { kind: 'state'; state: number }
  | { kind: 'index'; index: number; isCompleted: boolean }
  | { kind: 'record'; record: PumpSessionRecord }
  | { kind: 'endOfBatch' }
  | { kind: 'battery'; isCharging: boolean; percent: number }
  | { kind: 'hours'; hours: number }
  | { kind: 'unknown' }
  /** Too short for its kind, or for telling its kind. */
  | { kind: 'cut' }

type Layout = readonly [length: number, read: (frame: DataView) => LdcFrame]
type Layouts = Readonly<Partial<Record<number, Layout>>>

const phaseOf = (byte: number) => (byte === 0xff ? 0 : 1)
const charging = 4

function recordOf(frame: DataView): PumpSessionRecord {
  const status = frame.getUint16(14, true)
  return {
    index: frame.getUint16(2, true),
    start: frame.getUint32(4, true),
    duration: frame.getUint16(8, true),
    level: frame.getUint8(10) + 1,
    phase: phaseOf(frame.getUint8(11)),
    statusFlags: {
      sessionType: bits(status, 0, 4),
      autoLetdown: status === 0xffff,
      timestampInvalid: bits(frame.getUint16(16, true), 11, 1) === 1,
      sessionAborted: false,
      goalCompleted: false,
      goalExtended: false,
      leaksDetected: false,
    },
  }
}

const deviceFrames: Layouts = {
  0x0a: [5, (frame) => ({ kind: 'timer', seconds: frame.getUint16(3, true) })],
  0x07: [3, (frame) => ({ kind: 'phase', phase: phaseOf(frame.getUint8(2)) })],
  0x09: [3, (frame) => ({ kind: 'level', level: frame.getUint8(2) + 1 })],
  0x03: [3, (frame) => ({ kind: 'state', state: frame.getUint8(2) })],
}

const powerFrames: Layouts = {
  0x0a: [
    4,
    (frame) => ({
      kind: 'battery',
      isCharging: frame.getUint8(2) === charging,
      percent: frame.getUint8(3),
    }),
  ],
  0x04: [6, (frame) => ({ kind: 'hours', hours: frame.getUint32(2, true) })],
}

const recordFrames: Layouts = {
  0x17: [
    5,
    (frame) => ({
      kind: 'index',
      index: frame.getUint16(2, true),
      isCompleted: frame.getUint8(frame.byteLength - 1) !== 0,
    }),
  ],
  0x11: [20, (frame) => ({ kind: 'record', record: recordOf(frame) })],
  0x10: [2, () => ({ kind: 'endOfBatch' })],
}

function layoutsOf(frameClass: number, group: Group): Layouts {
  if (frameClass === 0x81) return deviceFrames
  if (frameClass === 0x00) return powerFrames
  // The models outside the Pliva group answer under either of their two class bytes.
  const accepted: number[] =
    group === RecordGroup.pliva ? [group] : [RecordGroup.unaroBivra, RecordGroup.tavlo]
  return accepted.includes(frameClass) ? recordFrames : {}
}

export function decodeFrame(bytes: Uint8Array, group: Group): LdcFrame {
  const [frameClass, id] = bytes
  if (frameClass === undefined || id === undefined) return { kind: 'cut' }
  const layout = layoutsOf(frameClass, group)[id]
  if (!layout) return { kind: 'unknown' }
  const [length, read] = layout
  return bytes.length < length ? { kind: 'cut' } : read(viewOf(bytes))
}

export interface AccessSettings {
  /** Four bytes in hexadecimal digits. */
  header: string
  suffix: string
  /** For each byte after the header, one hexadecimal digit: its place in the digest. */
  order: string
}

/**
 * The first command of a connection. That each byte after the header is drawn from the digest by its place is
 * our guess: the maker has to confirm the rule.
 */
export function accessFrame(address: string, { header, suffix, order }: AccessSettings) {
  const digest = viewOf(md5(utf8ToBytes(address + suffix)))
  const proof = [...order].map((place) => digest.getUint8(parseInt(place, 16)))
  return Uint8Array.of(...hexToBytes(header), ...proof)
}

/** iOS doesn't tell a device's address, but a pump's id is made of the same digits. */
export function getFormattedMacAddress(pumpId: string): string {
  return pumpId.toUpperCase().replace(/..(?=.)/g, '$&:')
}

export function clockCommand(group: Group, milliseconds: number): Uint8Array {
  return Uint8Array.of(group, 0x09, ...clockBytes(milliseconds).reverse())
}

/** Asks for the records with this index or a higher one. */
export function recordsCommand(group: Group, index: number): Uint8Array {
  return Uint8Array.of(group, 0x10, 0x01, 0x03, 0x00, 0x00, 0x00, ...indexBytes(index))
}
