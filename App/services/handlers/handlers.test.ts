import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { getMotherProfile, saveMotherProfile } from '#/storage/profile'

import { startTestApp, type TestApp } from '../testApp'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(() => app.signIn())
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

describe('babies', () => {
  test('a picture is kept as it came; an empty reply is none', async () => {
    const ask = () => app.send(HomeActions.getBabyImage('mia'))
    const matching = 'GET /api/rest/baby/picture/mia'
    app.server.faults.add({ matching, times: 1, reply: { status: 200, body: { image: 'AAAA' } } })
    expect(await ask()).toMatchObject({ kind: 'success' })
    expect(app.store.getState().home.imageResponse).toEqual({ image: 'AAAA' })
    app.server.faults.add({ matching, reply: { status: 200, body: '' } })
    expect(await ask()).not.toMatchObject({ kind: 'success' })
    expect(app.store.getState().home.getBabyImageFailure).toBe(true)
  })

  test('switching the baby leaves an unsent profile unsent', async () => {
    const mother = {
      name: 'Nora',
      username: 'nora',
      analyticsOptout: true,
      incompleteProfile: false,
    }
    await saveMotherProfile(null, { username: 'nora', mother })
    const baby = app.server.store.all('babies').find(({ name }) => name === 'Ida')!
    expect(await app.send(UserActions.switchBaby(baby.id))).toMatchObject({ kind: 'success' })
    expect(await getMotherProfile()).toMatchObject({
      isSync: false,
      mother: { name: 'Nora', currentBabyClientId: baby.id },
    })
  })
})

describe('pumps', () => {
  const pump = { pumpId: 'a1b2c3d4e5f6', name: 'Verdane' }
  const add = () => app.send(HomeActions.addPump({ pumps: [pump] }))

  test('a pump is registered although the session has expired', async () => {
    app.server.expireSessions()
    expect(await add()).toMatchObject({ kind: 'success' })
  })

  test('a session that expires after the registration repeats only the list', async () => {
    app.server.faults.add({ matching: 'GET /api/rest/pumps', times: 1, reply: 'expire' })
    expect(await add()).toMatchObject({ kind: 'success' })
    const [post, list] = ['POST rest/pumps', 'GET rest/pumps']
    expect(app.requests()).toEqual([post, list, 'GET oauth', list])
    expect(app.store.getState().home).toMatchObject({
      addPumpSuccess: true,
      pumps: { pumps: [pump] },
    })
  })

  test('a list that was asked for before a removal does not bring the pump back', async () => {
    await add()
    const matching = 'GET /api/rest/pumps'
    const body = { pumps: [pump] }
    app.server.faults.add({ matching, times: 1, delay: 300, reply: { status: 200, body } })
    const list = app.send(HomeActions.getPumpList())
    await app.send(HomeActions.deletePump(pump.pumpId))
    expect(await list).toMatchObject({ answer: { pumps: [{ ...pump, deleteFlag: true }] } })
    expect(app.store.getState().home.pumps?.pumps).toMatchObject([{ ...pump, deleteFlag: true }])
  })

  test('a registration that the server turns down is none', async () => {
    app.server.faults.add({ reply: { status: 200, body: { code: '11' } } })
    expect(await add()).toMatchObject({ kind: 'refused' })
    expect(app.store.getState().home).toMatchObject({ addPumpSuccess: false, addPumpFailure: true })
  })

  test('tutorials come in the first language of the market when there are none in the own', async () => {
    const ask = () => app.send(HomeActions.getPumpTutorials('de_DE', 'Verdane', 'en_INT'))
    const scene = {
      title: 'Start',
      videoLink: 'a',
      cover: 'b',
      content: 'c',
      chaptersId: '1',
      scenesId: '2',
    }
    // The ids become names of files, and some come as numbers.
    const body = [{ ...scene, chaptersId: 1, scenesId: 2 }]
    app.server.faults.add({
      matching: 'tutorials/de_DE',
      times: 2,
      reply: { status: 200, body: [] },
    })
    app.server.faults.add({ matching: 'en_INT', times: 1, reply: { status: 200, body } })
    expect(await ask()).toEqual({ kind: 'success', answer: [scene] })
    app.server.faults.add({ matching: 'en_INT', reply: 'vanish' })
    expect(await ask()).toEqual({ kind: 'unanswered' })
  })
})

describe('the older sign-in with a password', () => {
  test('opens a session with the ticket, or shows why there is none', async () => {
    const account = { email: 'eva@example.com', password: 'secret' }
    const { email, password } = account
    await app.send(UserActions.signUp(email, password, 'INT_B2C', 'Eva', false))
    expect(await app.send(UserActions.getLogin(email, 'wrong'))).toEqual({
      kind: 'refused',
      message: 'Login failed.',
    })
    expect(await app.send(UserActions.getLogin(email, password))).toMatchObject({ kind: 'success' })
    expect(await app.send(UserActions.getUserProfile())).toMatchObject({
      answer: { mother: { username: email } },
    })
  })

  test('the password changes only with the right old one, and the store keeps neither', async () => {
    const email = 'ute@example.com'
    const change = (old: string) => app.send(HomeActions.changePassword(email, old, 'new&secret'))
    await app.send(UserActions.signUp(email, 'old secret', 'INT_B2C', 'Ute', false))
    expect(await change('wrong')).toMatchObject({ kind: 'refused' })
    expect(app.store.getState().home.changePasswordFailure).toBe(true)
    expect(await change('old secret')).toMatchObject({ kind: 'success' })
    expect(app.store.getState().home.changePasswordSuccess).toBe(true)
    expect(JSON.stringify(app.store.getState())).not.toContain('secret')
    expect(await app.send(UserActions.getLogin(email, 'new&secret'))).toMatchObject({
      kind: 'success',
    })
  })

  test('a reply without a ticket is a failure', async () => {
    app.server.faults.add({ reply: { status: 200, body: "grepTicket('{}')" } })
    expect(await app.send(UserActions.getLogin('a', 'b'))).toMatchObject({ kind: 'refused' })
    expect(app.requests()).toEqual(['GET cas/v1/login'])
    expect(app.store.getState().user.isLoginError).toBe(true)
  })

  test('the reset of a password tells what the service says', async () => {
    const reset = (email: string) => app.send(UserActions.getForgotPassword(email))
    expect(await reset('nobody@example.com')).toEqual({
      kind: 'refused',
      message: 'Unknown e-mail address.',
    })
    expect(await reset('eva@example.com')).toMatchObject({ kind: 'success' })
  })
})
