/** A caregiver's phone and the milk of the family that she has joined. */
import { now } from '#/platform/clock'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { getContainerInStock } from '#/storage/freezer'
import { generalList, getMilkIdsOf } from '#/storage/milkLists'
import { deleteAllData } from '#/storage/profile'
import { saveAccepted } from '#/storage/writes'

import { newContainer } from '../milk'
import { enterAs, startTestApp, type TestApp } from '../testApp'

import { downloadMilk, downloadMilkOf } from './milk'

let app: TestApp

const label = { containerType: 2, location: 2, number: '7', tray: '1' }
const bag = newContainer({ id: 'bag', label, amount: 100, unit: 'ml', trackAt: now() })

const onPhone = () => getContainerInStock('bag')
const download = () => downloadMilk(app.store.dispatch)
const withoutFamilyList = { matching: 'memberIds=nora', reply: 'vanish', times: 1 } as const

const putOnServer = (changes: { isConsumed?: boolean } = {}) =>
  app.server.store.put('milkContainers', {
    ...bag,
    ...changes,
    memberId: 'jonas',
    familyId: 'nora',
  })

/** As the screens do, without a list that names it. */
async function store() {
  await app.send(HomeActions.createBottleApi({ milkInventories: [bag] }))
  await saveAccepted('VirtualFreezerSchema', [bag])
}

beforeEach(async () => {
  expect(await deleteAllData()).toBeUndefined()
  app = await startTestApp({ sampleDays: 0 })
  await enterAs(app, 'jonas')
  await app.send(UserActions.caregiverFamilyInfo())
})
afterEach(() => app.stop())

test('it arrives without being looked at, and goes only when its own list no longer names it', async () => {
  putOnServer()
  expect(await download()).toBe(true)
  expect([await getMilkIdsOf('nora'), await getMilkIdsOf('jonas')]).toEqual([['bag'], []])

  putOnServer({ isConsumed: true })
  app.server.faults.add(withoutFamilyList)
  await download()
  expect(await onPhone()).toBeDefined()
  await download()
  expect(await onPhone()).toBeUndefined()
})

test('what she stores there stays, unless it is used before any list has named it', async () => {
  await store()
  app.server.faults.add(withoutFamilyList)
  await download()
  expect(await onPhone()).toBeDefined()
  putOnServer({ isConsumed: true })
  await download()
  expect(await onPhone()).toBeUndefined()
})

test('what she stores there also stays when she looks at her own milk first', async () => {
  await store()
  await downloadMilkOf(app.store.dispatch, generalList)
  expect(await onPhone()).toBeDefined()
})

describe.each([404, 500])('a deletion that is answered with %d', (status) => {
  const remove = async () =>
    (await app.send(HomeActions.deleteFreezerInventoryApi('/inventoryId/bag'))).kind
  beforeEach(async () => {
    await store()
    app.server.faults.add({ matching: 'DELETE', reply: { status, body: { code: status } } })
  })

  test.each([
    ['a list has named the milk', download],
    ['no list has named it yet', async () => undefined],
  ])('is done only when the milk has left the storage, if %s', async (_case, prepare) => {
    await prepare()
    expect(await remove()).not.toBe('success')
    putOnServer({ isConsumed: true })
    app.server.faults.add(withoutFamilyList)
    expect(await remove()).not.toBe('success')
    expect(await remove()).toBe('success')
  })

  test('is not done while the families are unknown, if no list has named the milk', async () => {
    putOnServer({ isConsumed: true })
    app.server.faults.add({ matching: 'GET /api/rest/family', reply: 'vanish', times: 1 })
    expect(await remove()).not.toBe('success')
    expect(await remove()).toBe('success')
  })
})
