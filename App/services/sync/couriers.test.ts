/** Changes on their way to a server that leaves out, rewrites and doubles what it may. */
import { randomUUID } from 'node:crypto'

import { waitFor } from '@testing-library/react-native'

import { now } from '#/platform/clock'
import { changeEntry } from '#/services/entries/changeEntry'
import { deleteEntry } from '#/services/entries/deleteEntry'
import { saveEntry } from '#/services/entries/saveEntry'
import { afterMove, newContainer } from '#/services/milk'
import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { oneDay } from '#/shell/dates/lengths'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { getEntriesById } from '#/storage/entries'
import { getCaregiverList, updateCaregiver } from '#/storage/family'
import { changeContainer, getStock, saveVirtualFreezerDatabase } from '#/storage/freezer'
import { dropLostChanges, getLostChanges } from '#/storage/lostChanges'
import { deleteAllData } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { isBeingUploaded } from '#/storage/underway'

import { localTime } from '../../../dev/server/times'
import { keepBabies } from '../babies/keepBabies'
import { saveBabyChange } from '../babies/saveBaby'

import { downloadFromServer } from './download'
import { startOutbox } from './outbox'

let app: TestApp
let stop: () => void
let nappyId: string
const nora = 'nora@example.com'
const label = { containerType: 2, location: 1, number: '7', tray: '1' }
const options = { trackingMode: 'manual', screen: new AbortController().signal } as const

beforeEach(async () => {
  expect(await deleteAllData()).toBeUndefined()
  nappyId = randomUUID()
  app = await startTestApp({ sampleDays: 0, temper: 'bare' })
  await enterAs(app)
  stop = startOutbox(app.store)
})
afterEach(async () => {
  stop()
  await app.stop()
})

/** The outbox asks several lists before it sends. */
const eventually = (expectation: () => unknown) => waitFor(expectation, { timeout: 10_000 })

const onServer = (id: string) => app.server.store.get('trackings', id)

async function makeNappy(trackAt = now()) {
  const nappy = { trackingType: 4, batchType: 1, trackAt, picture: { id: '' } }
  await saveEntry(app.store, nappy, { ...options, id: nappyId })
  return (await getEntriesById([nappyId]))[0]!
}

test('the sex of a baby that the server has none for', async () => {
  const { gender, ...ida } = app.server.store.get('babies', app.babyIdOf('Ida'))!
  const baby = { ...ida, id: 'new', babyId: 'new' }
  app.server.store.put('babies', baby)
  await app.send(HomeActions.getMyBabies())
  await keepBabies(app.store, app.store.getState().home.babies ?? [])
  await saveBabyChange(app.store, 'new', { gender: 1 })
  expect(app.server.store.get('babies', 'new')).toMatchObject({ ...baby, gender: 1 })
})

test('the picture of a caregiver, given here and removed elsewhere', async () => {
  const jonas = app.server.store.all('caregivers').find(({ name }) => name === 'Jonas')!
  const { id } = jonas
  const avatar = async () => (await getCaregiverList()).find((each) => each.id === id)?.avatar
  app.server.store.put('caregivers', { ...jonas, avatar: '' })
  await app.send(UserActions.getCareGivers())
  await updateCaregiver({ id, avatar: 'picture' })
  await eventually(() =>
    expect(app.server.store.get('caregivers', id)).toMatchObject({ avatar: 'picture' }),
  )
  app.server.store.put('caregivers', { ...jonas, avatar: '' })
  await eventually(async () => {
    await app.send(UserActions.getCareGivers())
    expect(await avatar()).toBe('')
  })
})

test('a caregiver who was deleted elsewhere does not return with a new name', async () => {
  const jonas = app.server.store.all('caregivers').find(({ name }) => name === 'Jonas')!
  await app.send(UserActions.getCareGivers())
  app.server.store.put('caregivers', { ...jonas, isDeleted: true })
  await updateCaregiver({ id: jonas.id, name: 'Jonas B.' })
  await eventually(async () => expect(await getLostChanges(nora)).toHaveLength(1))
  expect(app.server.store.get('caregivers', jonas.id)).toMatchObject({ isDeleted: true })
})

test('milk that is frozen after the server has rewritten its times', async () => {
  const bag = newContainer({ id: 'bag', label, amount: 100, unit: 'ml', trackAt: now() })
  await saveVirtualFreezerDatabase({ ...bag, userId: nora })
  const stored = () => app.server.store.get('milkContainers', 'bag')
  await eventually(() => expect(stored()).toBeDefined())
  await eventually(async () =>
    expect(await readRecords('VirtualFreezerSchema')).toMatchObject([{ isSync: true }]),
  )
  const expireAt = new Date(bag.expireAt).toISOString()
  app.server.store.put('milkContainers', { ...stored()!, expireAt })
  await changeContainer('bag', afterMove(bag, now()))
  await eventually(() => expect(stored()).toMatchObject({ location: 2 }))
})

test('a note for an entry that the look-up leaves out keeps what others have changed', async () => {
  const opened = await makeNappy()
  app.server.store.put('trackings', { ...onServer(nappyId)!, batchType: 3 })
  await changeEntry(app.store, opened, { remark: 'mine' }, options)
  expect(onServer(nappyId)).toMatchObject({ remark: 'mine', batchType: 3 })
})

const daysAgo = (days: number) => localTime(now() - days * oneDay)

/** Resolves to the requests that a correction here takes after one elsewhere. */
async function correct(mine: object, theirs: object) {
  const opened = await makeNappy()
  app.server.store.put('trackings', { ...onServer(nappyId)!, ...theirs })
  const before = app.requests().length
  await changeEntry(app.store, opened, mine, options)
  expect(onServer(nappyId)).toMatchObject({ ...mine, ...theirs })
  return app.requests().slice(before)
}

