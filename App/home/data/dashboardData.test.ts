import { setTimeout as wait } from 'node:timers/promises'

import { waitFor } from '@testing-library/react-native'

import { replaceClock } from '#/platform/clock'
import { serveDownload } from '#/platform/files/index.test-twin'
import { http } from '#/platform/http'
import { beginEntry, endEntries } from '#/services/babies/betweenEntries'
import { selectBaby } from '#/services/babies/keepBabies'
import { switchToBaby } from '#/services/babies/switchToBaby'
import { startTestApp, type TestApp } from '#/services/testApp'
import { Constants } from '#/shell/constants'
import { doubleTap } from '#/shell/doubleTap'
import { onFailureAlert } from '#/shell/failures'
import { NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { UserActions } from '#/state/user'
import { getBabiesList } from '#/storage/babies'
import { getDownloaded } from '#/storage/downloads'
import { getEntriesOfType, getLatestEntries } from '#/storage/entries'
import { getMemberList } from '#/storage/family'
import { deleteAllData } from '#/storage/profile'

import { type Fault } from '../../../dev/server/faults'

import { createDashboardData } from './dashboardData'
import { createProgress } from './progress'

let app: TestApp
let stop: () => void
let isBusy = false
let hasFailed = false
let shown: (number | undefined)[]

const nappy = 4
const idOf = (name: string) => app.server.store.all('babies').find((baby) => baby.name === name)!.id
const selected = () => app.store.getState().home.selected_baby.name
const latest = async (name: string) => (await getLatestEntries(idOf(name), 3)).map(({ id }) => id)

/** Until every request has ended, and none follows from its answer. */
async function rest() {
  const { results } = jest.mocked(http.send).mock
  let ended: number
  do {
    ended = results.length
    await Promise.all(results.map(({ value }) => value))
    await wait(50)
  } while (isBusy || results.length > ended)
}

let data: ReturnType<typeof createDashboardData>

/** The dashboard of a phone on which the account has just signed in. */
async function open(account = 'nora') {
  await app.signIn(account)
  shown = []
  const progress = createProgress((percentage) => shown.push(percentage))
  data = createDashboardData(app.store, progress, {
    onBusy: (is) => (isBusy = is),
    onFailed: (has) => (hasFailed = has),
  })
  stop = data.start()
  await app.send(UserActions.getUserProfile())
  data.comeForward()
  await rest()
}

beforeAll(async () => {
  app = await startTestApp()
  app.setOnline(true)
})
beforeEach(async () => {
  GetterSetter.setDashboardLoaded(false)
  GetterSetter.setCompletedApis(0)
  app.store.dispatch(UserActions.logoutUser())
  app.store.dispatch(HomeActions.logOut())
  app.store.dispatch(HomeActions.setSelectedBaby({}))
  await deleteAllData()
})
afterEach(async () => {
  app.server.faults.clear()
  await rest()
  stop()
})
afterAll(() => app.stop())

test('a first load brings the babies with their photos, the entries and the articles', async () => {
  serveDownload(`${Constants.BASE_URL}rest/baby/picture/${idOf('Ida')}`, 'a photo')
  serveDownload(`${Constants.BASE_URL}rest/baby/picture/${idOf('Theo')}`, 'none', 204)
  await open()
  expect(selected()).toBe('Ida')
  const babies = await getBabiesList()
  expect(babies.map(({ name, imagePath }) => [name, Boolean(imagePath)])).toEqual([
    ['Ida', true],
    ['Theo', false],
  ])
  expect(await latest('Ida')).toHaveLength(3)
  expect(app.store.getState().home.getArticlesSuccess).toMatchObject({
    items: expect.arrayContaining([expect.objectContaining({ title: 'The first feeds' })]),
  })
  const members = await getMemberList({ memberId: 'nora' })
  expect(members.map(({ name }) => name)).toEqual(expect.arrayContaining(['Jonas', 'Leyla']))
  expect(shown.slice(0, 5)).toEqual([0, 5, 10, 15, 20])
})

describe('after a first load', () => {
  let time = Date.now()
  let restoreClock: () => void
  const inFront = jest.spyOn(NavigationService, 'routeInFront')
  beforeEach(() => {
    restoreClock = replaceClock(() => time)
  })
  afterEach(() => restoreClock())
  afterAll(() => inFront.mockRestore())

  /** What the server is asked for until the phone is at rest. */
  async function requestsOf(cause: () => unknown): Promise<string[]> {
    const before = app.requests().length
    cause()
    await rest()
    return app.requests().slice(before)
  }

  const lists = [
    ...['profile', 'family', 'family/caregivers', 'babies'],
    ...['tracking/deleted', 'tracking', 'mother/tracking', 'virtualFreezer'],
  ].map((path) => `GET rest/${path}`)

  const userReturns = () => void data.comeBack()
  const networkReturns = () => [false, true].forEach(app.setOnline)

  test.each([
    ['the user returns to the dashboard', userReturns, 'MyBabyScreen'],
    ['she returns to the list of babies', userReturns, 'BabiesScreen'],
    ['she returns to the stored milk', userReturns, 'FreezerTrackingScreen'],
    ['the network returns', networkReturns, 'MoreScreen'],
  ] as const)('when %s, each list is read once, and none within a minute', async (...row) => {
    const [, comeBack, screen] = row
    await open()
    inFront.mockReturnValue(screen)
    time += 59_000
    expect(await requestsOf(comeBack)).toEqual([])

    time += 2_000
    const asked = await requestsOf(comeBack)
    expect(asked).toEqual(expect.arrayContaining(lists))
    expect(asked).toHaveLength(new Set(asked).size)
  })

  test('a list that failed is read at the next return, however soon', async () => {
    await open()
    time += 61_000
    app.server.faults.add({ matching: 'GET /api/rest/babies', reply: 'vanish', times: 1 })
    await requestsOf(userReturns)
    expect(await requestsOf(userReturns)).toEqual(expect.arrayContaining(lists))
  })

  test('answers that were under way when the user left are asked for again', async () => {
    await open()
    time += 61_000
    app.server.faults.add({ matching: 'GET /api/rest/profile', delay: 300, times: 1 })
    const asked = await requestsOf(() => {
      data.comeBack()
      time += 8 * 3600_000
      data.comeBack()
    })
    expect(asked.filter((request) => request === 'GET rest/profile')).toHaveLength(2)
  })

  test('no screen notices a later load, and nobody is told of a slow server', async () => {
    await open()
    time += 61_000
    const { babies } = app.store.getState().home
    const seen = new Set<unknown>()
    const stop = app.store.subscribe(() => seen.add(app.store.getState().home.babies))
    jest.mocked(http.send).mockResolvedValueOnce({ ok: false, problem: 'TIMEOUT_ERROR' })
    await requestsOf(userReturns)
    await requestsOf(userReturns)
    stop()
    expect([...seen]).toEqual([babies, babies])
    expect(app.store.getState().app.isApiNotRespond).toBe(false)
  })
})

test.each([
  ['the family', 'rest/family', 'Ida', 3, true],
  ['the babies', 'rest/babies', undefined, 3, false],
  ['the stage', 'rest/time-slices', 'Ida', 3, false],
  ['the entries', 'rest/tracking', 'Ida', 0, true],
  ['everything', 'rest/', undefined, 0, false],
])('without %s, the rest arrives and nothing is waited for', async (...row) => {
  const [, matching, baby, entries, hasArticles] = row
  app.store.dispatch(HomeActions.getArticlesFailure())
  app.server.faults.add({ matching: `GET /api/${matching}`, reply: 'vanish' })
  await open()
  expect(selected()).toBe(baby)
  expect(await getEntriesOfType(idOf('Ida'), nappy, 3)).toHaveLength(entries)
  expect(Boolean(app.store.getState().home.getArticlesSuccess)).toBe(hasArticles)
  expect(isBusy).toBe(false)
  // With the articles, the rest of the way is filled by itself.
  if (!hasArticles) expect(shown.at(-1)).toBeUndefined()
})

test.each([
  ['the babies', 'rest/babies'],
  ['the profile', 'rest/profile'],
])(
  'a first load without %s says that it failed, and is repeated by itself',
  async (_what, path) => {
    app.server.faults.add({ matching: `GET /api/${path}`, reply: { status: 500 } })
    await open()
    expect([hasFailed, selected()]).toEqual([true, undefined])
    app.server.faults.clear()
    await app.until(({ home }) => home.selected_baby.name === 'Ida')
    await rest()
    expect(hasFailed).toBe(false)
  },
)

// Unsent photos whose entries a complete download hasn't brought are dropped.
test.each([
  ['the family', 'rest/family'],
  ['the entries', 'rest/tracking'],
])('a download without %s is not complete, and is repeated by itself', async (_what, path) => {
  const isComplete = async () => (await getDownloaded()).wholeAt > 0
  app.server.faults.add({ matching: `GET /api/${path}`, reply: { status: 503 } })
  await open()
  expect(await isComplete()).toBe(false)
  app.server.faults.clear()
  await waitFor(async () => expect(await isComplete()).toBe(true), { timeout: 40_000 })
})

test('a baby that is listed without its owner gets the one that the family names', async () => {
  const babyId = idOf('Ida')
  for (const [path, baby] of [
    ['rest/family', { id: babyId, memberId: 'nora' }],
    ['rest/babies', { babyId, birthday: '2026-01-01' }],
  ] as const) {
    const reply = { status: 200, body: { babies: [baby] } }
    app.server.faults.add({ matching: `GET /api/${path}`, reply })
  }
  await open()
  expect(await getBabiesList()).toMatchObject([{ babyId, memberId: 'nora' }])
})

test.each<[what: string, reply: Fault['reply']]>([
  ['does not hear of', 'vanish'],
  ['stumbles over', { status: 500 }],
])('a switch that the server %s outlives the next list of babies', async (_what, reply) => {
  await open()
  const [theo] = (await getBabiesList()).filter(({ name }) => name === 'Theo')
  app.server.faults.add({ matching: 'POST /api/rest/profile/baby', reply })
  app.store.dispatch(HomeActions.setSelectedBaby(theo!))
  app.store.dispatch(HomeActions.switchBabyAction(true))
  await app.send(UserActions.switchBaby(theo!.babyId))
  expect(app.store.getState().home.isBabySwitching).toBe(false)
  await app.send(HomeActions.getMyBabies())
  await rest()
  expect(selected()).toBe('Theo')
  await app.send(UserActions.getUserProfile())
  await app.send(HomeActions.getMyBabies())
  await rest()
  expect(selected()).toBe('Theo')
})

test('a switch that the server refuses is told, and the former baby is back at once', async () => {
  await open()
  const [theo] = (await getBabiesList()).filter(({ name }) => name === 'Theo')
  app.server.faults.add({ matching: 'POST /api/rest/profile/baby', reply: 'refuse' })
  const tell = jest.fn()
  const stopHearing = onFailureAlert(tell)
  await switchToBaby(app.store, theo!)
  stopHearing()
  expect(selected()).toBe('Ida')
  expect(tell.mock.calls).toEqual([[{ message: 'Refused on demand.' }]])
})

test('a list of babies that arrives before the answer to a switch does not undo it', async () => {
  await open()
  const [theo] = (await getBabiesList()).filter(({ name }) => name === 'Theo')
  app.server.faults.add({ matching: 'POST /api/rest/profile/baby', delay: 500 })
  void switchToBaby(app.store, theo!)
  await selectBaby(app.store)
  expect(selected()).toBe('Theo')
  await app.send(HomeActions.getMyBabies())
  await rest()
  expect(selected()).toBe('Theo')
  // All tests share the server.
  await app.send(UserActions.switchBaby(idOf('Ida')))
})

test('the selected baby stays while the list is asked for, and goes when the server has none', async () => {
  await open()
  app.server.faults.add({ matching: 'GET /api/rest/babies', reply: 'vanish', times: 1 })
  await app.send(HomeActions.getMyBabies())
  expect(app.store.getState().home.babies).toEqual([])
  expect(selected()).toBe('Ida')
  const body = { babies: [] }
  app.server.faults.add({ matching: 'GET /api/rest/babies', reply: { status: 200, body } })
  await app.send(HomeActions.getMyBabies())
  await rest()
  expect(selected()).toBeUndefined()
  expect(await getBabiesList()).toEqual([])
})

test('an entry that another screen deleted on the server leaves the phone', async () => {
  await open()
  const [newest = '', ...others] = await latest('Ida')
  await app.send(HomeActions.deleteTrackingApi(newest, idOf('Ida')))
  await rest()
  expect((await latest('Ida')).slice(0, 2)).toEqual(others)
})

describe('when another phone of the account chooses the other baby', () => {
  const goTo = (screen: string) =>
    jest.spyOn(NavigationService, 'routeInFront').mockReturnValue(screen)
  const accountsBaby = () => {
    const { mother } = app.server.store.get('accounts', 'nora')!
    return app.server.store.get('babies', mother.currentBabyClientId ?? '')?.name
  }
  const isCovered = () => doubleTap.covered() === 'window'
  const switches = () => app.requests().filter((request) => request.startsWith('POST rest/profile'))

  /** As on that other phone. */
  function chooseThere(name: string) {
    const nora = app.server.store.get('accounts', 'nora')!
    const mother = { ...nora.mother, currentBabyClientId: idOf(name) }
    app.server.store.put('accounts', { ...nora, mother })
  }

  async function chooseHere(name: string) {
    const baby = (await getBabiesList()).find((each) => each.name === name)
    await switchToBaby(app.store, baby!)
  }

  async function hearOfIt() {
    await app.send(UserActions.getUserProfile())
    await app.send(HomeActions.getMyBabies())
    await rest()
  }

  beforeEach(async () => {
    goTo('MyBabyScreen')
    chooseThere('Ida')
    await open()
    // No form has followed from the opening of the app.
    await wait(1500)
  })
  afterAll(() => {
    goTo('').mockRestore()
    chooseThere('Ida')
  })

  test('the dashboard follows, and takes no press at first', async () => {
    chooseThere('Theo')
    const coveredAt: unknown[] = []
    const stop = doubleTap.subscribe(() => coveredAt.push(isCovered()))
    await hearOfIt()
    stop()
    expect(selected()).toBe('Theo')
    expect(coveredAt[0]).toBe(true)
  })

  test('any other screen keeps its baby and tells the server nothing, until the dashboard is back', async () => {
    goTo('StatsScreen')
    chooseThere('Theo')
    await hearOfIt()
    expect([selected(), accountsBaby(), switches()]).toEqual(['Ida', 'Theo', []])

    goTo('MyBabyScreen')
    const before = app.requests().length
    data.comeForward()
    await rest()
    expect(selected()).toBe('Theo')
    // Whom the account shows now, and that baby's articles.
    const asked = app.requests().slice(before, before + 2)
    expect(asked).toEqual(['GET rest/profile', 'GET rest/time-slices'])
  })

  test('what was chosen there and taken back while the phone had to wait changes nothing', async () => {
    goTo('StatsScreen')
    chooseThere('Theo')
    await hearOfIt()
    chooseThere('Ida')
    const seen = new Set<unknown>()
    const stop = app.store.subscribe(() => seen.add(selected()))
    goTo('MyBabyScreen')
    data.comeForward()
    await rest()
    stop()
    expect([...seen]).toEqual(['Ida'])
  })

  test('an entry that she begins while the phone asks keeps its baby', async () => {
    goTo('StatsScreen')
    chooseThere('Theo')
    await hearOfIt()
    goTo('MyBabyScreen')
    data.comeForward()
    const closeForm = beginEntry()
    await rest()
    closeForm()
    endEntries()
    expect(selected()).toBe('Ida')
  })

  test.each([
    ['she comes from another tab', endEntries],
    ['she opens the app again', () => (data.comeBack(), wait(1500))],
  ])('two entries are for the same baby; the change comes when %s', async (_when, comeAnew) => {
    const closeForm = beginEntry()
    chooseThere('Theo')
    await hearOfIt()
    closeForm()
    data.comeForward()
    await hearOfIt()
    expect([selected(), accountsBaby()]).toEqual(['Ida', 'Theo'])

    await comeAnew()
    data.comeForward()
    await rest()
    expect(selected()).toBe('Theo')
  })

  test.each([
    ['at a form that was open', 0],
    ['by a widget that leads to a form', 700],
  ])('opened %s, the app keeps its baby until the next time', async (_how, delay) => {
    const open = delay ? undefined : beginEntry()
    chooseThere('Theo')
    data.comeBack()
    await hearOfIt()
    await wait(delay)
    expect(selected()).toBe('Ida')
    const closeForm = open ?? beginEntry()
    await wait(1500 - delay)
    closeForm()
    data.comeForward()
    await hearOfIt()
    expect(selected()).toBe('Ida')
    endEntries()
  })

  test('her own choice counts, also of the baby that this phone shows already', async () => {
    const closeForm = beginEntry()
    chooseThere('Theo')
    await hearOfIt()
    await chooseHere('Ida')
    expect([selected(), accountsBaby()]).toEqual(['Ida', 'Ida'])
    closeForm()
    endEntries()
    await hearOfIt()
    expect([selected(), accountsBaby()]).toEqual(['Ida', 'Ida'])
  })

  test('a profile that was asked for before her choice, and arrives after it, undoes nothing', async () => {
    const body = app.server.store.get('accounts', 'nora')!
    const old = { ...body, mother: { ...body.mother, username: 'nora@example.com' } }
    const reply = { status: 200, body: old }
    app.server.faults.add({ matching: 'GET /api/rest/profile', delay: 500, times: 1, reply })
    const asked = app.send(UserActions.getUserProfile())
    await chooseHere('Theo')
    await asked
    await app.send(HomeActions.getMyBabies())
    await rest()
    expect([selected(), accountsBaby()]).toEqual(['Theo', 'Theo'])
  })

  test('an account whose baby is gone gets the one that shows', async () => {
    goTo('StatsScreen')
    chooseThere('Theo')
    const theo = app.server.store.get('babies', idOf('Theo'))!
    app.server.store.put('babies', { ...theo, deletedAt: 1 })
    await hearOfIt()
    app.server.store.put('babies', theo)
    expect([selected(), accountsBaby()]).toEqual(['Ida', 'Ida'])
  })

  test.each([
    ["the account's baby", 'Theo', 'Ida'],
    ['the baby that shows', 'Ida', 'Mia'],
  ])(
    '%s is deleted there and Mia chosen: a list of babies takes nothing back',
    async (_, name, shown) => {
      goTo('StatsScreen')
      chooseThere('Theo')
      await hearOfIt()
      const baby = app.server.store.get('babies', idOf(name))!
      app.server.store.put('babies', { ...baby, deletedAt: 1 })
      app.server.store.put('babies', { ...baby, id: 'mia', babyId: 'mia', name: 'Mia' })
      chooseThere('Mia')
      await app.send(HomeActions.getMyBabies())
      await rest()
      const found = [selected(), accountsBaby()]
      app.server.store.put('babies', baby)
      app.server.store.remove('babies', 'mia')
      expect(found).toEqual([shown, 'Mia'])
    },
  )

  test('a list of babies that is older than the choice there takes nothing back', async () => {
    goTo('StatsScreen')
    chooseThere('Theo')
    await hearOfIt()
    const [ida, theo] = ['Ida', 'Theo'].map((name) => app.server.store.get('babies', idOf(name))!)
    const reply = { status: 200, body: { babies: [ida!] } }
    app.server.faults.add({ matching: 'GET /api/rest/babies', times: 1, reply })
    app.server.store.put('babies', { ...theo!, id: 'mia', babyId: 'mia', name: 'Mia' })
    chooseThere('Mia')
    await app.send(HomeActions.getMyBabies())
    await rest()
    const found = [selected(), accountsBaby()]
    app.server.store.remove('babies', 'mia')
    expect(found).toEqual(['Ida', 'Mia'])
  })

  test('while the server does not say whom the account has, a baby that is gone gives way, and the server is told nothing', async () => {
    const ida = app.server.store.get('babies', idOf('Ida'))!
    app.server.store.put('babies', { ...ida, deletedAt: 1 })
    app.server.faults.add({ matching: 'GET /api/rest/profile', reply: 'vanish', times: 1 })
    await app.send(HomeActions.getMyBabies())
    await rest()
    const unanswered = [selected(), switches()]
    await hearOfIt()
    const answered = [selected(), accountsBaby()]
    app.server.store.put('babies', ida)
    expect([unanswered, answered]).toEqual([
      ['Theo', []],
      ['Theo', 'Theo'],
    ])
  })

  test('a baby that is gone gives way on any screen, to the one that the account has now', async () => {
    goTo('NappyTrackingScreen')
    chooseThere('Theo')
    const ida = app.server.store.get('babies', idOf('Ida'))!
    app.server.store.put('babies', { ...ida, deletedAt: 1 })
    await hearOfIt()
    app.server.store.put('babies', ida)
    expect([selected(), switches()]).toEqual(['Theo', []])
  })
})

test('an account without a baby gets the one that shows, also if the server refuses at first', async () => {
  const nora = () => app.server.store.get('accounts', 'nora')!
  const mother = { ...nora().mother, currentBabyClientId: undefined }
  app.server.store.put('accounts', { ...nora(), mother })
  app.server.faults.add({ matching: 'POST /api/rest/profile/baby', times: 1, reply: 'refuse' })
  await open()
  expect(nora().mother.currentBabyClientId).toBeUndefined()
  await app.send(HomeActions.getMyBabies())
  await rest()
  expect(selected()).toBe('Ida')
  expect(nora().mother.currentBabyClientId).toBe(idOf('Ida'))
})

test('a baby that was deleted elsewhere gives way to the next one, also on the server', async () => {
  await open()
  const ida = app.server.store.get('babies', idOf('Ida'))!
  app.server.store.put('babies', { ...ida, deletedAt: 1 })
  await app.send(HomeActions.getMyBabies())
  await rest()
  expect(selected()).toBe('Theo')
  const { mother } = app.server.store.get('accounts', 'nora')!
  expect(mother.currentBabyClientId).toBe(idOf('Theo'))
})
