/**
 * @jest-environment node
 */
import { randomUUID } from 'node:crypto'

import { now, replaceClock } from '#/platform/clock'

import { newAccount } from './accounts'
import { interfaceUrls } from './config'
import { type Fault } from './faults'
import { type LocalServer, startServer } from './server'
import { type Browser, createBrowser } from './testBrowser'
import { day } from './times'

/**
 * One server and one store serve all the tests here, so what a test uploads is still there for the
 * next. Tests therefore look for ids of their own.
 */
let server: LocalServer
let nora: Browser
let jonas: Browser
let leyla: Browser
let ida: string

// Without a dataFile the records end with the server, and the default port 0 takes a free one.
// Each phone has the cookie of its own session.
beforeAll(async () => {
  server = await startServer({ sampleDays: 4, appFolder: 'dev/server' })
  const phone = (account: string) => createBrowser(server.address, server.signIn(account).cookie)
  ;[nora, jonas, leyla] = [phone('nora'), phone('jonas'), phone('leyla')]
  // The babies come from the samples, so the id is looked up by name.
  ida = server.store.all('babies').find(({ name }) => name === 'Ida')!.id
})
// A fault without `times` stays in force, and would otherwise hit the requests of the next test.
afterEach(() => server.faults.clear())
afterAll(() => server.close())

/**
 * A fresh id for each call unless one is given. The time is 02:00 UTC, so the entry belongs to 1
 * February both there and in its own offset.
 */
const nappy = (id = randomUUID(), trackAt = '2026-02-01T03:00:00+01:00') => {
  return { id, babyId: ida, trackingType: 4, batchType: 1, trackAt }
}

/**
 * Sends all the entries as one batch and returns the parsed reply. The status is not looked at;
 * tests read `code` and `successIds`.
 */
async function upload(phone: Browser, ...trackings: object[]) {
  return JSON.parse((await phone('api/rest/tracking', { body: { trackings } })).text)
}

/**
 * `_meta` is undefined under the bare temper, whose lists have nothing but items.
 */
async function list(phone: Browser, address: string) {
  const { items, _meta } = JSON.parse((await phone(`api/rest/${address}`)).text)
  return { items, _meta, ids: items.map(({ id }: { id: string }) => id) }
}

test('every address of the configuration is answered', async () => {
  // Collects the keys that got no answer, so a failure names them. One method with an answer is
  // enough for an address.
  const answers = Object.entries(interfaceUrls).map(async ([key, template]) => {
    // Placeholders become 'none', which no record needs to match: a refusal by a route also counts
    // as an answer.
    const filled = template.replace(/\{.*?\}/g, 'none')
    const address = `api/${filled}${key === 'notifications' ? '/en_GB' : ''}`
    const replies = ['GET', 'POST'].map((method) => nora(address, { method }))
    // No DELETE for profileDelete, because the tests that follow still need Nora's account.
    const deletion = key === 'profileDelete' ? [] : [nora(address, { method: 'DELETE' })]
    const texts = (await Promise.all([...replies, ...deletion])).map(({ text }) => text)
    return texts.some((text) => !text.includes('nothing at this address')) ? [] : [key]
  })
  expect((await Promise.all(answers)).flat()).toEqual([])
})

