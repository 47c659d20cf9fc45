/*
 * Runs log-out and account deletion in a whole test app with its own server, then looks at what is
 * left in the store, the credentials, the key-value store, the records and the files. Each test
 * starts from the same filled phone. Faults added to the server delay, lose or swallow its
 * answers. The deletion tests call `deleteAccount` first and `finishDeletion` after it. Then
 * `counts()` tells the outcomes apart: [1, 1, 1, 1] where the records must outlive the session,
 * [0, 0, 0, 0] where the account is really gone.
 */
import { setTimeout as wait } from 'node:timers/promises'

import { replaceClock } from '#/platform/clock'
import { matchAlerts, startAlerts } from '#/notifications'
import { credentials } from '#/platform/credentials'
import { pathForSharing } from '#/platform/files/copies'
import { stored as storedFiles } from '#/platform/files/index.test-twin'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { keepProfile } from '#/services/profile'
import { findPicture, keepPicture } from '#/services/sync/pictures'
import { startTestApp, type TestApp } from '#/services/testApp'
import { Constants, GlobalConstants } from '#/shell/constants'
import { oneDay } from '#/shell/dates'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { TimerActions } from '#/state/timer'
import { UserActions } from '#/state/user'
import { orThrow } from '#/storage/failure'
import { getLostChanges } from '#/storage/lostChanges'
import { mergeFromServer, removeGone } from '#/storage/merge'
import { deleteAllData, getMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { createTrackedItem } from '#/storage/trackings'
import { markMoment } from '#/storage/underway'
import { saveLocal } from '#/storage/writes'

import { accountOnPhone } from '../signIn/previousAccount'

import { deleteAccount, finishDeletion } from './deleteAccount'
import { logOut } from './logOut'

let app: TestApp
let endAlerts: () => void
const username = 'leyla@example.com'
const photo = { of: 'entry', id: 'photo' } as const

/** Leyla's phone: an unsent entry with its photo, an unsent caregiver, a reminder, a running stopwatch, copies of files. */
beforeEach(async () => {
  // The storage and the map of files outlive a single test, so both are emptied before a new app
  // starts on them.
  await orThrow(deleteAllData())
  storedFiles.clear()
  // Without sample days the phone holds just the records made below, so the tests can expect exact
  // counts.
  app = await startTestApp({ sampleDays: 0 })
  await app.signIn('leyla')
  await app.send(UserActions.getUserProfile())
  await keepProfile(app.store.getState())
  app.store.dispatch(AppActions.signInSuccess())
  // The stopwatch, the pumping note and the IS_SLEEP entry are set so that the nulls in
  // `expectSignedOut` prove a removal, not an untouched default.
  app.store.dispatch(TimerActions.startStopwatch('sleep'))
  app.store.dispatch(HomeActions.pumpingManualData({ note: 'of a session' }))
  await keyValueStore.setItem(GlobalConstants.IS_SLEEP, 'true')
  const trackAt = '2026-03-01T03:00:00+01:00'
  await orThrow(
    createTrackedItem({
      id: 'entry',
      trackingType: 11,
      trackAt,
      picture: photo.id,
      userId: username,
    }),
  )
  // This picture is unsent, so a log-out must spare it, unlike the copies below. No AlbumSchema
  // record is saved by name here: the one that `counts` finds comes with the entry and its
  // picture.
  await keepPicture(photo.of, photo.id, { uri: 'data:image/jpeg;base64,AAAA' })
  const copies = [pathForSharing('badge.png'), 'cache/ImagePicker/1.jpg', 'cache/shared/1.xlsx']
  for (const path of copies) storedFiles.set(path, Buffer.from('copy'))
  await saveLocal('CaregiverSchema', [{ id: 'oma', name: 'Oma', username }])
  localStorage.setItem('permission:notifications', 'granted')
  endAlerts = startAlerts(app.store)
  await saveLocal('ReminderSchema', [
    { id: '12', userName: username, time: trackAt, repeatType: true },
  ])
})
// The alerts are ended while the app that they were started with still runs. The promise of `stop`
// is returned so that Jest waits for it before the next test begins.
afterEach(() => {
  endAlerts()
  return app.stop()
})

const types = ['Tracking', 'AlbumSchema', 'CaregiverSchema', 'ReminderSchema'] as const
/**
 * The numbers come in the order of `types`: entries, album, caregivers, reminders.
 */
const counts = () => Promise.all(types.map(async (type) => (await readRecords(type)).length))

/**
 * Holds what a log-out and a finished deletion have in common. Records, files and the name of the
 * last account differ between the two, so the tests check those themselves.
 */
async function expectSignedOut() {
  const { app: flags, user, timer, home } = app.store.getState()
  expect([flags.signedIn, user.userProfile?.mother]).toEqual([false, undefined])
  expect([timer.sleepState, home.manualDataFromPumping]).toEqual([null, null])
  expect(await credentials.get(GlobalConstants.REFRESH_TOKEN)).toBeNull()
  expect(await keyValueStore.getItem(GlobalConstants.IS_SLEEP)).toBeNull()
}

test('a log-out ends the session on the server too, and the phone is cleared before anybody sees it', async () => {
  const tokens = () => app.server.store.all('refreshTokens')
  expect(tokens()).toHaveLength(1)
  // The subscriber runs after every dispatch, and `??=` keeps the first promise. The profile is
  // therefore read at the moment when `signedIn` turns false, not at the end. Undefined then means
  // that it was deleted before the screens could change. `expectSignedOut` proves that the moment
  // did come.
  let profileThen: unknown
  const stopWatching = app.store.subscribe(() => {
    if (!app.store.getState().app.signedIn) profileThen ??= getMotherProfile()
  })
  await logOut(app.store)
  stopWatching()
  await expectSignedOut()
  expect(tokens()).toEqual([])
  expect(await profileThen).toBeUndefined()
})

test('a log-out without a network keeps what is unsent, the reminders, and whose they are', async () => {
  // The fault names no request, unlike those with `matching`. `clearCache` races the goodbye
  // against a pause of 4000 ms and takes the later steps even if it fails, so a silent server
  // delays the log-out but can't stop it.
  app.server.faults.add({ reply: 'vanish' })
  for (const seen of ['cache/Album/1.jpg', 'cache/Babies/1.png']) {
    storedFiles.set(seen, Buffer.from('picture'))
  }
  app.store.dispatch(HomeActions.updatePictureList(await readRecords('Tracking')))
  app.store.dispatch(HomeActions.updatePictureFilteredMemberList(['leyla']))
  await logOut(app.store)
  await expectSignedOut()
  // The copies, portraits and album pictures are gone from the cache, and the unsent photo is the
  // one file left.
  expect([...storedFiles.keys()]).toEqual([expect.stringContaining('documents/Unsent/')])
  expect(app.store.getState().home).toMatchObject({
    pictureList: [],
    pictureFilteredMemberList: [],
  })
  expect(await getMotherProfile()).toBeUndefined()
  // `removeProfile` stores the user name before it deletes the profile, so the phone still knows
  // whose records it keeps.
  expect(await accountOnPhone()).toBe(username)
  expect(await counts()).toEqual([1, 1, 1, 1])
  expect(await findPicture(photo)).toBeDefined()
  // The alerts are matched once more while nobody is signed in, and the reminder must still be
  // pending after that.
  await matchAlerts()
  expect(service.pending.has('12')).toBe(true)
})

test("a phone that can't note who left still signs out, and keeps the profile to tell", async () => {
  // The rejected `setItem` makes `removeProfile` throw before it reaches the deletion, so the
  // profile stays. `takeAllSteps` reports the error and goes on, which is why the token and the
  // settings are removed all the same.
  const setItem = jest.spyOn(keyValueStore, 'setItem').mockRejectedValue(new Error('No room'))
  await logOut(app.store)
  setItem.mockRestore()
  await expectSignedOut()
  expect(await getMotherProfile()).toMatchObject({ username })
})

test('a renewal of the session that is under way brings none back', async () => {
  app.server.expireSessions()
  app.server.faults.add({ matching: 'GET /api/oauth', delay: 1500 })
  void app.send(HomeActions.getMyBabies())
  // The log-out must begin while the renewal is waiting for its answer, so the loop holds it back
  // until the server has seen that request.
  while (!app.requests().includes('GET oauth')) await wait(5)
  await logOut(app.store)
  // The answer to the renewal comes 1500 ms after its request. The log-out lasts at least the 1000
  // ms of `disconnectTime`, so with this second more than 2000 ms have passed and the late answer
  // has had its chance to restore the session.
  await wait(1000)
  const { status } = await http.send({ method: 'GET', url: `${Constants.BASE_URL}rest/profile` })
  expect(status).toBe(401)
})

test('nothing of a deleted account stays, on the phone or in the sessions and families of the server', async () => {
  // A lost change is made in three steps: an entry comes from the server, is edited on the phone,
  // and then disappears from the server before the edit is sent.
  const sent = { id: 'sent', trackingType: 4, trackAt: '2026-03-01T03:00:00+01:00' }
  await mergeFromServer('Tracking', [sent], markMoment())
  await saveLocal('Tracking', [{ id: 'sent', remark: 'private' }])
  await removeGone('Tracking', ['sent'])
  expect(await getLostChanges(username)).toHaveLength(1)
  // As after a start without a network.
  app.store.dispatch(UserActions.logoutUser())
  expect(await deleteAccount(app.store)).toBe(true)
  await finishDeletion(app.store)
  expect(await getLostChanges(username)).toEqual([])
  await expectSignedOut()
  expect(app.store.getState().app.accountDeletion).toEqual({ step: 'done' })
  // Unlike a log-out, a deletion also forgets whose data the phone held.
  expect(await accountOnPhone()).toBeNull()
  expect(await counts()).toEqual([0, 0, 0, 0])
  await matchAlerts()
  expect([storedFiles.size, service.pending.size]).toEqual([0, 0])

  const { store } = app.server
  const tokens = [...store.all('sessions'), ...store.all('refreshTokens')]
  expect(tokens.filter(({ accountId }) => accountId === 'leyla')).toEqual([])
  // The server keeps the membership in the family as a row marked deleted. If the row itself were
  // missing, this would be undefined and the test would fail.
  expect(store.all('caregivers').find(({ memberId }) => memberId === 'leyla')?.isDeleted).toBe(true)
})

test('a deletion whose answer is lost is finished when the server no longer knows the session', async () => {
  // With `lose` the server carries out the deletion and just its answer is missing. With `vanish`,
  // in the tests further down, the account lives on.
  app.server.faults.add({ matching: 'DELETE /api/rest/profile', reply: 'lose' })
  expect(await deleteAccount(app.store)).toBe(false)
  expect(app.store.getState().app.signedIn).toBe(true)
  app.server.faults.clear()

  // The next request finds the session unknown, and so soon after the unanswered deletion this
  // counts as its confirmation.
  await app.send(HomeActions.getMyBabies())
  await finishDeletion(app.store)
  await expectSignedOut()
  expect(await counts()).toEqual([0, 0, 0, 0])
  expect(app.store.getState().app.accountDeletion).toEqual({ step: 'done' })
})

test('a deletion that finds the session lost already deletes nothing', async () => {
  // Without a refresh token the expired session can't be renewed, so the deletion is refused. A
  // refusal for this reason must not pass for a deleted account: the user is signed out, but her
  // records stay.
  await credentials.remove(GlobalConstants.REFRESH_TOKEN)
  app.server.expireSessions()
  expect(await deleteAccount(app.store)).toBe(false)
  await finishDeletion(app.store)
  expect(app.store.getState().app.signedIn).toBe(false)
  expect(await counts()).toEqual([1, 1, 1, 1])
})

test('a session that has run out months after a failed deletion tells of none', async () => {
  app.server.faults.add({ matching: 'DELETE /api/rest/profile', reply: 'vanish' })
  expect(await deleteAccount(app.store)).toBe(false)
  await credentials.remove(GlobalConstants.REFRESH_TOKEN)
  app.server.expireSessions()
  // The clock stands 90 days ahead just while the session is found lost. After so long the loss
  // says nothing about the old attempt, so `accountDeletion` stays undefined.
  const restoreClock = replaceClock(() => Date.now() + 90 * oneDay)
  await app.send(HomeActions.getMyBabies())
  restoreClock()
  await finishDeletion(app.store)
  expect(app.store.getState().app).toMatchObject({ signedIn: false, accountDeletion: undefined })
  expect(await counts()).toEqual([1, 1, 1, 1])
})

test.each([
  ['', 10],
  [', also when its clock was set right meanwhile', -60],
])(
  'a lost session deletes nothing of an account that has outlived its deletion%s',
  async (_, minutes) => {
    app.server.faults.add({ matching: 'DELETE /api/rest/profile', reply: 'vanish' })
    expect(await deleteAccount(app.store)).toBe(false)
    const restoreClock = replaceClock(() => Date.now() + minutes * 60_000)
    // An answered profile shows that the account still exists, so the failed deletion must not be
    // confirmed by a session lost later. The answer comes at 10 minutes after the attempt or, with
    // the clock set back, 60 minutes before it, so comparing the two times alone would not do.
    await app.send(UserActions.getUserProfile())
    restoreClock()

    await credentials.remove(GlobalConstants.REFRESH_TOKEN)
    app.server.expireSessions()
    await app.send(HomeActions.getMyBabies())
    await finishDeletion(app.store)
    expect(app.store.getState().app.signedIn).toBe(false)
    expect(await counts()).toEqual([1, 1, 1, 1])
  },
)

test('what else is asked during a log-out takes its end for no lost session, nor for a deletion', async () => {
  app.server.faults.add({ matching: 'DELETE /api/rest/profile', reply: 'vanish' })
  expect(await deleteAccount(app.store)).toBe(false)
  app.server.faults.add({ matching: 'sign-out', delay: 500 })
  // The log-out is left running on purpose. Its sign-out request is held for 500 ms, and meanwhile
  // another request meets the expired session. `signedIn` must stay true until `logOut` itself
  // ends, and the remembered deletion attempt must not be taken for a success.
  const leaving = logOut(app.store)
  while (!app.requests().some((request) => request.includes('sign-out'))) await wait(5)
  app.server.expireSessions()
  await app.send(HomeActions.getMyBabies())
  expect(app.store.getState().app.signedIn).toBe(true)
  await leaving
  await finishDeletion(app.store)
  expect(await counts()).toEqual([1, 1, 1, 1])
})
