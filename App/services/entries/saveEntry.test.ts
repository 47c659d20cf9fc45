/*
 * Runs `saveEntry` and `changeEntry` against a started test app and the server that belongs to it,
 * then compares what the phone's storage and that server hold. The tests share one app, which is
 * signed in once and has one baby selected, so they tell their entries apart by random ids. A
 * typical test sets a fault on the server, calls `save`, which also reads both sides back, and
 * checks the problem, the phone's record and the server's record. The tests of changes start from
 * an entry saved that way and edit the server's copy directly to play another phone.
 */
import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'

import { http } from '#/platform/http'
import { findPicture } from '#/services/sync/pictures'
import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { getEntriesById } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

import { changeEntry, type EntryChanges } from './changeEntry'
import { type EntryValues, saveEntry, type SaveOptions } from './saveEntry'

let app: TestApp
let babyId: string

// The expectations below count on this selection: 'nora' has to come back as the `memberId` of
// what is saved, and `babyId` as the baby of entries that name none.
beforeAll(async () => {
  app = await startTestApp()
  await app.signIn()
  await app.send(UserActions.getUserProfile())
  babyId = app.babyIdOf('Ida')
  app.store.dispatch(HomeActions.setSelectedBaby({ babyId, memberId: 'nora' }))
})
// One test switches the network off and leaves it off, so it is switched on again before the next.
beforeEach(() => app.setOnline(true))
// Some faults are added without `times`. Clearing them keeps them away from the requests of the
// next test.
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const nappy: EntryValues = {
  trackingType: GlobalConstants.TRACKING_TYPE_DIAPER,
  batchType: 1,
  trackAt: '2026-02-01T03:00:00+01:00',
  remark: 'a note',
  picture: { id: '' },
}

const openScreen = () => new AbortController().signal

/**
 * Saves the nappy with the given differences. A given id or screen wins over the fresh one because
 * `options` is spread last. `onPhone` and `onServer` are read once, right after the save has
 * ended, so a test that waits or changes something has to read again.
 */
async function save(options: Partial<SaveOptions> = {}, values: Partial<EntryValues> = {}) {
  const id = options.id ?? randomUUID()
  const all: SaveOptions = { id, trackingMode: 'manual', screen: openScreen(), ...options }
  const problem = await saveEntry(app.store, { ...nappy, ...values }, all)
  const [onPhone] = await getEntriesById([id])
  return { id, problem, onPhone, onServer: app.server.store.get('trackings', id) }
}

test('what the server takes is on the phone as sent, with its author', async () => {
  const { problem, onPhone, onServer } = await save()
  expect(problem).toBeUndefined()
  const entry = { babyId, trackingType: 4, batchType: 1, remark: 'a note', confirmed: true }
  expect(onServer).toMatchObject(entry)
  expect(onPhone).toMatchObject({
    ...entry,
    isSync: true,
    memberId: 'nora',
    userId: app.store.getState().user.userProfile?.mother?.username,
    createdAt: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d[+-]\d\d:\d\d$/),
  })
})

// `findBaby` doesn't find the random id and falls back to the selected baby. `saveEntry` sees that
// the two ids differ and returns before it writes, so neither side has the entry.
test('an entry for a baby that is gone does not become the selected baby’s', async () => {
  expect(await save({}, { babyId: randomUUID() })).toMatchObject({
    problem: expect.any(String),
    onPhone: undefined,
    onServer: undefined,
  })
})

test('the server says why it refuses; the next try is the same entry', async () => {
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: 'refuse', times: 1 })
  const refused = await save()
  expect(refused).toMatchObject({ problem: 'Refused on demand.', onPhone: undefined })
  const again = await save({ id: refused.id })
  // `onServer: {}` matches any object: it only proves that the server has a record under the same
  // id.
  expect(again).toMatchObject({ problem: undefined, onPhone: { isSync: true }, onServer: {} })
})

