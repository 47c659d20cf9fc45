import { startTestApp, type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'

import { updateBabyGender } from './saveGender'

let app: TestApp
let theo: Partial<AddBaby>

const onServer = () => app.server.store.all('babies').find(({ name }) => name === 'Theo')!
const selected = () => app.store.getState().home.selected_baby

beforeAll(async () => {
  app = await startTestApp()
  await app.signIn()
  app.setOnline(true)
  const { babyId, name, birthday, memberId } = onServer()
  theo = { babyId, name, birthday, memberId, gender: 0, username: 'nora' }
})
beforeEach(() => void app.store.dispatch(HomeActions.setSelectedBaby(theo)))
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

test('a refused answer leaves the baby as it was', async () => {
  app.server.faults.add({ reply: 'refuse' })
  expect(await updateBabyGender(app.store, theo, 1)).toBe(false)
  expect(selected().gender).toBe(0)
})

test('online the server takes it, and the chart has it at once', async () => {
  expect(await updateBabyGender(app.store, theo, 1)).toBe(true)
  expect([onServer().gender, selected().gender]).toEqual([1, 1])
  // The choice of babies shows the stored ones: without it there, the chart would ask again.
  expect(await readRecords('AddBaby', { babyId: theo.babyId })).toMatchObject([
    { gender: 1, isSync: true },
  ])
})

test('offline it waits for the outbox', async () => {
  app.setOnline(false)
  expect(await updateBabyGender(app.store, theo, 2)).toBe(true)
  expect(await readRecords('AddBaby', { babyId: theo.babyId })).toMatchObject([
    { gender: 2, isSync: false },
  ])
  expect(selected().gender).toBe(2)
})
