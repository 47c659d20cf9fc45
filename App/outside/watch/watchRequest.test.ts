/*
 * Checks which messages of the watch can be read, and which values a readable entry ends up with.
 * Each case travels as a batch of one through `readWatchRequest` and then `valuesOf`. An
 * unreadable entry is dropped from its batch, so it shows up here as undefined.
 */
import { valuesOf } from './entryRules'
import { readWatchRequest } from './watchRequest'

const created_date = '2026-03-01T10:00:00Z'

function read(type: string, data: object) {
  const batch = readWatchRequest({ type: 'bulk_trackings', data: [{ type, data }] })
  const [entry] = batch?.type === 'bulk_trackings' ? batch.data : []
  // The user's unit is ounces, so an `oz` in a result shows that the entry had no unit of its own.
  return entry && valuesOf(entry, 'oz')
}

// Numbers may come as text and a null time counts as 0. The pumping case is halved: 600 gives 300
// for the left side, 90 gives 45 for the right.
test.each<[string, object, object]>([
  [
    'pumping',
    { total_time: 600, total_amount: '90', metric: 'ml' },
    { trackingType: 2, durationLeft: 300, amountRight: 45, amountTotal: 90, amountLeftUnit: 'ml' },
  ],
  [
    'bottle_feeding',
    { feeding_type: '2' },
    { trackingType: 3, feedType: 2, amountTotal: 0, amountTotalUnit: 'oz' },
  ],
  ['diaper', { type: 3, created_date: 1772359200000 }, { trackingType: 4, batchType: 3 }],
  ['diaper', { created_date: '2026-03-01T10:00:00.5+01' }, { trackingType: 4 }],
  ['sleep', { total_time: null }, { trackingType: 5, durationTotal: 0 }],
])('%s %j becomes an entry', (type, data, expected) => {
  // The case's own data comes last, so it can replace the date or, with undefined, take it away.
  expect(read(type, { created_date, ...data })).toMatchObject(expected)
})

// A date has to exist in the calendar, not just look right: 31 February is left out. 1e18 lies
// beyond the range of a JavaScript date.
test.each<[string, object]>([
  ['breast_feeding', { left_created_date: created_date }],
  ['sleep', { created_date: undefined }],
  ['sleep', { created_date: 'yesterday' }],
  ['sleep', { created_date: '2026-02-31T10:00:00Z' }],
  ['sleep', { created_date: '2026-13-45T25:61:00Z' }],
  ['sleep', { created_date: 1e18 }],
  ['sleep', { total_time: -1 }],
  ['sleep', { total_time: 'long' }],
  ['pumping', { total_amount: NaN }],
  ['pumping', { total_amount: 2, metric: 'cups' }],
  ['bottle_feeding', { total_amount: '-5' }],
  ['weight', {}],
])('%s %p is left out', (type, data) => {
  expect(read(type, { created_date, ...data })).toBeUndefined()
})

// `7` is valid JSON but no object, and a known type isn't enough without fitting `data`.
test.each(['{', '7', null, [], {}, { type: 'sleep' }, { type: 'bulk_trackings', data: {} }])(
  '%j is no request',
  (message) => expect(readWatchRequest(message)).toBeUndefined(),
)
