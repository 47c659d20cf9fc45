/** A mother and her caregiver, who do at random what people do with the app. */
import { type TrackingUpload } from '#/state/serverRecords'
import { type Tracking, type VirtualFreezerSchema } from '#/storage/records'

import { localTime } from '../server/times'

import { type App } from './app'
import { type Phone, type World } from './phone'
import { type RecordType, type Stories, toVersion } from './story'

const minute = 60_000
const day = 24 * 60 * minute

/** As screens take it along: without what only the phone that stored it needs to know. */
function linkedMilk({ inventory }: Tracking): Pick<TrackingUpload, 'inventory'> {
  if (!inventory) return {}
  const { isSync, userId, isDeleted, ...milk } = inventory
  return { inventory: milk }
}

/**
 * One step of the simulation calls `act`, which begins a single thing and returns its description
 * while the work may still be running. What is asked of the app is noted in the shared `stories`,
 * first as tried, then as saved once the app says so. `look` later compares those notes with what
 * the app shows.
 */
export class Person {
  /** The app covers the screen while it saves. */
  private isWaiting = false
  private made = 0
  /**
   * The id of the entry added or picked last, which `anyEntry` prefers over a random one. It may
   * name an entry that the app no longer shows.
   */
  private lastEntry: string | undefined

  constructor(
    readonly phone: Phone,
    private readonly world: World,
    private readonly stories: Stories,
    /** By the id of the picture: what was photographed. */
    private readonly photos: Map<string, string>,
  ) {}

