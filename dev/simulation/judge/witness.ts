/**
 * Stands beside the server and sees which phone reads and writes what. The server replaces whole
 * records, so a phone that sends an old copy brings back what somebody else has changed since:
 *
 *     Jonas notes "spat half of it out"; Nora's phone, which read the feed before, sends its new amount
 *     with the note that it knows, which is none
 *
 * Such a return is a loss unless the user of that phone has asked for that very value, or the change
 * fell between the phone's question for the newest copy and its upload.
 */
import { type Store } from '../../server/store'
import { type Timeline } from '../timeline'

import { expiryOf, gone, idOf, isShared, type SharedTable, type Values, valuesOf } from './values'
import { type Wish, type Wishes } from './wishes'

interface ValueName {
  readonly table: SharedTable
  readonly id: string
  readonly name: string
}

interface Value {
  readonly text: string
  readonly by: string
  readonly at: number
}

export interface Request {
  readonly by: string
  readonly sentAt: number
  readonly answeredAt: number
  /** What it has brought the server. */
  readonly brought: Wish[]
}

/** When the server answered a phone with its copy of a record, and when that arrived. */
interface Reading {
  readonly answeredAt: number
  readonly arrivedAt: number
}

/** A phone asks right before it uploads. On a slow network a question of several lists takes it so long. */
const promptly = 30_000

const clock = (time: number) => new Date(time).toISOString().slice(5, 19).replace('T', ' ')

function parsed(reply: string): unknown {
  try {
    return JSON.parse(reply)
  } catch {
    // A page or a picture.
    return undefined
  }
}

/** Records of every kind, also inside the pages of a list. A mere name of one has none of these. */
function* copiesIn(reply: unknown): Generator<object> {
  if (typeof reply !== 'object' || reply === null) return
  const isCopy = ['trackAt', 'birthday', 'role', 'username'].some((name) => name in reply)
  if (isCopy) yield reply
  else for (const part of Object.values(reply)) yield* copiesIn(part)
}

/** A change that a phone has undone, or made without being asked. */
export interface Loss {
  readonly id: string
  /** What the value was until then. */
  readonly lost: string
  /** Says which value of which record, which phone did it, and when. */
  readonly text: string
}

export class Witness {
  readonly losses: Loss[] = []
  /** By record, then by value: all that the server has had. */
  private readonly histories = new Map<string, Map<string, readonly Value[]>>()
  /** By phone and record. */
  private readonly readings = new Map<string, Reading[]>()
  private request: Request = { by: 'nobody', sentAt: 0, answeredAt: 0, brought: [] }

  constructor(
    private readonly store: Store,
    private readonly wishes: Wishes,
    private readonly timeline: Timeline,
  ) {
    const put: Store['put'] = store.put.bind(store)
    store.put = (table, record) => {
      if (isShared(table)) this.see(table, record)
      put(table, record)
    }
  }

  /** The server carries out this phone's request until it carries out the next one. */
  hears(by: string, sentAt: number): Request {
    this.request = { by, sentAt, answeredAt: this.timeline.now(), brought: [] }
    return this.request
  }

  /** The reply has arrived, so that the phone knows the server's copies. */
  tells({ by, answeredAt, brought }: Request, reply: string) {
    const reading = { answeredAt, arrivedAt: this.timeline.now() }
    for (const wish of brought) wish.isConfirmed = true
    for (const copy of copiesIn(parsed(reply))) {
      const key = `${by} ${idOf(copy)}`
      const readings = this.readings.get(key)
      if (readings) readings.push(reading)
      else this.readings.set(key, [reading])
    }
  }

  /** The copy that a phone knew at this moment. */
  private readingOf(by: string, id: string, moment = this.timeline.now()): Reading | undefined {
    return this.readings.get(`${by} ${id}`)?.findLast(({ arrivedAt }) => arrivedAt <= moment)
  }

