/** Whether all phones and the server have the same records in the end, and what the people asked for. */
import { type TrackingUpload } from '#/state/serverRecords'

import { type App } from '../app'
import { type Person } from '../person'
import { type World } from '../phone'
import { start } from '../world'

import { wrongAlerts } from './alerts'
import {
  author,
  expiryOf,
  gone,
  recordTypes,
  type SharedTable,
  type Values,
  valuesOf,
} from './values'
import { type RecordWishes, type Wish } from './wishes'

/** Each is a text that says which record, which value, and who. */
export interface Verdict {
  /** Changes that a phone has undone, or that never reached the server. */
  losses: string[]
  /** What phones and server show differently, and other faults. */
  problems: string[]
}

const minute = 60_000
const day = 24 * 60 * minute

/** What somebody has entered on the tablet goes out only when she has it again; it ends with its owner. */
async function passTabletRound({ timeline }: World, people: readonly Person[]) {
  const holder = people.find(({ phone }) => phone.name === 'tablet')
  for (const account of ['jonas', 'nora']) {
    for (const person of people) if (!person.phone.app?.isSignedIn()) void person.signIn()
    await timeline.advance(minute)
    if (!holder) continue
    if (holder.phone.account !== account) {
      void holder.passPhoneTo(account)
      await timeline.advance(minute)
      void holder.signIn()
      await timeline.advance(minute)
    }
    // What she has deleted here may have come back by another phone, and goes only once it is seen.
    void holder.phone.app?.refresh()
    await timeline.advance(15 * minute)
  }
}

/** All are online, nothing goes wrong any more, and what was refused has time to be tried again. */
async function calmDown(world: World, people: readonly Person[]): Promise<string[]> {
  const { timeline } = world
  // Only after a long time: otherwise the dashboard alone has to bring everything.
  const needsStatistics = timeline.now() - start > 10 * day
  const read = async (app: App) =>
    (await app.refresh()) &&
    (await app.openCaregivers()) &&
    (!needsStatistics || (await app.openStatistics('2000-01-01', '2099-12-31')))
  let problems: string[] = []
  for (const { phone } of people) {
    phone.connect(true)
    if (!phone.app) phone.start()
  }
  await timeline.advance(15 * minute)
  await passTabletRound(world, people)
  for (let round = 0; round < 3; round += 1) {
    await timeline.advance(15 * minute)
    problems = []
    for (const { phone } of people) {
      let isUpToDate = false
      if (phone.app) void read(phone.app).then((result) => (isUpToDate = result))
      await timeline.advance(minute)
      if (!isUpToDate) problems.push(`${phone.user} can't read everything from the server`)
    }
  }
  return problems
}

type AnyRecord = Partial<Pick<TrackingUpload, 'id' | 'babyId' | 'isMother' | 'inventory'>>

/** By id. */
type States = ReadonlyMap<string, Values>

const idOf = ({ id, babyId }: AnyRecord) => id ?? babyId ?? ''

const isUsedMilk = (record: object) => 'isConsumed' in record && Boolean(record.isConsumed)

/** Among the caregivers one row stands for the user herself. */
const isOwner = (record: object) => 'owner' in record && Boolean(record.owner)

const statesOf = (table: SharedTable, records: readonly AnyRecord[]): States =>
  new Map(records.map((record) => [idOf(record), valuesOf(table, record)]))

/** Which container in stock each entry shows. */
const linksOf = (records: readonly AnyRecord[], stock: States): States =>
  new Map(
    records.map((record) => {
      const milk = record.inventory?.id ?? ''
      return [idOf(record), new Map([['milk', stock.has(milk) ? milk : 'none']])]
    }),
  )

function differences(name: string, onPhone: States, onServer: States): string[] {
  return [...new Set([...onPhone.keys(), ...onServer.keys()])].flatMap((id) => {
    const [shown, stored] = [onPhone.get(id), onServer.get(id)]
    if (!shown || !stored) return `${id} is only ${shown ? `on ${name}'s phone` : 'on the server'}`
    return [...stored]
      .filter(([value, text]) => value !== author && shown.get(value) !== text)
      .map(([value, text]) => `${value} of ${id}: ${name} "${shown.get(value)}", server "${text}"`)
  })
}

