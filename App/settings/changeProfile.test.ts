/*
 * Tests profile settings against a test app and its server, while the name changes elsewhere. One
 * test has the server refuse a setting, the other merges server news during a local write.
 */
import { lineUntil, profile } from '#/services/sync/couriers'
import { deliver } from '#/services/sync/deliver'
import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { mergeFromServer } from '#/storage/merge'
import { changeMotherProfile, getMotherProfile } from '#/storage/profile'
import { markMoment } from '#/storage/underway'

import { changeProfile } from './changeProfile'

let app: TestApp

// The name is changed in the server's store after `enterAs`, as if another phone had done it.
beforeEach(async () => {
  app = await startTestApp({ sampleDays: 0 })
  await enterAs(app)
  const { store } = app.server
  const account = store.get('accounts', 'nora')!
  store.put('accounts', { ...account, mother: { ...account.mother, name: 'New name' } })
})
afterEach(() => app.stop())

// Only `units` may go back to its old value; restoring a whole earlier profile would lose the new
// name.
test('a refused setting is taken back, and not what another phone has changed', async () => {
  app.server.faults.add({ matching: 'POST /api/rest/profile', reply: 'refuse' })
  expect(await changeProfile(app.store, { units: 'imperial' })).toBe(false)
  expect((await getMotherProfile())?.mother).toMatchObject({ units: 'metrical', name: 'New name' })
})

test('a profile that arrives as a setting is written keeps its news', async () => {
  const { username = '', mother } = (await getMotherProfile()) ?? {}
  const news = { username, mother: { ...mother!, name: 'New name' } }
  // Both writes start together, so neither may overwrite the other's field with a copy it read
  // earlier.
  await Promise.all([
    changeMotherProfile({ units: 'imperial' }),
    mergeFromServer('UserMotherProfile', [news], markMoment()),
  ])
  // Sending the phone's profile shows on the server whether both values survived.
  await deliver(lineUntil(new AbortController().signal, app.store), profile, [username])
  expect(app.server.store.get('accounts', 'nora')?.mother).toMatchObject({
    ...{ units: 'imperial', name: 'New name' },
  })
})
