/*
 * Checks how `sessionsOf` turns a header row and rows of cells into sessions, with lengths in
 * seconds and a start in milliseconds. `read` makes a sheet of one row with a valid device and
 * start, which a case can override or add to.
 */
import { sessionsOf } from './sheetRules'

function read(cells: Record<string, unknown>, userName = 'nora') {
  const row = { 'Device Name': 'Glimra', 'Start Timestamp [UTC]': '05/03/2024 09:30', ...cells }
  return sessionsOf([Object.keys(row), Object.values(row)], userName)
}

// Dates are day first: 05/03 is 5 March, month 2 for `Date.UTC`. A value in ml wins over one in
// oz, and oz is converted only where the session has ml too: 3 oz become 89 ml, but 2.5 oz alone
// stay so.
test.each([
  [{}, { start: Date.UTC(2024, 2, 5, 9, 30), durationTotal: 0, amountLeft: 0, lastBreast: 3 }],
  [{ 'Start Timestamp [UTC]': '05/03/2024 23:59:58' }, { start: Date.UTC(2024, 2, 5, 23, 59, 58) }],
  [{ 'Session ID': 17 }, { id: '17' }],
  [
    { 'Duration L [min]': 12.5, 'Duration R [min]': '7', 'Session Duration [min:sec]': '75:05' },
    { durationLeft: 750, durationRight: 420, durationTotal: 4505 },
  ],
  [
    { 'Volume Left [ml]': 60, 'Volume Left [oz]': 2, 'Volume Right [oz]': 1, 'Volume [oz]': 3 },
    { amountLeft: 60, amountRight: 30, amountTotal: 89, amountTotalUnit: 'ml' },
  ],
  [
    { 'Volume Left [ml]': null, 'Volume Left [oz]': '2,5', 'Volume [oz]': 2.5 },
    { amountLeft: 2.5, amountRight: 0, amountTotal: 2.5, amountLeftUnit: 'oz' },
  ],
  [
    { 'Volume Left [ml]': -5, 'Duration L [min]': 'long' },
    { amountLeft: 0, durationLeft: 0 },
  ],
])('%j', (cells, session) => {
  expect(read(cells)).toMatchObject([session])
})

// A cell formatted as a time arrives as a date counted from the workbook's day zero. 25:30 read as
// hours runs into the next day, and still has to give 25 × 60 + 30 = 1530 seconds.
test.each([
  ['the text "00:12:30"', '00:12:30', 750],
  ['12:30 formatted as minutes and seconds', new Date('1899-12-30T00:12:29.999Z'), 750],
  ['75:00 formatted as minutes and seconds', new Date('1899-12-30T01:15:00Z'), 4500],
  ['12:30 taken for hours', new Date('1899-12-30T12:30:00Z'), 750],
  ['25:30 taken for hours', new Date('1899-12-31T01:30:00Z'), 1530],
  ['25:30 in a workbook that counts from 1904', new Date('1904-01-02T01:30:00Z'), 1530],
  ['a date', new Date('2024-03-05T09:30:00Z'), 0],
])('the length of a session from %s', (_, cell, durationTotal) => {
  expect(read({ 'Session Duration [min:sec]': cell })).toMatchObject([{ durationTotal }])
})

test.each([null, 45356.4, '31/02/2024 09:30', '05/03/2024 24:30', '2024-03-05 09:30'])(
  'the start %j spoils the whole sheet, unless its row is of another device',
  (start) => {
    // The header names differ from those above in case, spaces and brackets, and are still
    // recognised.
    const sheet = (device: string) => [
      ['devicename', 'starttimestamputc'],
      ['Glimra', '05/03/2024 09:30'],
      [device, start],
    ]
    expect(sessionsOf(sheet('Glimra'), 'nora')).toBeUndefined()
    // Device names are compared with their case, so "glimra" is another device. Its row is left
    // out, bad start and all, and the good row remains.
    expect(sessionsOf(sheet('glimra'), 'nora')).toHaveLength(1)
  },
)

// The id must come out the same each time, or a second import of the same file would store its
// sessions again. The volume has no part in it.
test('a row without an id gets one from its user and its start', () => {
  const id = read({})?.[0]?.id
  expect(read({ 'Volume [ml]': 5 })?.[0]?.id).toBe(id)
  expect(read({}, 'tessa')?.[0]?.id).not.toBe(id)
  expect(read({ 'Start Timestamp [UTC]': '05/03/2024 09:31' })?.[0]?.id).not.toBe(id)
})