/** What the server has for the family. Entries of a baby that is gone are shown by nobody. */
function familyRecords({ server: { store } }: World) {
  const isThere = ({ deletedAt }: { deletedAt?: number }) => !deletedAt
  const babies = store.all('babies').filter((baby) => isThere(baby) && baby.memberId === 'nora')
  const isShown = ({ isMother, babyId }: AnyRecord) =>
    isMother || !babyId || babies.some((baby) => baby.id === babyId)
  const milk = store.all('milkContainers').filter(isThere)
  const entries = store.all('trackings').filter((entry) => isThere(entry) && isShown(entry))
  const withMilk = entries.map((entry) => ({
    ...entry,
    inventory: milk.find(({ createdFrom }) => createdFrom === entry.id),
  }))
  return {
    isShown,
    records: {
      babies,
      milkContainers: milk,
      trackings: withMilk,
      caregivers: store.all('caregivers').filter(({ isDeleted }) => !isDeleted),
      accounts: store.all('accounts'),
      pumps: store.all('pumps').filter(({ deleteFlag }) => !deleteFlag),
    },
  }
}

/**
 * The server has the entry under a deleted baby, and this phone under another: it missed the move, or
 * its own move came too late. No phone can find that out. The server names such an entry in no list, not
 * even as deleted, and gives no reason for refusing it; a phone must not drop an entry on silence alone.
 */
function isOutOfReach({ server: { store } }: World, { id = '' }: AnyRecord): boolean {
  const babyId = store.get('trackings', id)?.babyId ?? ''
  return store.get('babies', babyId)?.deletedAt !== undefined
}

async function comparePhone(world: World, { phone }: Person): Promise<string[]> {
  const { app, user: name, account } = phone
  if (!app) return [`${name} is off`]
  const { isShown, records } = familyRecords(world)
  const stock = statesOf('milkContainers', records.milkContainers)
  const problems = app.errors().map((error) => `${name}: ${error}`)
  const tables = ['babies', 'milkContainers', 'trackings'] as const
  for (const table of account === 'nora' ? ([...tables, 'caregivers'] as const) : tables) {
    const stored: readonly (AnyRecord & { isDeleted: boolean; isSync: boolean })[] = (
      await app.read(recordTypes[table])
    ).filter((each) => isShown(each) && !isOutOfReach(world, each) && !isOwner(each))
    // A used container may stay on the phone for its entries; it is not in stock.
    const shown = stored.filter((record) => !record.isDeleted && !isUsedMilk(record))
    // Nobody sees another one's contractions.
    const onServer: readonly (AnyRecord & { memberId?: string })[] = records[table]
    const forPhone = onServer.filter(({ isMother, memberId }) => !isMother || memberId === account)
    problems.push(
      ...differences(name, statesOf(table, shown), statesOf(table, forPhone)),
      ...differences(name, linksOf(shown, stock), linksOf(forPhone, stock)),
      ...stored
        // The server goes on listing a caregiver who was dismissed.
        .filter(({ isSync, isDeleted }) => !isSync || (isDeleted && table !== 'caregivers'))
        .map((record) => `${name} never got rid of ${JSON.stringify(record)}`),
    )
  }
  const alerts = wrongAlerts(app.alerts(), records.milkContainers, world.timeline.now())
  problems.push(...alerts.map((problem) => `${name} ${problem}`))
  const [profile] = await app.read('UserMotherProfile')
  if (!profile?.isSync) problems.push(`${name} never got rid of the profile`)
  const own = (record: object) => new Map([[account, valuesOf('accounts', record)]])
  const onServer = records.accounts.find(({ id }) => id === account) ?? {}
  return [...problems, ...differences(name, own(profile ?? {}), own(onServer))]
}

