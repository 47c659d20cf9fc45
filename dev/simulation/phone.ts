/** A phone: what is on it, its app while that runs, and its way to the server. */
import { globalAgent } from 'node:http'
import { createRequire } from 'node:module'
import { type Script } from 'node:vm'

import { CanceledError } from 'axios'
import initSqlJs from 'sql.js'

import { type LocalServer } from '../server/server'
import { type Fault } from '../server/faults'
import { type Random } from '../server/samples/random'

import {
  type App,
  type Disk,
  type Exchange,
  type Sent,
  type startApp,
  type Surroundings,
} from './app'
import { type Wishes } from './judge/wishes'
import { type Witness } from './judge/witness'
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

/** What a phone needs of the world around it. */
export interface PhoneWorld {
  readonly code: Script
  readonly random: Random
  readonly timeline: Timeline
  readonly server: LocalServer
  /** Sees what each phone reads and writes. */
  readonly witness?: Witness
  weather: Weather
  /** Tells what happens. */
  log(line: string): void
}

export interface World extends PhoneWorld {
  readonly witness: Witness
  readonly wishes: Wishes
  /** A number that nothing else has. */
  newNumber(): number
  /** By the id of the picture: the last photo of each phone. Any of them may be the last to arrive. */
  readonly photos: Map<string, Readonly<Record<string, string>>>
}

const engine = initSqlJs()
const requireFromHere = createRequire(__filename)
const requireForApp = (name: string): unknown =>
  // One engine for all, ready before any phone starts: making one takes real time.
  name === 'sql.js' ? () => engine : requireFromHere(name)

/** Android writes a text of any length, and can't read one of 2 MB back. */
const longestText = 2_000_000

function memoryStorage() {
  const entries = new Map<string, string>()
  return {
    getItem(key: string) {
      const text = entries.get(key) ?? null
      if (text && text.length >= longestText) throw new Error('Row too big to fit into the window')
      return text
    },
    setItem: (key: string, value: string) => void entries.set(key, value),
    removeItem: (key: string) => void entries.delete(key),
  }
}

/** As the HTTP library tells them apart. */
const noReply = () => new Error('Network Error')
const timeIsUp = () => Object.assign(new Error('It took too long'), { code: 'ECONNABORTED' })

export class Phone {
  isConnected = true
  app: App | undefined
  onStep?: Surroundings['onStep']
  /** Milliseconds that a request takes to the server, if not as the weather says. */
  delay?: (request: Sent) => number | undefined
  /** How often the app has ended. Its timers end with it. */
  private ends = 0
  private readonly disk: Disk = { databases: new Map(), files: new Map(), alerts: new Map() }
  private readonly texts = memoryStorage()
  private readonly secrets = memoryStorage()

  /** One account can be on two phones, and a phone can pass from one account to another. */
  constructor(
    readonly name: string,
    private readonly world: PhoneWorld,
    public account = name,
  ) {}

  /** To whom the phone's doings are put down: "nora on the tablet". */
  get user() {
    const device = this.name === 'tablet' ? this.name : `phone of ${this.name}`
    return this.name === this.account ? this.name : `${this.account} on the ${device}`
  }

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
      askProvider: async () => ({
        kind: 'signedIn',
        idToken: server.idTokenOf(this.account),
        refreshToken: 'of the provider',
      }),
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

  private readonly exchange: Exchange = async (request, carryOut) => {
    const { timeline, random, server, weather, witness } = this.world
    const { timeout, signal } = request
    const lag = () =>
      (random.chance((weather.slow ?? 0) / 100) ? 30_000 : 400) * random.between(0.1, 1)
    const [there, back] = [this.delay?.(request) ?? lag(), lag()]
    const start = timeline.now()
    const { app, user } = this
    // Whoever gives up or ends breaks the connection.
    const isCutOff = () =>
      !this.isConnected ||
      app !== this.app ||
      signal?.aborted ||
      (timeout > 0 && timeline.now() - start >= timeout)

    const travel = async () => {
      if (!this.isConnected) throw noReply()
      await timeline.wait(there)
      // The server never sees the whole request.
      if (isCutOff()) throw noReply()
      const shares = new Map(Object.entries(weather))
      const mishaps = Object.entries(faults).filter(([name]) =>
        random.chance((shares.get(name) ?? 0) / 100),
      )
      for (const [, reply] of mishaps) server.faults.add({ times: 1, reply })
      const heard = witness?.hears(user, start)
      const [outcome] = await timeline.during(Promise.allSettled([carryOut()]))
      const said = String(outcome.status === 'fulfilled' ? outcome.value.data : outcome.reason)
      this.world.log(
        `  ${user} ${request.method} ${new URL(request.url).pathname} ${request.data ?? ''}\n    ${said}`,
      )
      // They are for this request alone.
      if (mishaps.length > 0) server.faults.clear()
      await timeline.wait(back)
      if (isCutOff()) throw noReply()
      if (outcome.status === 'rejected') throw outcome.reason
      // Of the families the app takes only whose babies they are.
      const isTaken = !new URL(request.url).pathname.endsWith('/family')
      if (heard && isTaken) witness?.tells(heard, said)
      return outcome.value
    }

    let giveUp = () => {}
    const ending = new Promise<never>((_, reject) => {
      giveUp = () => reject(new CanceledError())
      if (timeout) timeline.after(timeout, () => reject(timeIsUp()))
    })
    signal?.addEventListener?.('abort', giveUp)
    return Promise.race([travel(), ending]).finally(() =>
      signal?.removeEventListener?.('abort', giveUp),
    )
  }
}
