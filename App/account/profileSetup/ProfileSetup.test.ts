/** The set-up's requests against the local server, with replies that get lost. */
import { takeOverPhone } from '#/account/signIn/enterApp'
import { enterAfterSignUp } from '#/account/welcome/enterAfterSignUp'
import { keyValueStore } from '#/platform/keyValueStore'
import { startTestApp, type TestApp } from '#/services/testApp'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { getMotherProfile } from '#/storage/profile'

import { newAccount } from '../../../dev/server/accounts'
import { lastingCode } from '../../../dev/server/family'
import { ProfileSetup } from './ProfileSetup'
import { isComplete, withBirthday } from './setupRules'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp({ temper: 'bare' })
})
// A fault added without times holds until it is cleared, and would reach into the next test.
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

/**
 * With isBorn false, the empty babyName and the gender 0 are no gaps, so this form is complete as
 * it stands.
 */
const expecting = {
  locale: 'de_DE',
  name: 'Ada',
  birthday: '2031-05-01',
  isBorn: false,
  babyName: '',
  gender: 0,
  isOptedInForEmail: false,
  isOptedInForTesting: false,
}

/**
 * Logs out the account of the test before, then signs in the given one or a new one. babies is a
 * function so that each check reads the server's store as it is then.
 */
async function begin(id = newAccount(app.server.store).id) {
  app.store.dispatch(AppActions.loggedOut())
  await app.signIn(id)
  await takeOverPhone(app.store)
  const babies = () => app.server.store.all('babies').filter(({ memberId }) => memberId === id)
  return { id, babies, setup: new ProfileSetup(app.store) }
}

test.each([
  ['2026-03-01', true],
  ['2026-03-02', false],
  [undefined, false],
])('on the first of March, a baby of %s is born: %s', (date, isBorn) => {
  // Days compare as text, year first: '2026-03-01' <= '2026-03-01' makes today's baby born, and
  // '2026-03-02' is still a due date.
  expect(withBirthday(date, '2026-03-01').isBorn).toBe(isBorn)
})

test.each([
  [{}, true],
  [{ locale: undefined }, false],
  [{ name: '' }, false],
  [{ birthday: '' }, false],
  [{ isBorn: true, babyName: 'Ben', gender: 1 }, true],
  [{ isBorn: true, babyName: ' ', gender: 1 }, false],
  [{ isBorn: true, babyName: 'Ben' }, false],
])('a form with %j is complete: %s', (changes, expected) => {
  expect(isComplete({ ...expecting, ...changes })).toBe(expected)
})

test('a second try makes no second baby, and the app opens without another profile', async () => {
  const { id, babies, setup } = await begin()
  // The server stores the baby, but the reply is lost. The second try looks up her babies first,
  // finds this one and sends its id again.
  app.server.faults.add({ matching: 'POST /api/rest/babies', reply: 'lose', times: 1 })
  expect(await setup.sendMother(expecting)).toBe('failed')
  expect(await setup.sendMother(expecting)).toBe('done')
  expect(babies()).toMatchObject([{ name: 'Baby 1', birthday: '2031-05-01', gender: 0 }])
  const { mother } = app.server.store.get('accounts', id)!
  // The server gets 'de_DE' split into country and language, while the phone keeps it whole.
  expect(mother).toMatchObject({ name: 'Ada', country: 'DE', locale: 'de' })

  await enterAfterSignUp(app.store, false)
  expect(app.store.getState().app.signedIn).toBe(true)
  expect((await getMotherProfile())?.mother).toMatchObject({ name: 'Ada', market: mother.market })
  expect(await keyValueStore.getItem('selected_locale')).toBe('de_DE')
})

test('nothing is sent until her babies are known, and her own keeps what is not asked', async () => {
  const { babies, setup } = await begin('mira')
  const [juna] = babies()
  // Without times, this holds for both calls below. sendMother looks up the babies first and gives
  // up there, before market and profile.
  app.server.faults.add({ matching: 'GET /api/rest/babies', reply: 'vanish' })
  expect(await setup.findOwnBaby()).toBeUndefined()
  expect(await setup.sendMother(expecting)).toBe('failed')
  expect(app.requests().filter((request) => request.startsWith('POST'))).toEqual([])

  app.server.faults.clear()
  expect(await setup.sendMother(expecting)).toBe('done')
  // For an unborn baby the name already stored is sent back, and the form's gender 0 gives way to
  // the stored one.
  expect(babies()).toEqual([{ ...juna, birthday: '2031-05-01' }])
})