/**
 * Somebody else's later change of the value took its place, or the milk expires sooner elsewhere. Who
 * changes a value back to what it was before the phone has sent anything has changed nothing.
 */
function isOvertaken({ witness }: World, { table, id }: RecordWishes, name: string, wish: Wish) {
  const { by, madeAt: moment } = wish
  if (witness.knownTo(by, { table, id, name, moment }) === wish.value) return true
  const latest = witness.latest(table, id, name)
  if (!latest || latest.by === by) return false
  if (name === 'place') return expiryOf(latest.text) <= expiryOf(wish.value)
  return latest.at > wish.madeAt
}

/** Two people may each correct one side of a feed, and then nobody has entered the whole. */
function isSumOfSides(name: string, state: Values): boolean {
  const [left, right, total] = ['Left', 'Right', 'Total'].map((part) =>
    Number(state.get(`duration${part}`)),
  )
  return name === 'durationTotal' && (left ?? 0) + (right ?? 0) === total
}

/** What people asked for of a record that the server still has. */
function lostValues(world: World, wishes: RecordWishes, state: Values): string[] {
  const { table, id } = wishes
  return wishes
    .names()
    .filter((name) => !wishes.unsettled.has(name) && !isSumOfSides(name, state))
    .flatMap((name) => {
      const value = state.get(name) ?? ''
      const possible = wishes.possible(name)
      if (!possible.includes(value)) {
        return `${table}.${name} of ${id} is "${value}", and not "${possible.join('" or "')}"`
      }
      return wishes
        .due(name)
        .filter((wish) => !wish.hasArrived && wish.value !== value)
        .filter((wish) => !isOvertaken(world, wishes, name, wish))
        .map(({ by, value: text }) => `${table}.${name} of ${id}: "${text}" of ${by} never arrived`)
    })
}

/** What the people know to be true of a record, against what the server has in the end. */
function judge(world: World, wishes: RecordWishes, state: Values | undefined): string[] {
  const { table, id, unsettled } = wishes
  const deletions = wishes.of(gone)
  const isDeleted = wishes.due(gone).some(({ value }) => value)
  if (table !== 'pumps' && isDeleted && !unsettled.has(gone)) {
    return state ? [`${table} ${id} was deleted and is there`] : []
  }
  if (state) return lostValues(world, wishes, state)
  return deletions.length > 0 || !wishes.isAnySaved() ? [] : [`${table} ${id} is lost`]
}

function findLosses(world: World): string[] {
  const { isShown, records } = familyRecords(world)
  return world.wishes.all().flatMap((wishes) => {
    const { table, id } = wishes
    const ofBabies = wishes.of('babyId').map(({ value }) => value)
    const isBabyGone = ofBabies.some((babyId) => !isShown({ babyId }))
    // It went with its baby, before or after it reached the server.
    const hasArrived = world.server.store.has('trackings', id)
    if (hasArrived ? isOutOfReach(world, wishes) : isBabyGone) return []
    if (isBabyGone) wishes.unsettled.add('babyId')
    return judge(world, wishes, statesOf(table, records[table]).get(id))
  })
}

/** The photos of what there is in the end. */
function missingPhotos(world: World): string[] {
  const { photos, server } = world
  const { records } = familyRecords(world)
  const shown = [
    ...records.trackings.map(({ picture = '' }) => picture),
    ...records.babies.map(({ id }) => id),
  ]
  return shown
    .filter((id) => {
      const stored = server.store.get('pictures', id)?.base64 ?? ''
      return photos.has(id) && !Object.values(photos.get(id) ?? {}).includes(stored)
    })
    .map((id) => `The server lacks photo ${id}`)
}

export async function findProblems(world: World, people: readonly Person[]): Promise<Verdict> {
  const problems = await calmDown(world, people)
  for (const person of people) problems.push(...(await person.look()))
  for (const person of people) problems.push(...(await comparePhone(world, person)))
  return {
    losses: [...world.witness.losses.map(({ text }) => text), ...findLosses(world)],
    problems: [...problems, ...missingPhotos(world)],
  }
}
