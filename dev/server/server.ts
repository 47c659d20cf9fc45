/**
 * A small stand-in for the maker's server: the built app, its configuration, the endpoints and a
 * sign-in page under one address of this machine. Each endpoint is a line in one of the tables.
 */
import { once } from 'node:events'
import { existsSync, renameSync, rmSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { buffer } from 'node:stream/consumers'
import { setTimeout as wait } from 'node:timers/promises'

import { socketPath } from '#/platform/bluetooth/socketMessages'

import { startPumps } from '../pumps'
import { outsideRoutes } from '../outside/panel'
import { accountRoutes, signUpRoutes } from './accounts'
import { addressRoutes } from './addressCheck'
import { serveAppFile } from './appFiles'
import { babyRoutes } from './babies'
import { type Bundler, isBundle } from './bundler'
import { configRoutes } from './config'
import { contentRoutes, openContentRoutes } from './content'
import { controlRoutes } from './control'
import { familyRoutes } from './family'
import { Faults } from './faults'
import { createIdentity } from './identity'
import { milkRoutes } from './milk'
import { passwordPageRoutes } from './passwordPages'
import { pictureRoutes } from './pictures'
import { Content, createRouter, Refusal } from './router'
import { addSamples } from './samples'
import { screensRoutes } from './screens'
import {
  endSession,
  expireSessions,
  newRefreshToken,
  openSession,
  sessionRoutes,
  signedInAccount,
  withdrawTokens,
} from './sessions'
import { Store } from './store'
import { Temper, type TemperName } from './temper'
import { shopRoutes } from './shop'
import { ticketRoutes } from './ticketLogin'
import { trackingRoutes } from './trackings'

export interface ServerOptions {
  /** 0, the default, takes any free port. */
  port?: number
  /** A name of this machine in its network. The server then answers every device there. */
  host?: string
  /** Without a file the records end with the server. */
  dataFile?: string
  appFolder?: string
  /** Serves the app in place of `appFolder`. */
  bundler?: Bundler
  /** How many days of entries the sample families start with. */
  sampleDays?: number
  temper?: TemperName
}

const answerApi = createRouter(
  [
    configRoutes,
    sessionRoutes,
    signUpRoutes,
    addressRoutes,
    passwordPageRoutes,
    shopRoutes,
    ticketRoutes,
    openContentRoutes,
  ],
  [
    accountRoutes,
    babyRoutes,
    familyRoutes,
    trackingRoutes,
    milkRoutes,
    pictureRoutes,
    contentRoutes,
  ],
)

/**
 * A page from elsewhere could give this machine a name of its own and then read what is here.
 * 10.0.2.2 is this machine as an Android emulator sees it.
 */
const ownNames = /^(localhost|127\.0\.0\.1|10\.0\.2\.2)(:\d+)?$/

/** Any open web page can send requests to this machine. Browsers say whose page it is. */
function isFromForeignPage({ headers }: IncomingMessage): boolean {
  return headers.origin !== undefined && headers.origin !== `http://${headers.host}`
}

function parseJson(content: Buffer): unknown {
  try {
    return JSON.parse(content.toString())
  } catch {
    return undefined
  }
}

function send(response: ServerResponse, reply: object, status = response.statusCode) {
  const isContent = reply instanceof Content
  response.writeHead(status, {
    'Content-Type': isContent ? reply.type : 'application/json',
    'Cache-Control': 'no-store',
  })
  response.end(isContent ? reply.data : JSON.stringify(reply))
}

/** A first start that is cut off leaves no half of the samples behind. */
function openStore(dataFile: string | undefined, sampleDays: number): Store {
  if (dataFile && existsSync(dataFile)) return new Store(dataFile)
  const draft = dataFile && `${dataFile}.draft`
  if (draft) rmSync(draft, { force: true })
  const store = new Store(draft)
  addSamples(store, sampleDays)
  if (dataFile && draft) renameSync(draft, dataFile)
  return store
}

export async function startServer({
  port = 0,
  host: networkName,
  dataFile,
  appFolder = 'dist/web',
  bundler,
  sampleDays = 105,
  temper: firstTemper = 'helpful',
}: ServerOptions = {}) {
  const server = createServer()
  server.listen(port, networkName ? undefined : '127.0.0.1')
  await once(server, 'listening')
  const bound = server.address()
  const usedPort = typeof bound === 'object' ? bound?.port : port
  const { href: address, host: ownHost } = new URL(
    `http://${networkName ?? 'localhost'}:${usedPort}`,
  )
  const isOwnName = (host = '') => ownNames.test(host) || host.toLowerCase() === ownHost

  const store = openStore(dataFile, sampleDays)
  const identity = createIdentity(store, `${address}oidc`)
  const faults = new Faults()
  const temper = new Temper(firstTemper)
  const simulated = startPumps(store)
  const answerControl = createRouter(
    [controlRoutes, screensRoutes, outsideRoutes, simulated.routes],
    [],
  )

  async function serveRequest(request: IncomingMessage, response: ServerResponse) {
    const host = request.headers.host ?? ''
    const url = new URL(request.url ?? '/', address)
    const [, area, path = ''] = /^\/(api|dev|oidc)\/(.*)$/.exec(url.pathname) ?? []
    if (!isOwnName(host)) return send(response, {}, 403)
    if (area === 'dev' && isFromForeignPage(request)) return send(response, {}, 403)
    if (bundler && (!area || isBundle(url.pathname))) return bundler.forward(request, response)
    if (!area) return serveAppFile(appFolder, url.pathname, response)

    // The identity provider reads its requests itself.
    const content = area === 'oidc' ? Buffer.of() : await buffer(request)
    const described = `${request.method} ${request.url}\n${content}`
    const fault = area === 'dev' ? undefined : faults.take(described)
    if (fault?.delay) await wait(fault.delay)
    if (fault?.reply === 'vanish') return request.socket.destroy()
    if (fault?.reply === 'refuse') throw new Refusal(400, 'Refused on demand.')
    if (fault?.reply === 'expire') endSession(store, request)
    if (typeof fault?.reply === 'object') {
      const { status, body = {} } = fault.reply
      return send(
        response,
        typeof body === 'string' ? new Content('text/html', body) : body,
        status,
      )
    }

    if (area === 'oidc') {
      // Where the provider is mounted, it finds out by comparing the two.
      Object.assign(request, { originalUrl: request.url, url: request.url?.slice('/oidc'.length) })
      return identity.handle(request, response)
    }
    const call = {
      store,
      identity,
      faults,
      temper,
      request,
      response,
      content,
      contentType: request.headers['content-type'] ?? '',
      body: parseJson(content),
      query: url.searchParams,
      origin: `http://${host}/`,
    }
    const reply = await (area === 'dev' ? answerControl : answerApi)(call, path, () => {
      const account = signedInAccount(store, request)
      if (account) return account
      throw new Refusal(401, 'Please sign in.', { code: '01', message: 'Session timeout!' })
    })
    if (fault?.reply === 'lose') return request.socket.destroy()
    send(response, reply)
  }

  server.on('request', (request, response) => {
    serveRequest(request, response).catch((error: unknown) => {
      if (error instanceof Refusal) return send(response, error.body, error.status)
      console.error(`${request.method} ${request.url?.split('?')[0]}`, error)
      if (response.headersSent) response.destroy()
      else send(response, { code: '99' }, 500)
    })
  })

  server.on('upgrade', (request, stream, head) => {
    const isOwn = isOwnName(request.headers.host) && !isFromForeignPage(request)
    if (isOwn && request.url?.startsWith(socketPath)) simulated.accept(request, stream, head)
    else if (isOwn && bundler) bundler.forwardSocket(request, stream, head)
    else stream.destroy()
  })

  return {
    /** Where the app is, with a slash at the end; the endpoints are below "api/". */
    address,
    /** The stored records. */
    store,
    faults,
    /** The simulated pumps that the app in a browser can reach, by model. */
    pumps: simulated.pumps,
    /** Its `name` can be changed at any time. */
    temper,
    /** A session without the sign-in page, for "nora", "jonas" and "leyla". */
    signIn(accountId: string) {
      const refreshToken = newRefreshToken(store, accountId)
      return { refreshToken, cookie: openSession(store, refreshToken)?.cookie ?? '' }
    },
    /** What the identity provider gives that person, for the app to exchange for a session. */
    idTokenOf: identity.idTokenOf,
    /** Every session ends; the app can renew its own. */
    expireSessions: () => expireSessions(store),
    /** Every session ends for good. */
    withdrawTokens: () => withdrawTokens(store),
    async close() {
      simulated.close()
      server.close()
      server.closeAllConnections()
      await once(server, 'close')
      store.close()
    },
  }
}

export type LocalServer = Awaited<ReturnType<typeof startServer>>