  /** Who changed this value of the record last, and when. */
  latest(table: SharedTable, id: string, name: string): Value | undefined {
    return this.histories.get(`${table} ${id}`)?.get(name)?.at(-1)
  }

  /** What the phone knew to be the server's value at this moment: from a reading, or its own upload. */
  knownTo(by: string, { table, id, name, moment }: ValueName & { moment: number }) {
    const readAt = this.readingOf(by, id, moment)?.answeredAt ?? 0
    const values = this.histories.get(`${table} ${id}`)?.get(name) ?? []
    return values.findLast(({ at, by: writer }) => at <= (writer === by ? moment : readAt))?.text
  }

  private see(table: SharedTable, record: { id: string }) {
    const { id } = record
    const { by } = this.request
    const at = this.timeline.now()
    const key = `${table} ${id}`
    const known = this.store.get(table, id)
    const history = this.histories.get(key) ?? startOf(known && valuesOf(table, known))
    this.histories.set(key, history)
    for (const [name, text] of valuesOf(table, record)) {
      // Who was told that it failed has asked for the same again.
      const arrived = this.wishes
        .of(table, id)
        .of(name)
        .filter((each) => each.by === by && each.value === text && !each.hasArrived)
      for (const each of arrived) each.hasArrived = true
      this.request.brought.push(...arrived)
      const wish = arrived.at(-1)
      const values = history.get(name) ?? []
      const replaced = values.at(-1)
      if (replaced?.text === text) continue
      history.set(name, [...values, { text, by, at }])
      if (!replaced || replaced.by === by) continue
      // A deletion that somebody undid is made again.
      const isBack = values.some((value) => value.text === text) && !(name === gone && text)
      if (wish ? this.breaksMilkRule(name, wish, replaced, id) : isBack) {
        this.judge({ table, id, name, text }, replaced)
      }
    }
  }

  /** If two phones have moved the milk, the place in which it expires first counts. */
  private breaksMilkRule(name: string, wish: Wish, replaced: Value, id: string): boolean {
    if (name !== 'place' || expiryOf(wish.value) <= expiryOf(replaced.text)) return false
    return replaced.at > (this.readingOf(wish.by, id, wish.madeAt)?.answeredAt ?? 0)
  }

  /**
   * The reply to a change was lost, and somebody has set the value back to what it was before. The phone
   * can't tell that from a change that never arrived.
   */
  private seemsUnsent({ text, ...value }: ValueName & { text: string }, replaced: Value): boolean {
    const { by } = this.request
    const wish = this.wishes
      .of(value.table, value.id)
      .of(value.name)
      .findLast((each) => each.by === by && each.value === text && !each.isConfirmed)
    if (!wish) return false
    return this.knownTo(by, { ...value, moment: wish.madeAt }) === replaced.text
  }

  private judge(change: ValueName & { text: string }, replaced: Value) {
    const { table, id, name, text: back } = change
    const { by, sentAt } = this.request
    const reading = this.readingOf(by, id)
    this.wishes.of(table, id).unsettled.add(name)
    const hasAsked = reading && sentAt - reading.arrivedAt <= promptly
    if (hasAsked && reading.answeredAt <= replaced.at) return
    if (this.seemsUnsent(change, replaced)) return
    // Only a list that once named the milk can tell that it is gone. What it was goes with it.
    const isDeletedMilk =
      table === 'milkContainers' && this.store.get(table, id)?.deletedAt !== undefined
    if (isDeletedMilk && !reading) return
    const knew = reading ? `had its copy of ${clock(reading.answeredAt)}` : 'had never read it'
    const lost = replaced.text
    const text =
      `${table}.${name} of ${id}: at ${clock(this.timeline.now())} ${by}, who ${knew}, made ` +
      `"${back}" of "${lost}", which was of ${replaced.by} at ${clock(replaced.at)}`
    this.losses.push({ id, lost, text })
  }
}

const startOf = (known?: Values) =>
  new Map([...(known ?? [])].map(([name, text]) => [name, [{ text, by: 'nobody', at: 0 }]]))
