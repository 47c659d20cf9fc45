/** Phones, the server and their time, steered step by step: for one story of a few people. */
import { type Script } from 'node:vm'

import { type TemperName } from '../../server/temper'
import { type App } from '../app'
import { recordTypes, type SharedTable, toText, valuesOf } from '../judge/values'
import { calm, type Phone, type Weather } from '../phone'
import { openPhone, startWorld } from '../world'

export const second = 1000
export const minute = 60 * second
export const hour = 60 * minute
export const day = 24 * hour

type Values = Readonly<Record<string, unknown>>

export class Stage {
  /** What isn't as the story wants it, and which phone's doing that is. */
  readonly problems: string[] = []
  private readonly holders: Holder[] = []

  constructor(
    private readonly started: Awaited<ReturnType<typeof startWorld>>,
    readonly server = started.world.server,
  ) {}

  static open = async (code: Script, temper: TemperName, log?: (line: string) => void) =>
    new Stage(await startWorld(code, { seed: 7, temper, log }))

  get world() {
    return this.started.world
  }

  now = () => this.world.timeline.now()

  pass = (milliseconds: number) => this.world.timeline.advance(milliseconds)

  /** Time goes on until the work is done. */
  async during<Result>(work: Promise<Result>): Promise<Result> {
    let outcome: { result: Result } | undefined
    let failure: { error: unknown } | undefined
    work.then(
      (result) => (outcome = { result }),
      (error: unknown) => (failure = { error }),
    )
    for (let waited = 0; !outcome; waited += 200) {
      if (failure) throw failure.error
      if (waited > hour) throw new Error('Something never ends')
      await this.pass(200)
    }
    return outcome.result
  }

  /** Until the returned function is called. */
  setWeather(weather: Weather) {
    this.world.weather = weather
    return () => void (this.world.weather = calm)
  }

  async phone(name: string, account = name): Promise<Holder> {
    const holder = new Holder(this, await openPhone(this.world, name, account))
    this.holders.push(holder)
    return holder
  }

  /** Everything has been sent, and every phone shows what the server has. */
  private async settle() {
    this.world.weather = calm
    await this.pass(15 * minute)
    for (const holder of this.holders) await holder.look()
    await this.pass(minute)
  }

  private compare(where: string, id: string, record: object | undefined, expected: Values) {
    const values = new Map(Object.entries(record ?? {}))
    for (const [name, value] of Object.entries(expected)) {
      const [found, wanted] = [toText(name, values.get(name)), toText(name, value)]
      if (found === wanted) continue
      this.problems.push(`${where}: ${name} is "${found}", not "${wanted}"`)
      const causes = this.world.witness.losses.filter(
        (loss) => loss.id === id && loss.lost.split(' ').includes(wanted),
      )
      this.problems.push(
        ...causes.map(({ text }) => text).filter((text) => !this.problems.includes(text)),
      )
    }
  }

  /** In the end the server and all phones have these values of the record. */
  async allShow(table: keyof typeof recordTypes, id: string, expected: Values) {
    await this.settle()
    const onServer = this.server.store.get(table, id)
    if (!onServer || valuesOf(table, onServer).get('isGone')) this.problems.push(`${id} is gone`)
    this.compare('on the server', id, onServer, expected)
    for (const { user, read } of this.holders) {
      if (table === 'caregivers' && !user.startsWith('nora')) continue
      const records: (object & { id?: string; babyId?: string })[] = await read(recordTypes[table])
      const record = records.find((each) => (each.id ?? each.babyId) === id)
      this.compare(`on the phone of ${user}`, id, record, expected)
    }
  }

  /** The same for the profile, which only its owner's phones have. */
  async profileShows(account: string, expected: Values) {
    await this.settle()
    const { mother } = this.server.store.get('accounts', account) ?? {}
    this.compare('on the server', account, mother, expected)
    for (const { user, read } of this.holders) {
      if (!user.startsWith(account)) continue
      const [profile] = await read('UserMotherProfile')
      this.compare(`on the phone of ${user}`, account, profile?.mother ?? {}, expected)
    }
  }

  /** In the end neither the server nor any phone has the record. */
  async isGone(table: SharedTable, id: string) {
    await this.settle()
    const onServer = this.server.store.get(table, id)
    if (onServer && !valuesOf(table, onServer).get('isGone')) {
      this.problems.push(`${id} is still on the server`)
    }
    if (!(table in recordTypes)) return
    const type = recordTypes[table as keyof typeof recordTypes]
    for (const { user, read } of this.holders) {
      const records: (object & { id?: string; babyId?: string; isConsumed?: boolean })[] =
        await read(type)
      const isThere = records.some((each) => (each.id ?? each.babyId) === id && !each.isConsumed)
      if (isThere) this.problems.push(`${id} is still on the phone of ${user}`)
    }
  }

  check(what: string, isSo: boolean) {
    if (!isSo) this.problems.push(`not so: ${what}`)
  }

  end = () => this.started.end(this.holders.map(({ phone }) => phone))
}

/** Somebody with a phone in her hand. */
export class Holder {
  constructor(
    private readonly stage: Stage,
    readonly phone: Phone,
  ) {}

  get user() {
    return this.phone.user
  }

  get app(): App {
    if (!this.phone.app) throw new Error(`The app of ${this.user} doesn't run`)
    return this.phone.app
  }

  does = async <Result>(act: (app: App) => Result | Promise<Result>): Promise<Result> =>
    this.stage.during(Promise.resolve(act(this.app)))

  read: App['read'] = (...query) => this.app.read(...query)

  /** Opens the app, and with it the dashboard and the lists that ask for themselves. */
  async look() {
    if (!this.phone.app) this.phone.start()
    if (!this.phone.isConnected) await this.comeBack()
    await this.does((app) => app.refresh())
    await this.does((app) => app.openCaregivers())
  }

  async goOffline() {
    this.phone.connect(false)
    await this.stage.pass(5 * second)
  }

  async comeBack() {
    this.phone.connect(true)
    await this.stage.pass(15 * minute)
  }

  kill = () => this.phone.kill()

  /** Another account signs in on this phone. */
  async passTo(account: string) {
    await this.does((app) => app.logOut())
    this.phone.account = account
    await this.does((app) => app.logIn())
    await this.look()
  }
}
