/*
 * Runs updateBabyGender against a test app with its own server, and compares the server, the
 * stored records and the selected baby. The tests share one app and run in order: the refusal
 * leaves gender 2, the next test sets 1, and the last one sets 2 again while offline.
 */
import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'

import { updateBabyGender } from './saveGender'

let app: TestApp
let ida: AddBaby

const onServer = () => app.server.store.all('babies').find(({ name }) => name === 'Ida')!
const selected = () => app.store.getState().home.selected_baby

beforeAll(async () => {
  app = await startTestApp()
  await enterAs(app)
  // Read once and not refreshed, so its gender stays 2; updateBabyGender takes just the id from
  // it.
  ida = (await readRecords('AddBaby', { name: 'Ida' }))[0]!
  expect(ida.gender).toBe(2)
})
// Otherwise the refusal set in the first test could still meet the next save.
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

test('a refused answer leaves the baby as it was', async () => {
  app.server.faults.add({ matching: 'POST /api/rest/babies', reply: 'refuse' })
  expect(await updateBabyGender(app.store, ida, 1)).toBe(false)
  expect(selected().gender).toBe(ida.gender)
})

test('online the server takes it, and the chart has it at once', async () => {
  expect(await updateBabyGender(app.store, ida, 1)).toBe(true)
  expect([onServer().gender, selected().gender]).toEqual([1, 1])
  // The choice of babies shows the stored ones: without it there, the chart would ask again.
  expect(await readRecords('AddBaby', { babyId: ida.babyId })).toMatchObject([
    { gender: 1, isSync: true },
  ])
})

test('offline it waits for the outbox', async () => {
  app.setOnline(false)
  // True although the server hasn't got it: stored on the phone counts as saved, and `isSync:
  // false` marks it as still to be sent.
  expect(await updateBabyGender(app.store, ida, 2)).toBe(true)
  expect(await readRecords('AddBaby', { babyId: ida.babyId })).toMatchObject([
    { gender: 2, isSync: false },
  ])
  expect(selected().gender).toBe(2)
})