/**
 * Whether an answer counts as having no babies. An error page, an empty body or a refusal says
 * nothing about them; taken for an empty list, it could lead to a second baby.
 */
const noBabies: [reply: { status: number; body?: object | string }, isNone: boolean][] = [
  [{ status: 200, body: { babies: null } }, true],
  [{ status: 200, body: { code: '00' } }, true],
  [{ status: 404, body: { code: '10', label: 'There are none.' } }, true],
  [{ status: 204 }, true],
  [{ status: 200, body: { code: '10', babies: null } }, false],
  [{ status: 200, body: {} }, false],
  [{ status: 200, body: '' }, false],
  [{ status: 404, body: '<html>Not found' }, false],
  [{ status: 404, body: '' }, false],
  [{ status: 403, body: { code: '10', label: 'No.' } }, false],
]

test.each(noBabies)('the answer %j lets her go on: %s', async (reply, isNone) => {
  const { babies, setup } = await begin()
  app.server.faults.add({ matching: 'GET /api/rest/babies', reply })
  expect(await setup.sendMother(expecting)).toBe(isNone ? 'done' : 'failed')
  expect(babies()).toHaveLength(isNone ? 1 : 0)
})

test('in the open app, the same answers do not say that her babies are gone', async () => {
  await begin('mira')
  app.store.dispatch(AppActions.signInSuccess())
  for (const [reply] of noBabies) {
    app.server.faults.add({ matching: 'GET /api/rest/babies', reply, times: 1 })
    expect(await app.send(HomeActions.getMyBabies())).not.toMatchObject({ kind: 'success' })
  }
})

test('a baby that reaches the server after the form has opened is not doubled', async () => {
  const { babies, setup } = await begin()
  expect(await setup.findOwnBaby()).toEqual({ baby: undefined })
  // This one has its own newBabyId, as another phone would. Had setup relied on its first finding,
  // it would have posted its own id and left two babies.
  expect(await new ProfileSetup(app.store).sendMother(expecting)).toBe('done')
  expect(await setup.sendMother({ ...expecting, birthday: '2031-05-02' })).toBe('done')
  expect(babies()).toMatchObject([{ birthday: '2031-05-02' }])
})

test.each([
  ['mira', true],
  ['jonas', false],
])('a baby that is listed for %s without an owner is taken over: %s', async (id, isTaken) => {
  // Without a memberId in the list, findOwnBaby asks for the family as well. jonas has joined
  // another one, so the baby stays ownerless; for mira her own id is filled in.
  const { setup } = await begin(id)
  const body = { babies: [{ babyId: 'unowned', name: 'Ben', birthday: '2026-03-01' }] }
  app.server.faults.add({ matching: 'GET /api/rest/babies', reply: { status: 200, body } })
  const found = await setup.findOwnBaby()
  expect(found).toEqual({ baby: isTaken ? expect.objectContaining(body.babies[0]) : undefined })
})

test('a baby that she only looks after is not taken over', async () => {
  const { babies, setup } = await begin('jonas')
  expect(await setup.sendMother(expecting)).toBe('done')
  expect(babies()).toMatchObject([{ name: 'Baby 1' }])
  expect(app.requests()).not.toContain('POST rest/profile/market')
})

test.each([
  [lastingCode, 'done'],
  ['WRONG', 'invalidCode'],
])('after a try with %s whose reply was lost, the next one ends as %s', async (code, ending) => {
  const { setup } = await begin()
  // The right code arrives before its reply is lost, the wrong one doesn't arrive. When a repeat
  // is refused, an owner in the family gives 'done', and an answer without one 'invalidCode'.
  app.server.faults.add({ matching: code, reply: code === 'WRONG' ? 'vanish' : 'lose', times: 1 })
  expect(await setup.sendInvitation({ name: 'Oma', code })).toBe('failed')
  expect(await setup.sendInvitation({ name: 'Oma', code })).toBe(ending)
})

test('a code that the server took from her before is no invalid code', async () => {
  const { setup } = await begin()
  const invitation = { name: 'Oma', code: lastingCode }
  // Another ProfileSetup used the code, so mayHaveJoined is still false in setup, and a refusal
  // has to be settled by the family.
  expect(await new ProfileSetup(app.store).sendInvitation(invitation)).toBe('done')
  expect(await setup.sendInvitation(invitation)).toBe('done')
})