  /** What this person saved last stays on the screen, as long as nobody else changes it. */
  async look(): Promise<string[]> {
    const { app, name } = this.phone
    // Without a running app there is no screen, so nothing can contradict the stories.
    if (!app) return []
    const problems: string[] = []
    for (const type of ['Tracking', 'VirtualFreezerSchema'] as const) {
      const shown = new Map<string, string>()
      for (const record of await app.read(type, { isDeleted: false })) {
        shown.set(record.id, toVersion(type, record))
      }
      for (const story of this.stories.all()) {
        // Without a single expected state there is nothing to check, and the story is skipped. If
        // there is one, a record missing from the screen counts as a problem too, reported as
        // "nothing".
        const expected = story.type === type ? story.onlyState(name) : undefined
        if (!expected || shown.get(story.id) === expected) continue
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
      // Work begun in the app that has ended may never settle, and then nothing else would clear
      // the flag: the person would wait forever in the new app.
      this.isWaiting = false
      phone.start()
      return 'starts the app'
    }
    // Ending the app and switching the network are drawn before the check for waiting, so both can
    // hit a save that is under way. The second draw is reached only in the other 96 percent of
    // cases, which makes it 9.6 percent of steps with a running app.
    if (random.chance(0.04)) {
      phone.kill()
      return 'ends the app'
    }
    if (random.chance(0.1)) {
      phone.connect(!phone.isConnected)
      return phone.isConnected ? 'is online' : 'is offline'
    }
    if (this.isWaiting) return 'waits'
    // Repeated names are weights. Of 15 places, adding and editing an entry have three each,
    // refreshing has two, and the other seven things one each.
    const thing = random.pick([
      ...([this.addEntry, this.addEntry, this.addEntry, this.editEntry, this.editEntry] as const),
      ...[this.editEntry, this.deleteEntry, this.addMilk, this.editMilk, this.deleteMilk],
      ...[this.addContraction, this.refresh, this.refresh, this.changeBabies, this.rename],
    ])
    // Methods picked from a list lose their `this`, hence `call`. They return undefined when the
    // app shows nothing that they could act on.
    return (await thing.call(this, app)) ?? 'looks around'
  }

  /** A text that nothing else has. */
  private newText = () => `${this.phone.name} ${(this.made += 1)}`

  private recentTime(): string {
    const { timeline, random } = this.world
    return localTime(timeline.now() - random.whole(0, 3 * day))
  }

  private takePhoto(): string {
    // The text at the end differs for each photo of this person, so the content tells one photo
    // from another.
    const content = Buffer.from([0xff, 0xd8, 0xff, 0xe0, ...Buffer.from(this.newText())])
    return content.toString('base64')
  }

  /**
   * Nothing here is awaited, so `act` can return and the other people can go on while this app is
   * busy.
   */
  private wait(work: Promise<unknown>) {
    this.isWaiting = true
    void work.then(() => (this.isWaiting = false))
  }

  /** After a failure the user mostly tries once more, with the same record. */
  private save(
    type: RecordType,
    id: string,
    record: object,
    work: () => Promise<boolean>,
    onSaved?: () => void,
  ) {
    const story = this.stories.of(type, id)
    // The version is noted as tried before the work starts, because a change can reach the server
    // even if the app never gets to say that it is saved.
    const version = toVersion(type, record)
    const { name } = this.phone
    // A contraction has no `babyId`, so its story belongs to no baby.
    if (type === 'Tracking' && 'babyId' in record) story.ofBaby = String(record.babyId)
    story.isTried(name, version)
    this.wait(
      (async () => {
        // Both tries call the same closure and so send the same record under the same id. If the
        // first fails, 30 percent of users give up at once.
        const isSaved = (await work()) || (this.world.random.chance(0.7) && (await work()))
        // The story then keeps the version as tried only, and `onSaved` doesn't run.
        if (!isSaved) return
        story.isSaved(name, version)
        onSaved?.()
      })(),
    )
  }

  private remove(type: RecordType, id: string, work: () => Promise<boolean>) {
    const story = this.stories.of(type, id)
    // An earlier "done" stays, so a repeated deletion that fails can't turn a certain deletion
    // into an unclear one.
    story.deletion ??= 'unclear'
    this.wait(
      (async () => {
        // There is no second try. After a failure the deletion remains "unclear", since the server
        // may have carried it out all the same.
        if (await work()) story.deletion = 'done'
      })(),
    )
  }

  private async anyBaby(app: App) {
    // Taking the list apart proves to the type checker that `pick` gets at least one element; an
    // empty list gives undefined.
    const [first, ...others] = await app.read('AddBaby', { isDeleted: false })
    return first && this.world.random.pick([first, ...others])
  }

  /** Of a baby that the app shows, or of the mother. */
  private async anyEntry(app: App) {
    const babies = (await app.read('AddBaby', { isDeleted: false })).map(({ babyId }) => babyId)
    const entries = await app.read('Tracking', { isDeleted: false })
    // Entries can outlast their baby in the app's store, so those of babies that aren't shown are
    // left out.
    const shown = entries.filter(({ isMother, babyId }) => isMother || babies.includes(babyId))
    const [first, ...others] = shown
    const again = shown.find(({ id }) => id === this.lastEntry)
    const entry = again ?? (first && this.world.random.pick([first, ...others]))
    // What one has just entered is what one corrects.
    this.lastEntry = this.world.random.chance(0.6) ? entry?.id : undefined
    return entry
  }

  private async anyMilk(app: App) {
    const [first, ...others] = await app.read('VirtualFreezerSchema', { isDeleted: false })
    return first && this.world.random.pick([first, ...others])
  }

  /** With what an entry of its type has, and sometimes with what it has no longer. */
  private details(trackingType: number): Partial<TrackingUpload> {
    const { random } = this.world
    const seconds = () => random.pick([0, 300, 600])
    const [durationLeft, durationRight] = [seconds(), seconds()]
    // All forms are built before one is chosen, so each type uses up the same number of random
    // draws. Type 2 has no form and gets only the common fields. For type 1, 300 on the left and
    // 600 on the right give a total of 900.
    const forms: Record<number, Partial<TrackingUpload>> = {
      1: { durationLeft, durationRight, durationTotal: durationLeft + durationRight },
      3: { amountTotal: random.whole(0, 5) * 30, amountTotalUnit: 'ml', feedType: 1 },
      4: { batchType: random.whole(1, 3) },
    }
    return {
      ...forms[trackingType],
      remark: this.newText(),
      quickTracking: false,
      confirmed: true,
    }
  }

  private saveEntry(app: App, entry: TrackingUpload, isEdit: boolean) {
    const { random } = this.world
    const content = random.chance(0.2) ? this.takePhoto() : undefined
    // A new photo gets a new id. Otherwise the entry keeps its picture or loses it, with both
    // ending as "" if it had none.
    const picture = content ? random.uuid() : random.pick([entry.picture ?? '', ''])
    const record = { ...entry, picture }
    const { inventory } = entry
    if (inventory) {
      // It is written with the entry, as it was when the screen opened.
      const milk = this.stories.of('VirtualFreezerSchema', inventory.id)
      // The milk's story hears only of a try: the save below marks nothing but the entry's own
      // story as saved.
      milk.isTried(this.phone.name, toVersion('VirtualFreezerSchema', inventory))
    }
    this.save(
      'Tracking',
      entry.id,
      record,
      () => app.saveEntry(record, isEdit, content && `data:image/jpeg;base64,${content}`),
      () => {
        // A photo that was taken off again need not reach the server, even if somebody else's edit
        // names it once more.
        if (entry.picture !== picture) this.photos.delete(entry.picture ?? '')
        // Only now is the photo expected, since an upload that failed twice need not have left
        // one.
        if (content) this.photos.set(picture, content)
      },
    )
  }

  private async addEntry(app: App) {
    const { random } = this.world
    const baby = await this.anyBaby(app)
    if (!baby) return undefined
    const trackingType = random.pick([1, 2, 3, 4])
    const id = random.uuid()
    // Set before the save is answered. Until the app shows the entry, `anyEntry` falls back to a
    // random one.
    this.lastEntry = id
    // Type 2 brings new milk along, and `createdFrom` links it back to the entry. For other types
    // the spread of `false` adds no field.
    const entry: TrackingUpload = {
      id,
      babyId: baby.babyId,
      trackingType,
      trackAt: this.recentTime(),
      ...(trackingType === 2 && { inventory: { ...this.newMilk(), createdFrom: id } }),
    }
    this.saveEntry(app, { ...entry, ...this.details(trackingType) }, false)
    return `adds entry ${id}`
  }

  private async editEntry(app: App) {
    const entry = await this.anyEntry(app)
    if (!entry || entry.isMother) return undefined
    const { id, babyId, trackingType, trackAt, picture } = entry
    // Only the fields that an edit keeps are copied. Durations, amounts and the remark come anew
    // from `details`, which goes by the unchanged type.
    const record = { id, babyId, trackingType, trackAt, picture, ...linkedMilk(entry) }
    this.saveEntry(app, { ...record, ...this.details(trackingType) }, true)
    return `edits entry ${id}`
  }

  private async deleteEntry(app: App) {
    const entry = await this.anyEntry(app)
    if (!entry) return undefined
    this.remove('Tracking', entry.id, () => app.deleteEntry(entry))
    return `deletes entry ${entry.id}`
  }

  private async addContraction(app: App) {
    const { random } = this.world
    const id = random.uuid()
    // `isMother` lets `anyEntry` offer this record without a baby. It can be deleted later, but
    // `editEntry` turns it down.
    const record: TrackingUpload = {
      id,
      trackingType: 1,
      trackAt: this.recentTime(),
      isMother: true,
      confirmed: false,
      remark: this.newText(),
      quickTracking: false,
      durationTotal: 60,
      frequency: 300,
      painLevel: random.whole(0, 5),
    }
    this.save('Tracking', id, record, () => app.saveEntry(record, false))
    return `adds contraction ${id}`
  }

  private saveMilk(app: App, container: VirtualFreezerSchema) {
    const { random } = this.world
    // `movedAt` holds a unique text instead of a time, so two moves differ even when location and
    // amount come out the same.
    const changed = {
      ...container,
      location: random.whole(1, 2),
      amount: random.whole(1, 9) * 30,
      movedAt: this.newText(),
    }
    const { id } = container
    this.save('VirtualFreezerSchema', id, changed, () => app.saveMilk(changed))
  }

  private newMilk() {
    const { random } = this.world
    return {
      id: random.uuid(),
      trackingMethod: 2,
      trackAt: this.recentTime(),
      location: 1,
      tray: 1,
      containerType: 1,
      number: random.whole(1, 99),
      amount: 0,
      unit: 'ml',
      createdFrom: '',
      isConsumed: false,
      consumedBy: '',
      consumedAt: '',
      isExpired: false,
      expireAt: '',
      movedAt: '',
    }
  }

  private async addMilk(app: App) {
    const milk = this.newMilk()
    // The stored form needs the three fields that `linkedMilk` takes off again. `saveMilk`
    // replaces the amount of 0, which milk made with an entry keeps.
    this.saveMilk(app, { ...milk, isSync: false, userId: '', isDeleted: false })
    return `adds milk ${milk.id}`
  }

  private async editMilk(app: App) {
    const container = await this.anyMilk(app)
    if (!container) return undefined
    this.saveMilk(app, container)
    return `moves milk ${container.id}`
  }

  private async deleteMilk(app: App) {
    const container = await this.anyMilk(app)
    if (!container) return undefined
    const { id } = container
    this.remove('VirtualFreezerSchema', id, () => app.deleteMilk(container))
    return `deletes milk ${id}`
  }

  /** Only the mother adds and deletes: a caregiver who deletes her baby leaves the family. */
  private async changeBabies(app: App) {
    const { random } = this.world
    const babies = await app.read('AddBaby', { isDeleted: false })
    const baby = await this.anyBaby(app)
    if (!baby) return undefined
    const { babyId, birthday } = baby
    if (random.chance(0.3)) {
      // No story is told of a switch, as it changes no record that `look` compares; the person
      // merely waits for it.
      this.wait(app.switchBaby(babyId))
      return `switches to baby ${babyId}`
    }
    const isMother = this.phone.name === 'nora'
    // With more than two shown, a deletion leaves at least two on her screen, so there is still a
    // baby to switch to.
    if (isMother && random.chance(0.3) && babies.length > 2) {
      this.remove('AddBaby', babyId, () => app.deleteBaby(babyId))
      return `deletes baby ${babyId}`
    }
    const isNew = isMother && babies.length < 4 && random.chance(0.5)
    const id = isNew ? random.uuid() : babyId
    // A new baby borrows the birthday of the one picked, and a rename keeps its own. Only the name
    // is unique.
    const record = { babyId: id, birthday, name: this.newText() }
    const content = isNew ? this.takePhoto() : undefined
    this.save(
      'AddBaby',
      id,
      record,
      () => app.saveBaby(record, content && `data:image/jpeg;base64,${content}`),
      () => content && this.photos.set(id, content),
    )
    return `${isNew ? 'adds' : 'renames'} baby ${id}`
  }

  private async rename(app: App) {
    const name = this.newText()
    // The name is drawn once, outside the closure, so a second try asks for the same one. The
    // phone's name serves as the id of the profile's story.
    this.save('UserMotherProfile', this.phone.name, { name }, () => app.rename(name))
    return `is called ${name}`
  }

  private async refresh(app: App) {
    // Neither awaited nor passed to `wait`: the person can go on to the next thing while the
    // dashboard loads.
    void app.refresh()
    return 'opens the dashboard'
  }
}
