/*
 * Runs `importSessions` against a test app with its own store, phone storage and server, and
 * compares the notice with what phone and server hold afterwards. One signed-in user with a baby
 * serves all the tests, so each test that stores sessions takes new random ids to keep clear of
 * earlier rows. `sheetOf` builds a workbook from ids, and `share` puts it in the cache and imports
 * it from there.
 */
import { randomBytes, randomUUID } from 'node:crypto'

import { files } from '#/platform/files'
import { startTestApp, type TestApp } from '#/services/testApp'
import { getEntriesById } from '#/storage/entries'
import { deleteRecords, removeForGood, saveLocal } from '#/storage/writes'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'
import { signInWithBaby } from '#/testing/screens'

import { workbookOf } from '../../../dev/outside/workbook'

import { importSessions } from './importSessions'

let app: TestApp

// The sheet gives UTC and the entry keeps local time with its offset: 09:30 becomes 10:30+01:00 on
// a March day before summer time.
setPhoneTimeZone('Europe/Zurich')
beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
})
// The offline case leaves the app offline, which would stop the uploads of later tests.
beforeEach(() => app.setOnline(true))
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const imported = 'import_excel_file.imported_successfully'

const sheetOf = (ids: string[]) =>
  workbookOf([
    ['Device Name', 'Session ID', 'Start Timestamp [UTC]', 'Volume [ml]'],
    ...ids.map((id) => ['Glimra', id, '05/03/2024 09:30', 90]),
  ])

async function share(file: Uint8Array, stopped = new AbortController().signal) {
  await files.write('cache/shared', file)
  return importSessions({ store: app.store, stopped }, files.addressOf('cache/shared'))
}

test("sessions reach phone and server as the user's own, in her zone, once", async () => {
  const id = randomUUID()
  // The id stands twice in the sheet and the sheet is shared twice at once. The imports take
  // turns, so the second finds the id known and has nothing to tell.
  const sheet = sheetOf([id, id])
  expect(await Promise.all([share(sheet), share(sheet)])).toEqual([imported, undefined])
  const { babyId } = app.store.getState().home.selected_baby
  const entry = { babyId, trackingType: 2, trackAt: '2024-03-05T10:30:00+01:00', amountTotal: 90 }
  expect(await getEntriesById([id])).toMatchObject([{ ...entry, memberId: 'nora', isSync: true }])
  expect(app.server.store.get('trackings', id)).toMatchObject(entry)
})

test('what was changed or deleted on this phone stays so', async () => {
  const [changed, deleted, removed] = [randomUUID(), randomUUID(), randomUUID()]
  const ids = [changed, deleted, removed]
  await share(sheetOf(ids))
  await saveLocal('Tracking', [
    { id: changed, amountTotal: 120 },
    { id: deleted, isDeleted: true },
  ])
  // Even an id that was removed for good still counts as known. With no fresh session left, the
  // second import ends before it writes or sends.
  await removeForGood('Tracking', [removed])
  expect(await share(sheetOf(ids))).toBeUndefined()
  expect(await getEntriesById(ids)).toMatchObject([{ id: changed, amountTotal: 120 }])
})

test('what another phone has imported and corrected stays so', async () => {
  const id = randomUUID()
  await share(sheetOf([id]))
  const { store } = app.server
  store.put('trackings', { ...store.get('trackings', id)!, amountTotal: 120 })
  // This phone has yet to hear of it.
  await deleteRecords('Tracking', { id })
  // The phone has forgotten the id, so the sheet's 90 is imported as new and told as a success.
  // The corrected 120 must survive on the server and also replace the 90 on the phone.
  expect(await share(sheetOf([id]))).toBe(imported)
  expect(store.get('trackings', id)).toMatchObject({ amountTotal: 120 })
  expect(await getEntriesById([id])).toMatchObject([{ amountTotal: 120 }])
})

// Storing comes before sending, so both cases leave a row with `isSync` false, which the outbox
// can still send.
test.each([
  ['offline', () => app.setOnline(false)],
  [
    'refused',
    () => app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: 'refuse' }),
  ],
])('%s, the sessions stay on the phone unsent and no success is told', async (_, arrange) => {
  arrange()
  const id = randomUUID()
  expect(await share(sheetOf([id]))).toBeUndefined()
  expect(await getEntriesById([id])).toMatchObject([{ isSync: false }])
})

test('nothing is stored after the sign-out', async () => {
  const id = randomUUID()
  // The signal is aborted from the start. The import still reads the sheet, but checks the signal
  // just before its first write.
  await share(sheetOf([id]), AbortSignal.abort())
  expect(await getEntriesById([id])).toEqual([])
})

// The notice is the same whether reading fails or the sheet reads well but holds no sessions. The
// half workbook fails in reading, because a ZIP archive keeps its directory at the end.
test.each([
  ['random bytes', randomBytes(500)],
  ['half a workbook', sheetOf(['a']).slice(0, 400)],
  ['an empty sheet', workbookOf([])],
  ['another sheet', workbookOf([['Item'], ['Glimra']])],
])('%s is not supported', async (_, file) => {
  expect(await share(file)).toBe('import_excel_file.unsupported_file')
})
