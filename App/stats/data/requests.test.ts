/*
 * Runs the statistics' requests against a test server and checks what they leave in the phone's
 * database. `refreshEntries` must store entries and remove deleted ones, while `readMeasurements`
 * must hand its entries back without storing any. The whole suite runs once per server temper. One
 * app serves all tests of a run, so the phone's data and the server's faults are reset around each
 * test.
 */
import { startTestApp, type TestApp } from '#/services/testApp'
import { getEntriesById, getEntryPage } from '#/storage/entries'
import { deleteAllData } from '#/storage/profile'

import { readMeasurements, refreshEntries } from './requests'

describe.each(['helpful', 'bare'] as const)('a %s server', (temper) => {
  const days = { from: '2025-03-01', to: '2025-03-07' }
  // At 50 entries per page, 120 weights take three pages, so a reader that stops early is noticed.
  const weights = Array.from({ length: 120 }, (_, number) => `weight ${number}`)
  let app: TestApp
  let babyId: string

  function put(id: string, values: object = {}) {
    const trackAt = '2025-03-04T10:00:00+01:00'
    const entry = { id, babyId, memberId: 'nora', trackingType: 6, trackAt, createdAt: trackAt }
    // `values` comes last and so overrides the defaults, including `babyId` with undefined for a
    // contraction.
    app.server.store.put('trackings', { ...entry, ...values })
  }

  beforeAll(async () => {
    app = await startTestApp({ temper, sampleDays: 0 })
    await app.signIn()
    babyId = app.server.store.all('babies')[0]!.id
  })
  beforeEach(async () => {
    await deleteAllData()
    weights.forEach((id) => put(id))
  })
  afterEach(() => app.server.faults.clear())
  afterAll(() => app.stop())

  test('a range is read to its end, with what was changed and deleted elsewhere', async () => {
    const filter = { of: { babyId }, days }
    await refreshEntries(app.store.dispatch, filter)
    put('weight 3', { deletedAt: 1 })
    put('weight 119', { weight: 4100 })

    expect(await refreshEntries(app.store.dispatch, filter)).toBe(true)
    // 120 weights less the deleted one. The limit of 200 leaves room for a surplus to show.
    expect(await getEntryPage(filter, 200)).toHaveLength(119)
    expect(await getEntriesById(['weight 3', 'weight 119'])).toMatchObject([{ weight: 4100 }])
  })

  test('without a range one page is asked for, even when the deletions failed', async () => {
    // Only the request for deletions asks for 100 per page, so the entries themselves still get
    // through.
    app.server.faults.add({ matching: 'perPage=100', reply: 'refuse' })
    expect(await refreshEntries(app.store.dispatch, { of: { babyId } })).toBe(false)
    expect(await getEntryPage({ of: { babyId } }, 200)).toHaveLength(50)
  })

  test('a contraction that was deleted elsewhere leaves the phone', async () => {
    const contraction = { isMother: true, trackingType: 1, babyId: undefined }
    put('contraction', contraction)
    await refreshEntries(app.store.dispatch, { of: 'mother' })
    expect(await getEntriesById(['contraction'])).toHaveLength(1)

    put('contraction', { ...contraction, deletedAt: 1 })
    await refreshEntries(app.store.dispatch, { of: 'mother' })
    expect(await getEntriesById(['contraction'])).toEqual([])

    // A refused list of deletions counts as a failure for a baby's entries, but not for
    // contractions.
    app.server.faults.add({ matching: 'tracking/deleted', reply: 'refuse' })
    expect(await refreshEntries(app.store.dispatch, { of: 'mother' })).toBe(true)
  })

  test('a WHO entry that comes without amount and unit gets empty ones', async () => {
    const entries = await readMeasurements(app.store.dispatch, babyId, 6, days)
    expect(entries?.[0]).toMatchObject({ weight: 0, weightUnit: '' })
  })

  test('all pages of the WHO entries are read, also after a failure, and none is stored', async () => {
    // The first page still succeeds here, yet the result is undefined and not the 50 entries
    // already read.
    app.server.faults.add({ matching: 'page=2', reply: 'refuse' })
    expect(await readMeasurements(app.store.dispatch, babyId, 6, days)).toBeUndefined()
    app.server.faults.clear()
    expect(await readMeasurements(app.store.dispatch, babyId, 6, days)).toHaveLength(120)
    expect(await getEntriesById(weights)).toEqual([])
  })
})
