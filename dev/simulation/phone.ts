/** A phone: what is on it, its app while that runs, and its way to the server. */
import { globalAgent } from 'node:http'
import { createRequire } from 'node:module'
import { type Script } from 'node:vm'

import initSqlJs from 'sql.js'

import { type HttpReply } from '#/platform/http'

import { type LocalServer } from '../server/server'
import { type Fault } from '../server/faults'
import { type Random } from '../server/samples/random'

import { type App, type Disk, type startApp, type Surroundings } from './app'
import { type Stories } from './story'
import { type Timeline } from './timeline'

const faults = {
  lose: 'lose',
  vanish: 'vanish',
  expire: 'expire',
  refuse: 'refuse',
  error: { status: 500 },
  gateway: { status: 503 },
} satisfies Record<string, Fault['reply']>

/** What happens to requests on their way, by how often it does in a hundred. */
export type Weather = { readonly [Name in keyof typeof faults | 'slow']?: number }

export const calm: Weather = {}

export interface World {
  readonly code: Script
  readonly random: Random
  readonly timeline: Timeline
  readonly server: LocalServer
  readonly stories: Stories
  /** By the id of the picture: what was photographed. */
  readonly photos: Map<string, string>
  weather: Weather
  /** Tells what happens. */
  log(line: string): void
}

const engine = initSqlJs()
const requireFromHere = createRequire(__filename)
const requireForApp = (name: string): unknown =>
  // One engine for all, ready before any phone starts: making one takes real time.
  name === 'sql.js' ? () => engine : requireFromHere(name)

function memoryStorage() {
  const entries = new Map<string, string>()
  return {
    getItem: (key: string) => entries.get(key) ?? null,
    setItem: (key: string, value: string) => void entries.set(key, value),
    removeItem: (key: string) => void entries.delete(key),
  }
}

const noReply: HttpReply = { ok: false, problem: 'NETWORK_ERROR' }

export class Phone {
  isConnected = true
  app: App | undefined
  onStep?: Surroundings['onStep']
  /** How often the app has ended. Its timers end with it. */
  private ends = 0
  private readonly disk: Disk = { databases: new Map(), files: new Map(), alerts: new Map() }
  private readonly texts = memoryStorage()
  private readonly secrets = memoryStorage()

  constructor(
    readonly name: string,
    private readonly world: Omit<World, 'stories' | 'photos'>,
  ) {}

  start(): App {
    const { code, timeline, random, server } = this.world
    const module: { exports: { startApp?: typeof startApp } } = { exports: {} }
    const repeat = (go: () => void, time: number) => {
      let callOff = timeline.after(time, tick)
      const isRunning = () => this.app === app
      function tick() {
        if (!isRunning()) return
        callOff = timeline.after(time, tick)
        go()
      }
      return () => callOff()
    }
    const page: object = Object.create(globalThis, {
      location: { value: { search: '' } },
      sessionStorage: { value: this.secrets },
    })
    const { ends } = this
    const run: (surroundings: object) => void = code.runInThisContext()
    run({
      module,
      require: requireForApp,
      // What the app leaves there would outlive it.
      globalThis: page,
      window: page,
      console: { log() {}, info() {}, debug() {}, warn() {}, error() {} },
      localStorage: this.texts,
      sessionStorage: this.secrets,
      setTimeout: (go: () => void, time = 0) =>
        timeline.after(time, () => this.ends === ends && go()),
      clearTimeout: (callOff?: () => void) => callOff?.(),
      setInterval: repeat,
      clearInterval: (callOff?: () => void) => callOff?.(),
    })
    if (!module.exports.startApp) throw new Error('The app did not load')
    const app: App = module.exports.startApp({
      disk: this.disk,
      server: server.address,
      now: timeline.now,
      onStep: (what) => this.onStep?.(what),
      randomBytes: (count) => Uint8Array.from({ length: count }, () => random.whole(0, 255)),
      exchange: this.exchange,
    })
    this.app = app
    app.notice(this.isConnected)
    return app
  }

  kill() {
    this.app?.kill()
    this.ends += 1
    this.app = undefined
    // The connections that it kept open would be used by the next one.
    globalAgent.destroy()
  }

  /** The phone notices a little later. */
  connect(isConnected: boolean) {
    const { timeline, random } = this.world
    this.isConnected = isConnected
    timeline.after(random.between(0, 3000), () => this.app?.notice(this.isConnected))
  }

  private readonly exchange: Surroundings['exchange'] = async (request, carryOut) => {
    const { timeline, random, server, weather } = this.world
    const { timeout = 0 } = request
    const lag = () =>
      (random.chance((weather.slow ?? 0) / 100) ? 30_000 : 400) * random.between(0.1, 1)
    const [there, back] = [lag(), lag()]
    const start = timeline.now()
    const { app } = this
    const timeIsUp = new Promise<HttpReply>((resolve) => {
      if (timeout) timeline.after(timeout, () => resolve({ ok: false, problem: 'TIMEOUT_ERROR' }))
    })
    const answer = (async () => {
      if (!this.isConnected) return noReply
      await timeline.wait(there)
      // Whoever gives up or ends breaks the connection, and the server never sees the whole request.
      const isCutOff = (timeout && timeline.now() - start >= timeout) || app !== this.app
      if (!this.isConnected || isCutOff) return noReply
      for (const [name, reply] of Object.entries(faults)) {
        const share = new Map(Object.entries(weather)).get(name) ?? 0
        if (random.chance(share / 100)) server.faults.add({ times: 1, reply })
      }
      const reply = await timeline.during(carryOut())
      const { pathname } = new URL(request.url, server.address)
      const [sent = '', said = ''] = [request.body, reply.data].map((body) => JSON.stringify(body))
      this.world.log(
        `  ${this.name} ${request.method} ${pathname} ${sent}\n    ${reply.status} ${said}`,
      )
      server.faults.clear()
      await timeline.wait(back)
      return this.isConnected ? reply : noReply
    })()
    return Promise.race([answer, timeIsUp])
  }
}