test('one entry is found where the server last had it, also when she moves it', async () => {
  const requests = await correct({ trackAt: daysAgo(5) }, { batchType: 3 })
  expect(requests).toEqual(['GET rest/tracking', 'POST rest/tracking'])
})

test('one that somebody else has moved is found too', async () => {
  await correct({ remark: 'mine' }, { trackAt: daysAgo(5) })
})

test('one that a fast clock has dated ahead is not revived after its deletion elsewhere', async () => {
  const ahead = await makeNappy(now() + 9 * oneDay)
  app.server.store.put('trackings', { ...onServer(nappyId)!, deletedAt: now() })
  await changeEntry(app.store, ahead, { remark: 'mine' }, options)
  expect(onServer(nappyId)?.deletedAt).toBeDefined()
})

describe('a session that is deleted offline with its bag, and the server refuses', () => {
  const onPhone = async () => [await getEntriesById(['session']), await getStock(nora)]
  const bothAreBack = () =>
    eventually(async () => {
      expect(await onPhone()).toMatchObject([[{ isSync: true }], [{ id: 'bag', isSync: true }]])
      // The next test has a bag with this id.
      expect(isBeingUploaded('bag')).toBe(false)
    })

  beforeEach(async () => {
    await dropLostChanges(nora)
    const [trackAt, createdFrom] = [daysAgo(0), 'session']
    const bag = newContainer({ id: 'bag', label, amount: 100, unit: 'ml', trackAt, createdFrom })
    const session = { id: 'session', trackingType: 2, trackAt, createdAt: trackAt }
    const formerCaregiver = { memberId: 'former', babyId: app.babyIdOf('Ida') }
    app.server.store.put('trackings', { ...session, ...formerCaregiver })
    app.server.store.put('milkContainers', { ...bag, memberId: 'former', familyId: 'nora' })
    await downloadFromServer(app.store.dispatch).whole
    app.setOnline(false)
    for (const entry of await getEntriesById(['session'])) await deleteEntry(app.store, entry)
    expect(await onPhone()).toEqual([[], []])
    app.server.faults.add({ matching: 'DELETE', reply: 'refuse' })
  })

  test('comes back with it, and she is told once', async () => {
    app.setOnline(true)
    await bothAreBack()
    expect(await getLostChanges(nora)).toMatchObject([{ record: { id: 'session' } }])
  })

  test.each([
    ['to another day', () => ({ trackAt: daysAgo(5) })],
    ['far away', () => ({ trackAt: daysAgo(40) })],
    ['to the sibling', () => ({ babyId: app.babyIdOf('Theo') })],
  ])('comes back with it also if somebody else has moved it %s', async (_where, move) => {
    const moved = { ...onServer('session')!, ...move() }
    app.server.store.put('trackings', moved)
    app.setOnline(true)
    await bothAreBack()
    expect(onServer('session')).toEqual(moved)
    expect(app.server.store.get('milkContainers', 'bag')).not.toHaveProperty('deletedAt')
  })

  test('comes back with it also after a 404, as long as its day names it', async () => {
    app.server.faults.clear()
    app.server.faults.add({ matching: 'DELETE', reply: { status: 404, body: { code: '10' } } })
    app.setOnline(true)
    await bothAreBack()
  })

  test('stays away if somebody else has deleted it', async () => {
    app.server.store.put('trackings', { ...onServer('session')!, deletedAt: now() })
    app.setOnline(true)
    await eventually(async () => expect(await readRecords('Tracking')).toEqual([]))
    expect(await getLostChanges(nora)).toEqual([])
  })

  const bagIsGone = () =>
    eventually(() =>
      expect(app.server.store.get('milkContainers', 'bag')).toHaveProperty('deletedAt'),
    )

  test('takes the bag with it if somebody else has deleted it and the look-up by id always fails', async () => {
    app.server.faults.clear()
    app.server.faults.add({ matching: 'by-ids', reply: { status: 500 } })
    app.server.store.put('trackings', { ...onServer('session')!, deletedAt: now() })
    app.setOnline(true)
    await bagIsGone()
  })

  test('does not keep a used bag in the stock of others while its deletion fails', async () => {
    app.server.faults.clear()
    app.server.faults.add({ matching: 'DELETE /api/rest/tracking', reply: { status: 500 } })
    await saveVirtualFreezerDatabase({ id: 'bag', isConsumed: true })
    app.setOnline(true)
    await bagIsGone()
  })
})

test('an entry that the server never had stays deleted, although the server refuses', async () => {
  app.server.faults.add({ matching: 'DELETE', reply: 'refuse' })
  app.setOnline(false)
  await deleteEntry(app.store, await makeNappy())
  app.setOnline(true)
  await eventually(async () => expect(await readRecords('Tracking')).toEqual([]))
})

describe('an entry that is still listed as deleted after somebody restored it', () => {
  beforeEach(async () => {
    await makeNappy()
    app.server.store.put('trackings', { ...onServer(nappyId)!, isRevived: true })
    app.setOnline(false)
  })
  /** The download may be faster than the outbox. */
  async function reconnect() {
    await downloadFromServer(app.store.dispatch).whole
    app.setOnline(true)
  }

  test('keeps a change made offline', async () => {
    const [opened] = await getEntriesById([nappyId])
    await changeEntry(app.store, opened!, { remark: 'mine' }, options)
    await reconnect()
    await eventually(() => expect(onServer(nappyId)).toMatchObject({ remark: 'mine' }))
  })

  test('stays deleted after a deletion made offline', async () => {
    await deleteEntry(app.store, { id: nappyId })
    await reconnect()
    await eventually(() => expect(onServer(nappyId)?.deletedAt).toBeDefined())
  })
})
