import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { UserActions } from '#/state/user'
import { changeMotherProfile, getMotherProfile } from '#/storage/profile'

import { keepProfile, noteTimeZone } from './profile'
import { startTestApp } from './testApp'

test('a phone that has travelled gives its time zone to the profile, and only once', async () => {
  const app = await startTestApp()
  await app.signIn()
  await app.send(UserActions.getUserProfile())
  await keepProfile(app.store.getState())
  const zoneOfProfile = async () => (await getMotherProfile())?.mother?.timezone
  await noteTimeZone()
  const home = await zoneOfProfile()

  setDeviceLocale({ timeZone: 'America/Los_Angeles' })
  await noteTimeZone()
  expect(await getMotherProfile()).toMatchObject({
    mother: { timezone: 'America/Los_Angeles' },
    isSync: false,
  })

  // Her tablet, which has stayed at home.
  await changeMotherProfile({ timezone: home })
  await noteTimeZone()
  expect(await zoneOfProfile()).toBe(home)
  await app.stop()
})
