/*
 * Sends actions through a running test app and compares the outcome, the list of requests that the
 * server received and the state of the store. One app serves all the tests: each signs in first,
 * sets up its faults before it sends, and leaves none behind. The first group covers the renewal
 * of a session, the second the repeated tries and the time limit.
 */
import { credentials } from '#/platform/credentials'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'

import { startTestApp, type TestApp } from '../testApp'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(() => app.signIn())
// A fault may be left over, such as the fourth 500 below, and would spoil the next test.
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const renewal = 'GET oauth'

describe('an expired session', () => {
  test('is renewed once for all who find it expired, and their requests are repeated', async () => {
    app.server.expireSessions()
    const outcomes = await Promise.all([
      app.send(UserActions.getUserProfile()),
      app.send(HomeActions.getMyBabies()),
      app.send(HomeActions.getPumpList()),
    ])
    expect(outcomes.map(({ kind }) => kind)).toEqual(['success', 'success', 'success'])
    expect(app.requests().filter((request) => request === renewal)).toHaveLength(1)
    // Three calls that find the session expired, one renewal, three repeated calls.
    expect(app.requests()).toHaveLength(7)
  })

  test('is not renewed again for a reply that comes late', async () => {
    app.server.expireSessions()
    const message = { status: 401, body: { message: 'Session timeout!' } }
    // The refusal belongs to the old session but arrives 100 ms later, when the profile request
    // may have renewed it. `send` notes the session before it calls, so `autoLogin` can tell the
    // two apart.
    app.server.faults.add({ matching: 'rest/pumps', times: 1, delay: 100, reply: message })
    const late = app.send(HomeActions.getPumpList())
    await app.send(UserActions.getUserProfile())
    expect(await late).toMatchObject({ kind: 'success' })
    expect(app.requests().filter((request) => request === renewal)).toHaveLength(1)
  })

  test('that expires again at once ends the request', async () => {
    // Without `times` the fault meets the repeated call too; `send` renews once and hands back the
    // second reply as it is.
    app.server.faults.add({ matching: 'rest/profile', reply: 'expire' })
    expect(await app.send(UserActions.getUserProfile())).toEqual({ kind: 'unanswered' })
    expect(app.requests()).toEqual(['GET rest/profile', renewal, 'GET rest/profile'])
    expect(app.store.getState().user.userProfileFailure).toBe(true)
  })

  test('that is refused signs the user out, and the request still ends', async () => {
    app.server.withdrawTokens()
    expect(await app.send(UserActions.getUserProfile())).toEqual({ kind: 'unanswered' })
    expect(app.store.getState().user).toMatchObject({
      isLoginError: true,
      message: 'Session expired',
      userProfileFailure: true,
    })
  })

  test('without a token to renew it ends the request too', async () => {
    app.server.expireSessions()
    await credentials.remove(GlobalConstants.REFRESH_TOKEN)
    expect(await app.send(UserActions.getUserProfile())).toEqual({ kind: 'unanswered' })
    expect(app.requests()).toEqual(['GET rest/profile'])
    expect(app.store.getState().user.userProfileFailure).toBe(true)
  })

  test('is renewed with a token that an earlier version left in the plain store', async () => {
    const name = GlobalConstants.REFRESH_TOKEN
    const token = (await credentials.get(name)) ?? ''
    await credentials.remove(name)
    await keyValueStore.setItem(name, token)
    app.server.expireSessions()
    expect(await app.send(UserActions.getUserProfile())).toMatchObject({ kind: 'success' })
    // The token has to move, not be copied: gone here, the same value in `credentials`.
    expect(await keyValueStore.getItem(name)).toBeNull()
    expect(await credentials.get(name)).toBe(token)
  })
})

describe('a server in trouble', () => {
  // Only 500 and 504 are worth another try, and three tries are the most: after 500 and 504 the
  // third succeeds, a fourth 500 is never fetched, and 503 ends the request at once.
  test.each([
    [[500, 504], 3, 'success'],
    [[500, 500, 500, 500], 3, 'unanswered'],
    [[503], 1, 'unanswered'],
  ])('answers %j: the babies are asked for %i times', async (statuses, tries, kind) => {
    for (const status of statuses) app.server.faults.add({ times: 1, reply: { status } })
    expect(await app.send(HomeActions.getMyBabies())).toMatchObject({ kind })
    expect(app.requests()).toEqual(Array(tries).fill('GET rest/babies'))
  })

  test('that takes 20 seconds is reported to the user, and what it says later changes nothing', async () => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] })
    app.server.faults.add({ delay: 200 })
    const answer = app.send(UserActions.getUserProfile())
    // Equals `raceTime` in calls.ts.
    await jest.advanceTimersByTimeAsync(20000)
    expect(await answer).toEqual({ kind: 'unanswered' })
    jest.useRealTimers()
    expect(app.store.getState().app.isApiNotRespond).toBe(true)
    // Real time again, longer than the fault's 200 ms, so that a late reply has its chance to do
    // harm.
    await new Promise((resolve) => setTimeout(resolve, 300))
    expect(app.store.getState().user.userProfileSuccess).toBe(false)
    app.store.dispatch(AppActions.apiNotRespondStatus(false))
  })
})
