/*
 * Checks the queries for entries in two ways: by the rows they yield for times chosen at the edges
 * of days and zones, and by the plan that SQLite makes for them. The second way catches a query
 * that is right but reads the whole table, which no comparison of results would show.
 */
import { files } from '#/platform/database/index.test-twin'

import { openRealmDb } from './database'
import {
  type Days,
  getEntriesById,
  getEntriesOfPump,
  getEntriesOfType,
  getEntriesOutside,
  getEntryPage,
  getLatestEntries,
} from './entries'
import { getSelectedFreezers } from './freezer'
import { deleteAllData } from './profile'
import { getSelectedBabyTrackings } from './trackings'
import { getUnsent, getUnsentDeletions } from './unsent'
import { saveLocal } from './writes'

beforeEach(deleteAllData)

const ids = (entries: readonly { id: string }[]) => entries.map(({ id }) => id)
/**
 * SQLite takes a negative limit as none at all.
 */
const entriesOf = (days: Days) => getEntryPage({ of: { babyId: 'baby' }, days }, -1)

/** A family flies from Auckland to Zurich, and across the date line before that. */
const journey = [
  ['over the ocean', '2026-02-28T23:30:00-10:00'],
  ['Auckland, late', '2026-03-01T23:00:00+13:00'],
  ['Zurich, its offset misspelt', '2026-03-31T20:00:00+0200'],
  ['Zurich, evening', '2026-03-31T23:59:59+02:00'],
  ['Zurich, past midnight', '2026-04-01T00:00:00+02:00'],
] as const

test('an entry belongs to the day that it names; the order is that of the moments', async () => {
  await saveLocal(
    'Tracking',
    journey.map(([id, trackAt]) => ({ id, trackAt, trackingType: 5, babyId: 'baby' })),
  )
  // In UTC all five moments lie in March: "over the ocean" is 09:30 on the 1st, "Zurich, past
  // midnight" 22:00 on the 31st. Their written days are 28 February and 1 April, so both are left
  // out.
  const march = await entriesOf({ from: '2026-03-01', to: '2026-03-31' })
  expect(ids(march)).toEqual(['Zurich, evening', 'Zurich, its offset misspelt', 'Auckland, late'])
  expect(ids(await getEntriesOfType('baby', 5))).toEqual([
    'Zurich, past midnight',
    'Zurich, evening',
    'Zurich, its offset misspelt',
    'Auckland, late',
    'over the ocean',
  ])
})

// These are the extremes that `within` has to let through. The first is 10:00 UTC on 28 February,
// exactly 14 hours before the day begins; the second is 11:59:59 UTC on 2 March, one second inside
// the limit of 36 hours.
test.each(['2026-03-01T00:00:00+14:00', '2026-03-01T23:59:59-12:00'])(
  'a day reaches to the farthest time zones: %s',
  async (trackAt) => {
    await saveLocal('Tracking', [{ id: 'entry', trackAt, trackingType: 5, babyId: 'baby' }])
    const day = { from: '2026-03-01', to: '2026-03-01' }
    expect(ids(await entriesOf(day))).toEqual(['entry'])
  },
)

test("the latest entries are the baby's and the mother's, without deleted ones", async () => {
  const at = (hour: number) => `2026-03-01T0${hour}:00:00Z`
  const baby = { trackingType: 4, babyId: 'baby' }
  await saveLocal('Tracking', [
    { id: 'first', trackAt: at(1), ...baby },
    { id: 'second', trackAt: at(2), ...baby },
    { id: 'contraction', trackAt: at(3), trackingType: 1, isMother: true },
    { id: 'sibling', trackAt: at(4), trackingType: 4, babyId: 'sibling' },
    { id: 'deleted', trackAt: at(5), ...baby, isDeleted: true },
    { id: 'last', trackAt: at(6), ...baby },
  ])
  // The baby's search yields "last", "second" and "first", the mother's "contraction". Put
  // together by time and cut to three, they lose "first".
  expect(ids(await getLatestEntries('baby', 3))).toEqual(['last', 'contraction', 'second'])
})

const march = { from: '2026-03-01', to: '2026-03-31' }
const sessions = { of: { babyId: 'baby' }, trackingType: 2, memberIds: ['mother'] }

test.each<[string, () => Promise<unknown>]>([
  ['the entries of a month', () => entriesOf(march)],
  ['the contractions of a month', () => getEntryPage({ of: 'mother', days: march }, -1)],
  ['the latest entries', () => getLatestEntries('baby', 3)],
  ['the entries of a type', () => getEntriesOfType('baby', 6)],
  ['a page of the list', () => getEntryPage(sessions, 10)],
  ['the sessions at impossible times', () => getEntriesOutside(sessions, 0, 1000)],
  ['entries by id', () => getEntriesById(['one', 'two'])],
  ['the entries of a pump', () => getEntriesOfPump('mother', 'pump')],
  ['the entries of a baby', () => getSelectedBabyTrackings('baby')],
  ['what is to be sent', () => getUnsent('Tracking', 'mother')],
  ['what is to be deleted', () => getUnsentDeletions('Tracking', 'mother')],
  ["a user's containers", () => getSelectedFreezers('mother')],
])('%s are found without looking at every row', async (_case, read) => {
  // Opening comes before the spy, so that the first statement it sees is the query itself and not
  // one of a migration.
  await openRealmDb()
  const file = [...files.values()][0]
  if (!file) throw new Error('The database is not open')
  const prepare = jest.spyOn(file, 'prepare')
  await read()
  const [query = ''] = prepare.mock.calls[0] ?? []
  prepare.mockRestore()

  const steps = file.exec(`EXPLAIN QUERY PLAN ${query}`).flatMap(({ values }) => values)
  // The fourth column of a plan's row describes the step: SEARCH goes through an index or key,
  // SCAN runs through everything.
  const plan = steps.map((step) => String(step[3]))
  // An empty plan would pass the check below without proving anything.
  expect(plan.length).toBeGreaterThan(0)
  // The mother's entries have an index of their own, which may be read from its end.
  const everyRow = /^SCAN (Tracking|VirtualFreezerSchema)(?! USING INDEX TrackingOfMother)/
  expect(plan.filter((step) => everyRow.test(step))).toEqual([])
})