describe('entries of a family', () => {
  test('an entry sent twice is one entry, and keeps its author when somebody edits it', async () => {
    const entry = nappy()
    await upload(nora, entry)
    await upload(nora, entry)
    await upload(jonas, { ...entry, batchType: 3 })
    const { items } = await list(nora, 'tracking?startDate=2026-02-01&endDate=2026-02-01')
    // A list of exactly one item proves both that the second upload added nothing and that Jonas's
    // edit left Nora as the author.
    expect(items.filter(({ id }: { id: string }) => id === entry.id)).toEqual([
      expect.objectContaining({ batchType: 3, memberId: 'nora' }),
    ])
  })

  test('a deletion wins over an edit made elsewhere, and everybody hears of it', async () => {
    const entry = nappy()
    await upload(nora, entry)
    const address = `api/rest/tracking/${entry.id}/baby/${ida}`
    const deletion = { code: '00', successIds: [entry.id] }
    expect(JSON.parse((await jonas(address, { method: 'DELETE' })).text)).toEqual(deletion)
    // The helpful temper gives a repeated deletion the same reply as the first, so a phone that
    // missed the reply can ask again.
    expect(JSON.parse((await jonas(address, { method: 'DELETE' })).text)).toEqual(deletion)
    // The late edit is reported as a success although the entry stays deleted.
    expect(await upload(nora, { ...entry, batchType: 2 })).toEqual(deletion)

    expect((await list(nora, 'tracking')).ids).not.toContain(entry.id)
    // The deletions are asked for by the day they were made, not by the trackAt of the entry. That
    // day is taken in UTC.
    const today = new Date(now()).toISOString().slice(0, 10)
    const heard = await list(nora, `tracking/deleted?startDate=${today}&endDate=${today}`)
    expect(heard.ids).toContain(entry.id)
  })

  test('an upload that arrives after its deletion revives nothing', async () => {
    const entry = nappy()
    const address = `api/rest/tracking/${entry.id}/baby/${ida}`
    // There is nothing to delete yet, hence 404, but the id is remembered and the later upload
    // stays without effect.
    expect((await nora(address, { method: 'DELETE' })).status).toBe(404)
    await upload(nora, entry)
    expect((await list(nora, 'tracking')).ids).not.toContain(entry.id)
  })

  test('of a batch, only what belongs to the own families is taken', async () => {
    const emil = server.store.all('babies').find(({ name }) => name === 'Emil')!.id
    const [own, foreign] = [nappy(), { ...nappy(), babyId: emil }]
    // A mixed batch still succeeds, and successIds names just the part that was taken. A batch
    // with nothing to take gets code '10'.
    expect(await upload(nora, own, foreign)).toEqual({ code: '00', successIds: [own.id] })
    expect(await upload(nora, foreign)).toMatchObject({ code: '10', successIds: [] })
    // The same entry is accepted from Leyla, so it was refused to Nora for its family and not for
    // its content.
    expect(await upload(leyla, foreign)).toMatchObject({ code: '00' })
    expect((await list(nora, 'tracking')).ids).not.toContain(foreign.id)
  })

  test('the pages together are the whole list, each entry once', async () => {
    // Twelve more entries make at least two pages of seven. They share one trackAt, so the order
    // among equal times has to be the same in each request.
    await upload(nora, ...Array.from({ length: 12 }, () => nappy()))
    const whole = await list(nora, 'tracking')
    const pages: string[] = []
    for (let page = 1; page <= Math.ceil(whole.ids.length / 7); page++) {
      pages.push(...(await list(nora, `tracking?page=${page}&perPage=7`)).ids)
    }
    expect(pages).toEqual(whole.ids)
    // A repeated entry would make the set smaller than the total count.
    expect(new Set(pages).size).toBe(whole._meta.totalCount)
  })
})

test('an invitation brings somebody into the family once, and only for a day', async () => {
  const caregiver = { id: randomUUID(), name: 'Mia', role: 9 }
  await nora('api/rest/family/caregivers', { body: caregiver })
  const invite = async () => {
    const reply = await nora(`api/rest/family/caregiver/${caregiver.id}/code`, { method: 'POST' })
    return JSON.parse(reply.text).successId
  }
  const mia = createBrowser(server.address)
  const account = { email: 'mia@example.com', password: 'x', firstname: 'Mia', market: 'INT_B2C' }
  await mia('api/signup', { body: account })
  // The sign-in replies with a script call around its data, so the ticket is cut out of the text.
  // Exchanging it signs this browser in.
  const login = new URLSearchParams({ username: account.email, password: 'x', callback: 'c' })
  const ticket = /"ST":"(.*?)"/.exec((await mia(`api/cas/v1/login?${login}`)).text)?.[1]
  await mia(`api/ticket?ticket=${ticket}`)

  const join = async (code: string) =>
    JSON.parse((await mia('api/rest/family/join', { body: { name: 'Mia', code } })).text)
  const late = await invite()
  // The server runs in this process, so replacing the clock moves its time too. Two days are past
  // the one day that a code is valid.
  const restoreClock = replaceClock(() => Date.now() + 2 * day)
  expect(await join(late)).toMatchObject({
    errorMessages: [{ activateCode: expect.stringContaining('expired') }],
  })
  // The clock has to be right again before the next code is made and used.
  restoreClock()

  const code = await invite()
  expect(await join(code)).toEqual({ code: '00' })
  // Mia has recorded nothing herself, so any entry she sees comes from the family she joined.
  expect((await list(mia, 'tracking')).ids.length).toBeGreaterThan(0)
  // The code worked a moment ago and is used up now.
  expect(await join(code)).toMatchObject({ code: '10' })
})

