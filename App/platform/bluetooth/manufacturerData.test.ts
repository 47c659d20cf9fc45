/*
 * Decodes the base64 back into numbers to compare byte order, and expects null for both empty and
 * absent parts.
 */
import { manufacturerDataAsSent } from './manufacturerData'

test('the company identifier comes first, low byte before high byte', () => {
  // 0x02e5 & 0xff gives e5 and 0x02e5 >> 8 gives 02, so e5 02 leads.
  const sent = manufacturerDataAsSent({ '02e5': { bytes: [0xa1, 0xb2, 0xc3, 0xd4, 0xe5, 0xf6] } })
  expect(sent && [...atob(sent)].map((byte) => byte.charCodeAt(0))).toEqual([
    0xe5, 0x02, 0xa1, 0xb2, 0xc3, 0xd4, 0xe5, 0xf6,
  ])
})

test('a device without manufacturer data has none', () => {
  expect(manufacturerDataAsSent({})).toBeNull()
  expect(manufacturerDataAsSent(undefined)).toBeNull()
})
