import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { saveAccepted } from '#/storage/writes'

import { startTestApp, type TestApp } from '../testApp'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
  await app.signIn()
})
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const trackAt = '2026-02-01T03:00:00+01:00'
const record = (id: string) => ({
  id,
  babyId: id,
  pumpId: id,
  trackingType: 1,
  trackAt,
  birthday: '2026-01-01',
})

const deleteEntry = () => app.send(HomeActions.deleteTrackingApi('it', 'baby'))

async function deleteStoredEntry() {
  await saveAccepted('Tracking', [record('it')])
  return deleteEntry()
}

describe.each([
  ['an entry that has left the phone', 'POST /api/rest/', deleteEntry],
  ['an entry that the look-up by id leaves out', 'GET /api/', deleteStoredEntry],
  ['a contraction', 'GET /api/', () => app.send(HomeActions.deleteMotherTrackingApi('it'))],
  ['milk', 'GET /api/', () => app.send(HomeActions.deleteFreezerInventoryApi('/inventoryId/it'))],
  ['a baby', 'GET /api/', () => app.send(UserActions.deleteBaby('it'))],
  ['a pump', 'GET /api/', () => app.send(HomeActions.deletePump('it'))],
])('the deletion of %s that is answered with 404', (_kind, lookUp, remove) => {
  test.each([
    ['is done when the server no longer lists it', 200, record('other'), true],
    [
      'is done when it is listed as deleted',
      200,
      { ...record('it'), isDeleted: true, deleteFlag: true },
      true,
    ],
    ['is not done while the server lists it', 200, record('it'), false],
    ['is not done when the list can not be read', 502, record('other'), false],
  ])('%s', async (_case, status, listed, isDone) => {
    const { faults } = app.server
    faults.add({ matching: 'DELETE /api/', reply: { status: 404, body: { code: 404 } } })
    const body = { items: [listed], babies: [listed], pumps: [listed] }
    faults.add({ matching: lookUp, reply: { status, body } })
    expect((await remove()).kind === 'success').toBe(isDone)
  })
})