test('a picture comes back as it was sent; what is none is refused', async () => {
  // The multipart body is put together by hand, to control each byte around the file. Its part
  // declares no content type.
  const send = (id: string, file: Buffer) =>
    nora(`api/rest/tracking/picture/${id}`, {
      type: 'multipart/form-data; boundary=edge',
      body: Buffer.concat([
        Buffer.from('--edge\r\nContent-Disposition: form-data; name="file"\r\n\r\n'),
        file,
        Buffer.from('\r\n--edge--\r\n'),
      ]),
    })
  const jpeg = Buffer.from('ffd8ffe000100d0a0d0a2d2dff00', 'hex')
  const id = randomUUID()
  expect((await send(id, jpeg)).status).toBe(200)
  // Jonas fetches what Nora sent, so pictures are shared within the family.
  const shown = await jonas(`api/rest/tracking/picture/${id}`)
  expect(shown.headers['content-type']).toBe('image/jpeg')
  // Compares bytes and not text, since decoding a picture as text would alter it.
  expect(shown.content).toEqual(jpeg)
  // This is the text JavaScript makes of a plain object, as when a form is given an object in
  // place of a file.
  expect((await send(randomUUID(), Buffer.from('[object Object]'))).status).toBe(400)
})

describe('the bare temper', () => {
  // The temper belongs to the whole server and not to one phone, so it has to be set back for the
  // tests after this block.
  beforeAll(() => nora('dev/temper/bare', { method: 'PUT' }))
  afterAll(() => nora('dev/temper/helpful', { method: 'PUT' }))

  test.each(['tracking', 'deletedTrackings', 'motherTracking', 'virtualFreezer'] as const)(
    'the list %s does not say how long it is',
    async (key) => {
      const { text } = await nora(`api/${interfaceUrls[key]}?page=1&perPage=5`)
      expect(Object.keys(JSON.parse(text))).toEqual(['items'])
    },
  )

  // The reverse of the helpful temper, where a repeated deletion succeeds and a deleted entry
  // stays deleted.
  test('a second deletion finds nothing, and an upload revives the entry', async () => {
    const entry = nappy()
    const remove = () => nora(`api/rest/tracking/${entry.id}/baby/${ida}`, { method: 'DELETE' })
    await upload(nora, entry)
    expect(JSON.parse((await remove()).text)).toEqual({ successIds: [entry.id] })
    expect((await remove()).status).toBe(404)
    await upload(jonas, entry)
    expect((await list(nora, 'tracking')).ids).toContain(entry.id)
    // The revived entry is in both lists at once: that of the entries and that of the deletions.
    expect((await list(nora, 'tracking/deleted')).ids).toContain(entry.id)
  })

  test('now and then a part of a batch is taken, and the reply names just that', async () => {
    const counts = []
    for (let round = 0; round < 3; round++) {
      const ids = [randomUUID(), randomUUID()]
      const { successIds } = await upload(nora, ...ids.map((id) => nappy(id)))
      // The reply is checked against the store itself, so it may neither claim an entry that was
      // dropped nor omit one that was saved.
      expect(successIds).toEqual(ids.filter((id) => server.store.has('trackings', id)))
      counts.push(successIds.length)
    }
    // Five of the six entries are taken. Sorting leaves open which of the three rounds is the
    // incomplete one.
    expect(counts.sort()).toEqual([1, 2, 2])
  })

  test('nothing is said in several ways', async () => {
    const ask = async (path: string, phone = nora) => {
      const { status, text } = await phone(`api/rest/${path}`)
      return [status, text].join(' ')
    }
    const emptyDay = 'tracking?startDate=2020-01-01&endDate=2020-01-01'
    // The two requests get different forms of an empty list. Sorting makes the test independent of
    // which comes first.
    const pages = [await ask(emptyDay), await ask(emptyDay)]
    expect(pages.sort()).toEqual(['200 {"items":[]}', '200 {"items":null}'])
    expect(await ask('virtualFreezer?page=99&perPage=100')).toMatch(/^404/)

    // A new account has no babies yet, which the sample accounts can not show.
    const newMother = newAccount(server.store)
    const phone = createBrowser(server.address, server.signIn(newMother.id).cookie)
    const babies = []
    // One request after the other, as each gets the next of the four forms.
    for (let way = 0; way < 4; way++) babies.push(await ask('babies', phone))
    expect(babies.sort()).toEqual([
      '200 {"babies":null}',
      '200 {"code":"00"}',
      '204 ',
      expect.stringMatching(/^404 {"code":"10"/),
    ])
  })

  test('the baby switch is answered with a mere word', async () => {
    const address = `api/${interfaceUrls.currentBaby.replace(/\{.*?\}/, ida)}`
    const reply = async () => (await nora(address, { method: 'POST' })).text
    // Two calls get the two words, in either order.
    expect([await reply(), await reply()].sort()).toEqual(['OK', 'true'])
  })
})

test('a page from elsewhere can not control the server', async () => {
  const signIn = async (origin: string) =>
    (await createBrowser(server.address)('dev/sessions/nora', { method: 'POST', origin })).status
  expect(await signIn('https://example.com')).toBe(403)
  // The same machine but another port is another origin, and is refused as well.
  expect(await signIn('http://localhost:1')).toBe(403)
  // The address ends with a slash, which an origin does not have, so it is reduced first.
  expect(await signIn(new URL(server.address).origin)).toBe(200)
})

describe('faults on demand', () => {
  // Status 0 stands for a connection cut without a reply. 'refuse', 'vanish' and a given status
  // act before the endpoint runs, so nothing is saved. 'lose' acts after it: the entry is stored,
  // but the phone never hears so. A mere delay, or a fault that matches something else, changes
  // neither result.
  const cases: [fault: Fault, status: number, isSaved: boolean][] = [
    [{ reply: 'refuse' }, 400, false],
    [{ reply: 'vanish' }, 0, false],
    [{ reply: 'lose' }, 0, true],
    [{ reply: { status: 504 } }, 504, false],
    [{ delay: 30 }, 200, true],
    [{ matching: 'something else', reply: 'vanish' }, 200, true],
  ]
  test.each(cases)('%j: status %i, saved: %s', async (fault, status, isSaved) => {
    const entry = nappy()
    server.faults.add({ ...fault, times: 1 })
    expect((await nora('api/rest/tracking', { body: { trackings: [entry] } })).status).toBe(status)
    expect(server.store.has('trackings', entry.id)).toBe(isSaved)
  })

  test('one entry can be refused wherever it appears, while the app itself is still served', async () => {
    const [bad, good] = [nappy(), nappy()]
    // A fault is matched against method, address and body together, so an id is found inside an
    // upload too. It hits the whole request: the good entry fails along with the bad one and
    // passes alone.
    server.faults.add({ matching: bad.id, reply: 'refuse' })
    expect(await upload(nora, good, bad)).toMatchObject({ code: '10' })
    expect(await upload(nora, bad)).toMatchObject({ code: '10' })
    expect(await upload(nora, good)).toMatchObject({ code: '00' })

    // Without `matching` this hits any endpoint, but files of the app are served before faults are
    // looked at. main.ts is there because appFolder is 'dev/server'.
    server.faults.add({ reply: 'vanish' })
    expect((await nora('api/config/v4')).status).toBe(0)
    expect((await nora('main.ts')).status).toBe(200)
  })

  test('an expired session can be renewed, a withdrawn one can not', async () => {
    // A session of its own, because the refresh token is needed here and the shared phones do not
    // keep theirs.
    const { cookie, refreshToken } = server.signIn('nora')
    const phone = createBrowser(server.address, cookie)
    const babies = async () => JSON.parse((await phone('api/rest/babies')).text)
    const renewal = `api/oauth?refresh_token=${refreshToken}`

    // Requests below "dev/" take no faults, so this one does not use up the single fault it adds.
    // The next request for the babies does.
    await phone('dev/faults', { body: { reply: 'expire', times: 1 } })
    expect(await babies()).toMatchObject({ message: 'Session timeout!' })
    // The renewal gives the phone a new session, with which the same request succeeds.
    expect((await phone(renewal)).status).toBe(200)
    expect(await babies()).toHaveProperty('babies')

    await phone('dev/tokens', { method: 'DELETE' })
    // The very token that worked before is now refused.
    expect((await phone(renewal)).status).toBe(401)
  })
})
