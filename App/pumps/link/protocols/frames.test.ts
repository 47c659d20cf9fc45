import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'

import {
  accessFrame,
  clockCommand,
  decodeFrame,
  getFormattedMacAddress,
  RecordGroup,
  recordsCommand,
} from './ldcFrames'
import { clockBytes } from './sessionRecord'
import { decodeRecord, decodeRunningTime, decodeValue, recordsRequest } from './verdaneFrames'

const bytes = (hex: string) => hexToBytes(hex.replaceAll(' ', ''))
const { pliva, tavlo, unaroBivra } = RecordGroup

const noFlags = {
  sessionType: 0,
  sessionAborted: false,
  goalCompleted: false,
  goalExtended: false,
  autoLetdown: false,
  leaksDetected: false,
  timestampInvalid: false,
}

describe('the newer family', () => {
  test.each([
    ['81 0a 00 f2 02', pliva, { kind: 'timer', seconds: 754 }],
    ['81 07 ff', pliva, { kind: 'phase', phase: 0 }],
    ['81 07 00', tavlo, { kind: 'phase', phase: 1 }],
    ['81 09 00', pliva, { kind: 'level', level: 1 }],
    ['81 03 02', pliva, { kind: 'state', state: 2 }],
    ['83 17 34 12 00 01', pliva, { kind: 'index', index: 0x1234, isCompleted: true }],
    ['87 17 34 12 01 00', unaroBivra, { kind: 'index', index: 0x1234, isCompleted: false }],
    ['86 10', tavlo, { kind: 'endOfBatch' }],
    ['00 0a 02 39', pliva, { kind: 'battery', isCharging: false, percent: 57 }],
    ['00 0a 04 64', pliva, { kind: 'battery', isCharging: true, percent: 100 }],
    ['00 04 01 02 00 80', pliva, { kind: 'hours', hours: 0x80000201 }],
    ['87 10', pliva, { kind: 'unknown' }],
    ['83 10', tavlo, { kind: 'unknown' }],
    ['81 0a 00 f2', pliva, { kind: 'cut' }],
    // The index's high byte must not be taken for the flag.
    ['83 17 34 12', pliva, { kind: 'cut' }],
    ['', pliva, { kind: 'cut' }],
  ])('reads %s', (hex, group, frame) => {
    expect(decodeFrame(bytes(hex), group)).toEqual(frame)
  })

  test.each([
    ['00 ff 0000 ffff 0008', 1, 0, { sessionType: 15, autoLetdown: true, timestampInvalid: true }],
    ['06 00 ffff 0300 fff7', 7, 1, { sessionType: 3 }],
  ])('reads a record that ends in %s', (hex, level, phase, flags) => {
    const statusFlags = { ...noFlags, ...flags }
    expect(decodeFrame(bytes(`83 11 2a01 00f15365 7d00 ${hex} 0000`), pliva)).toEqual({
      kind: 'record',
      record: { index: 298, start: 1_700_000_000, duration: 125, level, phase, statusFlags },
    })
  })

  test('writes its commands', () => {
    expect(clockCommand(tavlo, 1_700_000_000_999)).toEqual(bytes('87 09 00f15365'))
    expect(recordsCommand(pliva, 0x1234)).toEqual(bytes('83 10 01 03 000000 1234'))
    expect(recordsCommand(unaroBivra, -1)).toEqual(bytes('86 10 01 03 000000 0000'))
  })

  test('the access frame is the header and the digest of address and suffix, in the given order', () => {
    // MD5 of "abc" is 900150983cd24fb0d6963f7d28e17f72.
    const frame = accessFrame('ab', { header: '01020304', suffix: 'c', order: 'f123456789abcde0' })
    expect(bytesToHex(frame)).toBe('01020304720150983cd24fb0d6963f7d28e17f90')
    expect(getFormattedMacAddress('0a1b2c3d4e5f')).toBe('0A:1B:2C:3D:4E:5F')
  })
})

describe('the older family', () => {
  test.each([
    ['02f2', 754],
    ['00 01 00 00', 65536],
    ['', undefined],
    ['ff'.repeat(20), undefined],
  ])('reads the value "%s"', (hex, value) => {
    expect(decodeValue(bytes(hex))).toBe(value)
  })

  test.each([
    ['1102', { sessionType: 1, sessionAborted: true, timestampInvalid: true }],
    ['a0fc', { goalCompleted: true, autoLetdown: true }],
    ['4001', { goalExtended: true, leaksDetected: true }],
  ])('reads a record with the status bytes %s', (status, flags) => {
    expect(decodeRecord(bytes(`012a 6553f100 007d 05 02 01 0384 ${status} ee`))).toEqual({
      index: 298,
      start: 1_700_000_000,
      duration: 125,
      level: 5,
      pattern: 2,
      phase: 1,
      goalTime: 900,
      statusFlags: { ...noFlags, ...flags },
    })
  })

  test('reads the running time, and writes clock and request', () => {
    expect(decodeRunningTime(bytes('01020000'))).toBe(513)
    expect(clockBytes(1_700_000_000_999)).toEqual(bytes('6553f100'))
    expect(recordsRequest(0x11234)).toEqual(bytes('01 03 01 0000 1234'))
  })
})

test('no bytes make a decoder throw, or read beside them in their buffer', () => {
  let seed = 18
  const below = (limit: number) => (seed = (seed * 48271) % 0x7fffffff) % limit
  const heads = [0x00, 0x81, 0x83, 0x86, 0x87, 0x03, 0x04, 0x07, 0x09, 0x0a, 0x10, 0x11, 0x17]
  const decodeAll = (frame: Uint8Array) => [
    decodeFrame(frame, pliva),
    decodeFrame(frame, tavlo),
    decodeRecord(frame),
    decodeValue(frame),
    decodeRunningTime(frame),
  ]
  for (let round = 0; round < 3000; round += 1) {
    const buffer = Uint8Array.from({ length: 30 }, (_, place) =>
      place === 3 || place === 4 ? (heads[below(heads.length)] ?? 0) : below(256),
    )
    const frame = buffer.subarray(3, 3 + below(24))
    expect(decodeAll(frame)).toEqual(decodeAll(frame.slice()))
  }
})
