/** A mother or her caregiver, who does at random what people do with the app (see actions/). */
import { localTime } from '../server/times'

import { actions } from './actions'
import { type Phone, type World } from './phone'
import { type RecordType, toVersion } from './story'

const day = 24 * 60 * 60_000

export class Person {
  /** The app covers the screen while it saves. */
  private isWaiting = false
  private made = 0
  /** What one has just entered is what one corrects. */
  lastEntry: string | undefined

  constructor(
    readonly phone: Phone,
    readonly world: World,
  ) {}

  /** What this person saved last stays on the screen, as long as nobody else changes it. */
  async look(): Promise<string[]> {
    const { app, name } = this.phone
    if (!app) return []
    const problems: string[] = []
    for (const type of ['Tracking', 'VirtualFreezerSchema'] as const) {
      const shown = new Map<string, string>()
      for (const record of await app.read(type, { isDeleted: false })) {
        shown.set(record.id, toVersion(type, record))
      }
      for (const story of this.world.stories.all()) {
        const expected = story.type === type ? story.onlyState(name) : undefined
        if (!expected) continue
        if (this.world.stories.outcomesOf(story, expected).includes(shown.get(story.id) ?? ''))
          continue
        problems.push(`${name} saved ${expected} and sees ${shown.get(story.id) ?? 'nothing'}`)
      }
    }
    return problems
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
    return (await random.pick(actions)(this, app)) ?? 'looks around'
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

  /** Nothing, when there is no choice. */
  choose<Item>([first, ...others]: readonly Item[]): Item | undefined {
    return first && this.world.random.pick([first, ...others])
  }

  /** Does nothing else until the work is done. */
  wait(work: Promise<unknown>) {
    this.isWaiting = true
    void work.then(() => (this.isWaiting = false))
  }

  /** Resolves to whether the app said "saved". */
  async saveOnce(type: RecordType, id: string, record: object, work: () => Promise<boolean>) {
    const story = this.world.stories.of(type, id)
    const version = toVersion(type, record)
    const { name } = this.phone
    if (type === 'Tracking' && 'babyId' in record) story.ofBabies.add(String(record.babyId))
    story.isTried(name, version)
    const isSaved = await work()
    if (isSaved) story.isSaved(name, version)
    return isSaved
  }

  /** After a failure the user mostly tries once more. */
  save(type: RecordType, id: string, record: object, work: () => Promise<boolean>) {
    const twice = async () => (await work()) || (this.world.random.chance(0.7) && (await work()))
    return this.saveOnce(type, id, record, twice)
  }

  async remove(type: RecordType, id: string, work: () => Promise<boolean>) {
    const story = this.world.stories.of(type, id)
    story.deletion ??= 'unclear'
    const isDeleted = await work()
    if (isDeleted) story.isDeleted(this.phone.name)
    return isDeleted
  }
}