describe('without an answer the phone keeps the entry for the synchronisation', () => {
  const kept = { isSync: false, createdAt: '', memberId: 'nora', remark: 'a note' }

  test('no network', async () => {
    app.setOnline(false)
    expect(await save()).toMatchObject({ problem: undefined, onPhone: kept, onServer: undefined })
  })

  test.each(['vanish', 'lose'] as const)('the connection breaks: %s', async (reply) => {
    app.server.faults.add({ reply })
    expect(await save()).toMatchObject({ problem: undefined, onPhone: kept })
  })

  // The screen closes after 50 ms and the server replies after 1000, so `save` ends first and
  // finds nothing on the server. The request itself goes on: once the store reports its success,
  // the server has the entry.
  test('the screen is left before the server answers', async () => {
    app.server.faults.add({ delay: 1000 })
    const screen = new AbortController()
    const saving = save({ screen: screen.signal })
    setTimeout(() => screen.abort(), 50)
    const { id, ...left } = await saving
    expect(left).toMatchObject({ problem: undefined, onPhone: kept, onServer: undefined })
    await app.until(({ home }) => home.trackingApiSuccess === true)
    expect(app.server.store.get('trackings', id)).toMatchObject({ remark: 'a note' })
  })
})

// Code "00" alone is enough when the server names no ids. When it names some and this entry's is
// not among them, the entry stays unsent, yet the user hears of no problem.
test.each([
  ['no ids is a success', undefined, true],
  ['an empty list of ids is a success', [], true],
  ['only other ids leaves the entry unsent', ['other'], false],
])('code "00" with %s', async (_case, successIds, isSync) => {
  app.server.faults.add({ reply: { status: 200, body: { code: '00', successIds } } })
  expect(await save()).toMatchObject({ problem: undefined, onPhone: { isSync } })
})

test('an entry that was confirmed as saved is not followed by "not responding"', async () => {
  // Timers are faked so that 30 seconds pass at once. The three functions left real let promises
  // and storage go on meanwhile.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] })
  jest.mocked(http.send).mockReturnValueOnce(new Promise(() => {}))
  const saving = save()
  await jest.advanceTimersByTimeAsync(30_000)
  jest.useRealTimers()
  expect(await saving).toMatchObject({ problem: undefined, onPhone: { isSync: false } })
  expect(app.store.getState().home.trackingApiFailure).toBe(true)
  expect(app.store.getState().app.isApiNotRespond).toBeFalsy()
})

test('a photo that can not be read says so', async () => {
  const isKept = Promise.reject(new Error('No such file'))
  // Handles the rejection at once, or Node could report it as unhandled before `saveEntry` awaits
  // the promise.
  isKept.catch(() => undefined)
  expect(await save({}, { picture: { id: 'photo', isKept } })).toMatchObject({
    problem: expect.stringContaining('photo could not be read'),
    onPhone: undefined,
  })
})

test('a photo that was dropped while its screen stayed open waits for its upload again', async () => {
  const file = {
    uri: 'data:image/jpeg;base64,AAAA',
    type: 'image/jpeg',
    name: '',
    path: '',
  } as const
  // `isKept` has resolved, but no picture is stored under this id, as after the outbox dropped it.
  // Only because `file` is given can `isPictureKept` store it again.
  await save({}, { picture: { id: 'dropped', isKept: Promise.resolve(), file } })
  expect(await findPicture({ of: 'entry', id: 'dropped' })).toBeDefined()
})

