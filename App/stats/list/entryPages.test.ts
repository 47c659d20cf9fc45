/*
 * Runs createEntryPages and findInvalidSessions against the local storage. The tests cover how a
 * list grows, what a write between two reads does to it, how a filter narrows it and which times
 * count as invalid. They fill the storage through one helper and compare ids.
 */
import { type EntryFilter } from '#/storage/entries'
import { deleteAllData } from '#/storage/profile'
import { type Tracking } from '#/storage/records'
import { saveLocal } from '#/storage/writes'

import { createEntryPages } from './entryPages'
import { findInvalidSessions } from './invalidSessions'

// The tests share one storage and reuse ids such as "entry 20", so leftovers would change the
// counts.
beforeEach(deleteAllData)

const ofIda: EntryFilter = { of: { babyId: 'ida' } }
const noon = '2026-03-10T12:00:00Z'
const ids = (entries: readonly Tracking[]) => entries.map(({ id }) => id)

/**
 * Each key becomes an id, and its values override a pumping session of ida at noon. Storing a
 * known id again changes that entry.
 */
function store(entries: Record<string, Partial<Omit<Tracking, 'inventory' | 'isSync'>>>) {
  const rows = Object.entries(entries).map(([id, values]) => ({
    id,
    babyId: 'ida',
    trackingType: 2,
    trackAt: noon,
    ...values,
  }))
  return saveLocal('Tracking', rows)
}

/** All of the same second, where a page could most easily repeat or skip one. */
const many = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, number) => [`entry ${number}`, {}]))

test('the list starts with ten rows and grows to its end, where an unreadable time stands', async () => {
  await store({ unreadable: { trackAt: 'some day' }, ...many(70) })
  const pages = createEntryPages(ofIda)
  // Ten rows are wanted first and fifty more after each grow. The third read wants 110 and gets
  // the 71 there are, so grow returns false and the loop ends.
  const lengths = [(await pages.read()).length]
  while (pages.grow()) lengths.push((await pages.read()).length)

  expect(lengths).toEqual([10, 60, 71])
  expect(ids(await pages.read()).at(-1)).toBe('unreadable')
})

test('a write doubles no row and keeps the length of the list', async () => {
  await store(many(70))
  const pages = createEntryPages(ofIda)
  await pages.read()
  // The list isn't told of this write, so the next read keeps its ten rows and skips as many in
  // the changed table. The newest entry moves others down, and the page may begin with a row
  // already held.
  await store({ newest: { trackAt: '2026-03-11T00:00:00Z' }, 'entry 20': { isDeleted: true } })
  pages.grow()
  const early = ids(await pages.read())
  expect(new Set(early).size).toBe(early.length)

  // Now the read starts over and fetches all 60 wanted rows at once. One entry came and one went,
  // so 70 are left to fill them.
  pages.invalidate()
  const rows = ids(await pages.read())
  expect(rows).toHaveLength(60)
  expect(rows[0]).toBe('newest')
  expect(rows).not.toContain('entry 20')
})

test.each<[string, Partial<EntryFilter>, string[]]>([
  ['whole member ids, and no author', { memberIds: ['anna'] }, ['anna', 'late', 'nobody']],
  ['no member chosen', { memberIds: [] }, ['ann', 'anna', 'late', 'nobody']],
  ['a type', { trackingType: 4 }, ['ann']],
  ['the day as written', { days: { from: '2026-03-09', to: '2026-03-09' } }, ['late']],
  ['contractions', { of: 'mother' }, ['contraction']],
  ['no baby', { of: { babyId: '' } }, []],
])('the list is narrowed: %s', async (_, filter, expected) => {
  // "late" is written as 9 March, although it is already 9:30 on 10 March in UTC. The contraction
  // has an empty babyId, yet must stay out of the "no baby" case because it is the mother's.
  await store({
    anna: { memberId: 'anna' },
    ann: { memberId: 'ann', trackingType: 4 },
    nobody: {},
    late: { memberId: 'anna', trackAt: '2026-03-09T23:30:00-10:00' },
    brother: { babyId: 'theo' },
    contraction: { babyId: '', isMother: true, trackingType: 1 },
  })
  expect(ids(await createEntryPages({ ...ofIda, ...filter }).read()).sort()).toEqual(expected)
})

test('invalid sessions are found however far down the list they are', async () => {
  await store({
    ...many(30),
    '59 minutes ahead': { trackAt: '2026-03-10T12:59:00Z' },
    '61 minutes ahead': { trackAt: '2026-03-10T13:01:00Z' },
    'almost ten years old': { trackAt: '2016-03-11T12:00:00Z' },
    'eleven years old': { trackAt: '2015-03-10T12:00:00Z' },
    unreadable: { trackAt: '' },
    deleted: { trackAt: '', isDeleted: true },
    nappy: { trackAt: '', trackingType: 4 },
  })
  // With noon as the current time, 59 minutes ahead passes and 61 doesn't; a day short of ten
  // years passes and eleven years don't.
  const found = await findInvalidSessions({ ...ofIda, trackingType: 2 }, Date.parse(noon))
  expect(ids(found)).toEqual(['61 minutes ahead', 'eleven years old', 'unreadable'])
})
