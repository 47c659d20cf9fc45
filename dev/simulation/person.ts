/** Somebody with a phone in her hand, who does at random what people do with the app (see actions/). */
import { localTime } from '../server/times'

import { actions } from './actions'
import { author, idOf, recordTypes, type SharedTable, storedTables, valuesOf } from './judge/values'
import { type RecordWishes } from './judge/wishes'
import { type Phone, type World } from './phone'

const day = 24 * 60 * 60_000

export class Person {
  /** The app covers the screen while it saves. */
  private isWaiting = false
  private made = 0
  /** What one has just entered is what one corrects. */
  lastEntry: string | undefined
  /** What was entered before comes back to the phone only after a while. */
  private signedInAt = 0

  constructor(
    readonly phone: Phone,
    readonly world: World,
  ) {}

  get isMother() {
    return this.phone.account === 'nora'
  }

  /** What this person saved last stays on the screen, as long as nobody else changes it. */
  async look(): Promise<string[]> {
    const { app, user } = this.phone
    if (!app?.isSignedIn()) return []
    const { wishes } = this.world
    const refused = await app.hearOfRefusals()
    const problems: string[] = []
    for (const table of storedTables) {
      const records: readonly object[] = await app.read(recordTypes[table])
      const shown = new Map(records.map((record) => [idOf(record), record]))
      for (const ofRecord of wishes.all()) {
        if (ofRecord.table !== table) continue
        const record = shown.get(ofRecord.id)
        const values = record && valuesOf(table, record)
        if (refused.includes(recordTypes[table])) ofRecord.withdraw(user, values)
        if (ofRecord.isDeletionAsked()) continue
        for (const { name, value } of this.expected(ofRecord)) {
          if (values?.get(name) === value) continue
          const seen = values ? `"${values.get(name)}"` : 'no such record'
          problems.push(
            `${user} saved "${value}" as ${table}.${name} of ${ofRecord.id}, sees ${seen}`,
          )
        }
      }
    }
    return problems
  }

  private expected(wishes: RecordWishes) {
    return wishes.names().flatMap((name) => {
      const wish = wishes.expectedBy(this.phone.user, name)
      const isKnownHere = wish && wish.madeAt > this.signedInAt && name !== author
      return isKnownHere && !this.mayMoveBack(wishes.id, name) ? [{ name, value: wish.value }] : []
    })
  }

  /** The move of an entry to a baby that somebody deletes may be undone. */
  private mayMoveBack(id: string, name: string): boolean {
    const { wishes } = this.world
    return (
      name === 'babyId' &&
      wishes
        .of('trackings', id)
        .of(name)
        .some(({ value }) => wishes.of('babies', value).isDeletionAsked())
    )
  }

  /** Begins one thing, and tells what it is. */
  async act(): Promise<string> {
    const { phone } = this
    const { random } = this.world
    const { app } = phone
    if (!app) {
      this.isWaiting = false
      phone.start()
      return 'starts the app'
    }
    if (random.chance(0.04)) {
      phone.kill()
      return 'ends the app'
    }
    if (random.chance(0.1)) {
      phone.connect(!phone.isConnected)
      return phone.isConnected ? 'is online' : 'is offline'
    }
    if (this.isWaiting) return 'waits'
    if (!app.isSignedIn()) {
      this.wait(this.signIn())
      return `signs in as ${phone.account}`
    }
    return (await random.pick(actions)(this, app)) ?? 'looks around'
  }

  /** Whoever gets it signs in next. */
  async passPhoneTo(account: string): Promise<void> {
    this.signedInAt = Infinity
    await this.phone.app?.logOut()
    this.phone.account = account
  }

  async signIn(): Promise<void> {
    const { app } = this.phone
    if (!app || !(await app.logIn())) return
    this.signedInAt = this.world.timeline.now()
    void app.refresh()
  }

  /** A text that nothing else has. */
  newText = () => `${this.phone.name} ${(this.made += 1)}`

  recentTime(): string {
    const { timeline, random } = this.world
    return localTime(timeline.now() - random.whole(0, 3 * day))
  }

  takePhoto() {
    const base64 = Buffer.from([0xff, 0xd8, 0xff, 0xe0, ...Buffer.from(this.newText())]).toString(
      'base64',
    )
    return { base64, uri: `data:image/jpeg;base64,${base64}` }
  }

  /** `others` are the photos of this that other phones took. */
  keepPhoto(id: string, base64: string, others: Readonly<Record<string, string>> = {}) {
    this.world.photos.set(id, { ...others, [this.phone.name]: base64 })
  }

  /** Nothing, when there is no choice. */
  choose<Item>([first, ...others]: readonly Item[]): Item | undefined {
    return first && this.world.random.pick([first, ...others])
  }

  /** Does nothing else until the work is done. */
  wait(work: Promise<unknown>) {
    this.isWaiting = true
    void work.then(() => (this.isWaiting = false))
  }

  /** `changes` has what the user changes, as the server will have it. Resolves to whether the app said "saved". */
  async saveOnce(table: SharedTable, id: string, changes: object, work: () => Promise<boolean>) {
    const { wishes, timeline } = this.world
    const made = wishes.of(table, id).make(this.phone.user, changes, timeline.now())
    // Where the phone can't write, a screen says that it didn't work.
    const isSaved = await work().catch(() => false)
    for (const wish of made) wish.isSaved = isSaved
    return isSaved
  }

  /** After a failure the user mostly tries once more. */
  async save(table: SharedTable, id: string, changes: object, work: () => Promise<boolean>) {
    const isSaved = await this.saveOnce(table, id, changes, work)
    return isSaved || (this.world.random.chance(0.7) && this.saveOnce(table, id, changes, work))
  }

  /** Something new, which has its maker's name. */
  create(table: SharedTable, record: { id: string }, work: () => Promise<boolean>) {
    return this.save(table, record.id, { ...record, memberId: this.phone.account }, work)
  }

  remove(table: SharedTable, id: string, work: () => Promise<boolean>) {
    return this.saveOnce(table, id, { isDeleted: true }, work)
  }
}