describe('a change of an entry', () => {
  const change = (entry: Tracking, values: EntryChanges) =>
    changeEntry(app.store, entry, values, { trackingMode: 'manual', screen: openScreen() })
  const onPhoneNow = async (id: string) => (await getEntriesById([id]))[0]
  // Changes only the server's record, so the phone's copy is out of date afterwards. The entry
  // must already be on the server.
  const elsewhere = (id: string, values: Partial<Tracking>) => {
    const { store } = app.server
    store.put('trackings', { ...store.get('trackings', id)!, ...values })
  }

  test('is laid over what another phone has changed, and leaves author and creation alone', async () => {
    const { id, onPhone } = await save()
    elsewhere(id, { remark: 'theirs', picture: 'theirs' })
    app.store.dispatch(UserActions.getUserProfileSuccess({ mother: { memberId: 'jonas' } }))
    expect(await change(onPhone!, { batchType: 3 })).toBeUndefined()
    // The store is shared with the tests that follow, so the author is put back.
    app.store.dispatch(UserActions.getUserProfileSuccess({ mother: { memberId: 'nora' } }))
    const all = { ...onPhone!, batchType: 3, remark: 'theirs', picture: 'theirs' }
    expect(await onPhoneNow(id)).toEqual(all)
    expect(app.server.store.get('trackings', id)).toMatchObject({
      ...{ batchType: 3, remark: 'theirs', picture: 'theirs', memberId: 'nora' },
    })
  })

  test('that the server refuses is taken back, but not what came with the refusal', async () => {
    const { id, onPhone } = await save()
    elsewhere(id, { remark: 'theirs' })
    const matching = 'POST /api/rest/tracking\n'
    app.server.faults.add({ matching, reply: 'refuse', times: 1 })
    expect(await change(onPhone!, { batchType: 3 })).toBe('Refused on demand.')
    // `batchType` is 1 again, while the remark from the server stays although the change itself
    // was refused.
    expect(await onPhoneNow(id)).toEqual({ ...onPhone, remark: 'theirs' })
  })

  test('that the server refuses takes no other with it that was saved at the same moment', async () => {
    const { id, onPhone } = await save()
    app.server.faults.add({ matching: 'POST /api/rest/tracking\n', reply: 'refuse', times: 1 })
    await Promise.all([
      change(onPhone!, { batchType: 3 }),
      change(onPhone!, { remark: 'the other' }),
    ])
    // Only one of the two requests is refused. The remark has to survive that and still wait for
    // the outbox.
    expect(await onPhoneNow(id)).toMatchObject({ remark: 'the other', isSync: false })
  })

  test('that the server refuses takes no later change with it', async () => {
    const { id, onPhone } = await save()
    const matching = 'POST /api/rest/tracking\n'
    app.server.faults.add({ matching, delay: 1000, reply: 'refuse', times: 1 })
    // Forgets the request of the first save, so that the loop below waits for that of the change.
    jest.mocked(http.send).mockClear()
    const refused = change(onPhone!, { batchType: 3 })
    // The later change must start while the first is still waiting for its refusal, which takes a
    // second.
    while (!app.requests().includes('POST rest/tracking')) await wait(5)
    expect(await change(onPhone!, { remark: 'later' })).toBeUndefined()
    expect(await refused).toBe('Refused on demand.')
    expect(await onPhoneNow(id)).toEqual({ ...onPhone, remark: 'later', isSync: false })
  })

  test('that comes by saving it anew, as after the end of the app, leaves what others have changed', async () => {
    const { id } = await save()
    elsewhere(id, { remark: 'theirs', picture: 'theirs' })
    // This save brings the remark 'a note' again, but that is no change to what the phone had
    // stored. Only `batchType`, 1 before and 3 now, may reach the server's copy.
    const { onServer } = await save({ id }, { batchType: 3 })
    expect(onServer).toMatchObject({ batchType: 3, remark: 'theirs', picture: 'theirs' })
  })

  test('says that the entry was deleted elsewhere', async () => {
    const { id, onPhone } = await save()
    await app.send(HomeActions.deleteTrackingApi(id, babyId))
    expect(await change(onPhone!, { batchType: 3 })).toMatch(/deleted in the meantime/)
    expect(await onPhoneNow(id)).toBeUndefined()
  })
})
