/*
 * Drives uploads, reads and deletions of care entries through the real store against a test
 * server, and compares outcomes, the requests sent and what the phone has stored. One app serves
 * all tests; each signs in anew and clears its server faults afterwards. The analytics events are
 * checked as plain values, without the server.
 */
import { randomUUID } from 'node:crypto'

import { analyticsLog } from '#/platform/analytics/index.web'
import { type TrackingExtraData, type TrackingUpload } from '#/state/serverRecords'
import { HomeActions } from '#/state/home'
import { getEntriesById } from '#/storage/entries'
import { readRecords } from '#/storage/reads'
import { saveAccepted, saveLocal } from '#/storage/writes'

import { startTestApp, type TestApp } from '../testApp'

import { motherTrackingEvent, trackingEvent } from './trackingEvent'

let app: TestApp
let babyId: string

beforeAll(async () => {
  app = await startTestApp()
  babyId = app.babyIdOf('Ida')
})
beforeEach(() => app.signIn())
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

/**
 * Each call makes an entry with an id of its own. Type 2 is the pumping type, which the upload
 * handler requires before it asks for hashes.
 */
const pumping = (): TrackingUpload => ({
  id: randomUUID(),
  babyId,
  trackingType: 2,
  trackAt: '2026-02-01T03:00:00+01:00',
})

const save = (trackings: TrackingUpload[], extraData?: TrackingExtraData) =>
  app.send(HomeActions.trackingApi({ trackings }, extraData))

describe("a connected pump's session", () => {
  const connected = { trackingMode: 'connected' } as const

  test('goes up with the hashes that the server issued', async () => {
    const entries = [pumping(), pumping()]
    expect(await save(entries, connected)).toMatchObject({ kind: 'success' })
    expect(app.requests()).toEqual([
      'POST rest/tracking/pump-session/prepare',
      'POST rest/tracking/pump-session',
    ])
  })

  test('goes up without hashes when the server issues none, and only that counts', async () => {
    // The pattern fits the path that prepares the session as well as the one that saves it, so the
    // refusal already meets the request for hashes.
    app.server.faults.add({ matching: 'pump-session', reply: 'refuse' })
    // Collects the flag at each change of the store: a failure that was raised and then cleared
    // would not show in the final state.
    const failures: unknown[] = []
    const stop = app.store.subscribe(() =>
      failures.push(app.store.getState().home.trackingApiFailure),
    )
    expect(await save([pumping()], connected)).toMatchObject({ kind: 'success' })
    stop()
    expect(app.requests()).toEqual([
      'POST rest/tracking/pump-session/prepare',
      'POST rest/tracking',
    ])
    expect(failures).not.toContain(true)
  })
})

// These rows are built while the tests are being collected, before beforeAll has run, so babyId is
// still undefined in them. The events don't read it. The third row has no tracking_type because
// pumping has no name in the table.
test.each([
  [
    trackingEvent({ ...pumping(), trackingType: 4 }, { trackingMode: 'manual', trackedBy: 'mom' }),
    { tracking_type: 'diapers', tracking_mode: 'manual', picture: 'nopicture', creator: 'mom' },
  ],
  [
    trackingEvent({ ...pumping(), trackingType: 6, picture: 'id' }, { isFromEdit: true }),
    { tracking_type: 'weight', picture: 'picture' },
  ],
  [
    trackingEvent(pumping(), { trackingMode: 'strideo', isFromEdit: true }),
    { tracking_mode: 'strideo', picture: 'nopicture' },
  ],
  [
    motherTrackingEvent({ ...pumping(), trackingType: 1 }),
    { tracking_type: 'contractions', tracking_mode: 'none' },
  ],
])('analytics hears %j', (event, expected) => {
  expect(event).toEqual(expected)
})

test('a contraction is reported once the server has it', async () => {
  // Empties the shared array in place, since the analytics module writes to that same array.
  analyticsLog.length = 0
  const contraction = { ...pumping(), trackingType: 1, babyId: undefined }
  const upload = () => app.send(HomeActions.motherTrackingApi({ trackings: [contraction] }))
  // Only the first upload is refused. It must log nothing, so the single event at the end belongs
  // to the second.
  app.server.faults.add({ times: 1, reply: 'refuse' })
  await upload()
  expect(analyticsLog).toEqual([])
  await upload()
  expect(analyticsLog).toHaveLength(1)
})

test('entries that a screen asks for are kept, but not in place of what the user changes', async () => {
  // Three cases: one saved only on the phone, one the server already has, and one the phone has
  // never seen.
  const [unsent, changed, other] = [pumping(), pumping(), pumping()]
  await saveLocal('Tracking', [{ ...unsent, remark: 'mine' }])
  await saveAccepted('Tracking', [changed])
  const items = [unsent, changed, other].map((entry) => ({
    ...entry,
    remark: 'theirs',
    isSync: false,
  }))
  const reply = { status: 200, body: { items } }
  // The delay holds the answer back so that the user's change below is stored while the request is
  // still under way.
  app.server.faults.add({ matching: 'GET /api/rest/tracking', delay: 100, reply })
  // Not awaited here: the change has to come between the request and its answer.
  const answer = app.send(HomeActions.getTrackingApi('', '', babyId, 1, 50))
  await saveAccepted('Tracking', [{ id: changed.id, remark: 'mine' }])
  await answer
  const kept = (await readRecords('Tracking')).map(({ id, remark, isSync }) => [id, remark, isSync])
  // Both of the user's remarks survive. The third entry comes from the server and counts as
  // synchronised, although the answer itself said isSync: false.
  expect(kept).toEqual([
    [unsent.id, 'mine', false],
    [changed.id, 'mine', true],
    [other.id, 'theirs', true],
  ])
})

describe('deleting several entries', () => {
  const remove = (ids: string[]) => app.send(HomeActions.deleteMultipleTrackingApi(ids, babyId))

  test('a session that expires on the way repeats only the one it stopped', async () => {
    const entries = [pumping(), pumping(), pumping()]
    const ids = entries.map(({ id }) => id)
    await save(entries)
    // Signing in again keeps the upload of the entries out of the requests compared below.
    await app.signIn()
    app.server.faults.add({ matching: `${ids[1]}`, times: 1, reply: 'expire' })
    const answer = ids.map((id) => ({ id, code: '00' }))
    expect(await remove(ids)).toEqual({ kind: 'success', answer })
    const paths = ids.map((id) => `DELETE rest/tracking/${id}/baby/${babyId}`)
    // The second deletion appears twice, before and after the session is renewed; the first is not
    // sent again.
    expect(app.requests()).toEqual([paths[0], paths[1], 'GET oauth', paths[1], paths[2]])
  })

  test('one that fails does not keep the others, and the store knows which are gone', async () => {
    const entries = [pumping(), pumping(), pumping()]
    const ids = entries.map(({ id }) => id)
    await save(entries)
    // Puts the entries in the phone's storage, so that the last check can tell which have left it.
    await saveAccepted('Tracking', entries)
    // A 500 has a status, so the server counts as within reach and the third entry is still tried.
    app.server.faults.add({ matching: `${ids[1]}`, reply: { status: 500 } })
    expect(await remove(ids)).toMatchObject({ kind: 'unanswered' })
    const { progress, deleteMultipleTrackingIds = [] } = app.store.getState().home
    // Failed deletions count towards progress too, so it reaches 100 even here.
    expect(progress).toBe(100)
    expect(deleteMultipleTrackingIds.map(({ id }) => id)).toEqual([ids[0], ids[2]])
    expect(await getEntriesById(ids)).toMatchObject([{ id: ids[1] }])
  })
})
