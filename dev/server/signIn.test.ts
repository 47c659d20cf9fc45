/**
 * The command as `npm start` runs it, in a process of its own, and everything that the app and a
 * person do from the start screen to an open session.
 *
 * @jest-environment node
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { createHash, randomBytes, randomUUID } from 'node:crypto'
import { once } from 'node:events'
import { appendFileSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createInterface } from 'node:readline'

import { createBrowser } from './testBrowser'

/**
 * A fresh folder for each run, so the first start finds no records file. Both starts get the same
 * path, which is how the second one reads what the first one wrote.
 */
const folder = mkdtempSync(join(tmpdir(), 'server-'))
const dataFile = join(folder, 'records.jsonl')
let running: ChildProcess | undefined

async function start(): Promise<string> {
  // Port 0 lets the system pick a free port, so the address is known only from what the server
  // prints.
  const command = ['--import', 'tsx', 'dev/server/main.ts', '--port', '0', '--data', dataFile]
  running = spawn(process.execPath, command, { stdio: ['ignore', 'pipe', 'inherit'] })
  // Reads the output line by line up to the first one with an address. Errors go straight to the
  // test's own error output.
  for await (const line of createInterface({ input: running.stdout! })) {
    const address = /http:\S+/.exec(line)?.[0]
    if (address) return address
  }
  // Reached when the output ends before any address was printed, for example because the process
  // exited early.
  throw new Error('The server did not start.')
}

async function kill() {
  if (!running) return
  // SIGKILL can't be caught, so the server gets no chance to finish or close anything. What the
  // next start finds was written before.
  running.kill('SIGKILL')
  // Nobody reads the output after start has returned, and "close" comes only once the streams of
  // the process are closed. Without this the wait below could hang.
  running.stdout?.destroy()
  await once(running, 'close')
  running = undefined
}

afterAll(async () => {
  await kill()
  rmSync(folder, { recursive: true })
})

/**
 * Takes the whole way of the app: configuration, authorization, choice of an account, code,
 * tokens, session. The returned browse keeps the session cookie, so later calls with it are signed
 * in.
 */
async function signIn(server: string, person: string) {
  const browse = createBrowser(server)
  // The test browser doesn't follow redirections, so each step reads the next address from the
  // Location header.
  const redirected = async (...visit: Parameters<typeof browse>) =>
    (await browse(...visit)).headers.location ?? ''

  const config = JSON.parse((await browse('api/config/v4')).text)
  const client_id = config.aadb2cClientId
  const redirect_uri = `${server}signed-in`
  // The provider first sees only the SHA-256 digest of this value. The value itself follows with
  // the code, which proves that both requests come from the same client.
  const code_verifier = randomBytes(32).toString('base64url')
  const request = new URLSearchParams({
    client_id,
    redirect_uri,
    response_type: 'code',
    prompt: 'login',
    scope: `openid ${client_id} offline_access`,
    code_challenge: createHash('sha256').update(code_verifier).digest('base64url'),
    code_challenge_method: 'S256',
  })
  // Joined with "&", because the configured endpoint must already contain a query.
  const page = await redirected(`${config.aadb2cAuthorizationEndpoint}&${request}`)
  // After the split each part holds one button, whose value stands before the name in bold. The
  // part with the person's name therefore gives the right account.
  const buttons = (await browse(page)).text.split('<button')
  const button = buttons.find((html) => html.includes(`<b>${person}</b>`)) ?? ''
  const account = /value="([^"]*)"/.exec(button)?.[1] ?? ''
  const chosen = await redirected(page, { body: new URLSearchParams({ account }) })
  const code = new URL(await redirected(chosen)).searchParams.get('code') ?? ''

  const grant = { client_id, redirect_uri, code, code_verifier, grant_type: 'authorization_code' }
  const exchanged = await browse(config.aadb2cTokenEndpoint, { body: new URLSearchParams(grant) })
  const { id_token, refresh_token } = JSON.parse(exchanged.text)
  // With an id token present the server ignores the refresh token sent here and issues one of its
  // own, which comes back in the session.
  const session = await browse(`api/oauth?${new URLSearchParams({ id_token, refresh_token })}`)
  return { browse, session: JSON.parse(session.text), id_token }
}

test('a mother signs in and writes an entry; her caregiver sees it, also after a kill', async () => {
  const server = await start()
  const nora = await signIn(server, 'Nora')
  expect(nora.session).toMatchObject({ idp: 'local', incompleteProfile: false })

  const { babies } = JSON.parse((await nora.browse('api/rest/babies')).text)
  const entry = {
    id: randomUUID(),
    babyId: babies[0].babyId,
    trackingType: 4,
    batchType: 1,
    trackAt: '2026-03-01T03:00:00+01:00',
  }
  const saved = await nora.browse('api/rest/tracking', { body: { trackings: [entry] } })
  expect(JSON.parse(saved.text)).toEqual({ code: '00', successIds: [entry.id] })

  await kill()
  // Imitates a write that the kill cut short: no line break at the end. On opening, the store
  // keeps everything up to the last line break and cuts off the rest, so this fragment must not
  // disturb the restart.
  appendFileSync(dataFile, '["trackings","cut sho')
  const restarted = await start()
  const jonas = await signIn(restarted, 'Jonas')
  const asked = 'api/rest/tracking?startDate=2026-03-01&endDate=2026-03-01'
  const { items } = JSON.parse((await jonas.browse(asked)).text)
  expect(items).toContainEqual(expect.objectContaining({ ...entry, memberId: 'nora' }))

  // A new browser has no cookie, so the renewal rests on the refresh token alone, whose digest
  // survived in the file.
  const renewal = `api/oauth?refresh_token=${nora.session.refresh_token}`
  expect((await createBrowser(restarted)(renewal)).status).toBe(200)
  // The provider has other keys now; an id token that it didn't sign opens nothing.
  expect((await createBrowser(restarted)(`api/oauth?id_token=${nora.id_token}`)).status).toBe(401)

  const someone = await signIn(restarted, 'Someone new')
  expect(someone.session).toMatchObject({ incompleteProfile: true })
})
