/** Whether two phones and the server have the same records in the end, and the right ones. */
import { type TrackingUpload } from '#/state/serverRecords'

import { wrongAlerts } from './alerts'
import { type App } from './app'
import { type Phone, type World } from './phone'
import { type RecordType, type Story, toVersion } from './story'

const minute = 60_000
const day = 24 * 60 * minute

/** All are online, nothing goes wrong any more, and what was refused has time to be tried again. */
async function calmDown(
  { timeline }: World,
  phones: readonly Phone[],
  start: number,
): Promise<string[]> {
  // Only after a long time: otherwise the dashboard alone has to bring everything.
  const needsStatistics = timeline.now() - start > 10 * day
  const read = async (app: App) =>
    (await app.refresh()) &&
    (!needsStatistics || (await app.openStatistics('2000-01-01', '2099-12-31')))
  let problems: string[] = []
  for (const phone of phones) {
    phone.connect(true)
    if (!phone.app) phone.start()
  }
  for (let round = 0; round < 3; round += 1) {
    await timeline.advance(15 * minute)
    problems = []
    for (const phone of phones) {
      let isUpToDate = false
      if (phone.app) void read(phone.app).then((result) => (isUpToDate = result))
      await timeline.advance(minute)
      if (!isUpToDate) problems.push(`${phone.name} can't read everything from the server`)
    }
  }
  return problems
}

/** By id. */
type States = ReadonlyMap<string, string>

type AnyRecord = Partial<Pick<TrackingUpload, 'id' | 'babyId' | 'isMother' | 'inventory'>>

const idOf = ({ id, babyId }: AnyRecord) => id ?? babyId ?? ''

const isUsedMilk = (record: object) => 'isConsumed' in record && Boolean(record.isConsumed)

const statesOf = (type: RecordType, records: readonly AnyRecord[]): States =>
  new Map(records.map((record) => [idOf(record), toVersion(type, record)]))

/** Which container in stock each entry shows. */
const linksOf = (records: readonly AnyRecord[], stock: States): States =>
  new Map(
    records.map((record) => {
      const milk = record.inventory?.id ?? ''
      return [idOf(record), stock.has(milk) ? milk : 'no milk']
    }),
  )

function differences(name: string, onPhone: States, onServer: States): string[] {
  return [...new Set([...onPhone.keys(), ...onServer.keys()])]
    .filter((id) => onPhone.get(id) !== onServer.get(id))
    .map((id) => `${id}: ${name} has ${onPhone.get(id)}, the server ${onServer.get(id)}`)
}

/** What the server has for the family. Entries of a baby that is gone are shown by nobody. */
function familyRecords(world: World) {
  const { store } = world.server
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
  const people = store.all('accounts').map(({ id, mother }) => ({ id, name: mother.name }))
  return {
    isShown,
    records: {
      AddBaby: babies,
      VirtualFreezerSchema: milk,
      Tracking: withMilk,
      UserMotherProfile: people,
    },
  }
}

/**
 * The server has the entry under a deleted baby, and this phone under another: it missed the move, or
 * its own move came too late. No phone can find that out. The server names such an entry in no list, not
 * even as deleted, and gives no reason for refusing it; a phone must not drop an entry on silence alone.
 */
function isOutOfReach(world: World, { id = '' }: AnyRecord): boolean {
  const babyId = world.server.store.get('trackings', id)?.babyId ?? ''
  return world.server.store.get('babies', babyId)?.deletedAt !== undefined
}

async function comparePhone(world: World, { name, app }: Phone): Promise<string[]> {
  if (!app) return [`${name} is off`]
  const { isShown, records } = familyRecords(world)
  const stock = statesOf('VirtualFreezerSchema', records.VirtualFreezerSchema)
  const problems = app.errors().map((error) => `${name}: ${error}`)
  for (const type of ['AddBaby', 'VirtualFreezerSchema', 'Tracking'] as const) {
    const stored = (await app.read(type)).filter(
      (each) => isShown(each) && !isOutOfReach(world, each),
    )
    // A used container may stay on the phone for its entries; it is not in stock.
    const shown = stored.filter((record) => !record.isDeleted && !isUsedMilk(record))
    // Nobody sees another one's contractions.
    const onServer: readonly (AnyRecord & { memberId?: string })[] = records[type]
    const forPhone = onServer.filter(({ isMother, memberId }) => !isMother || memberId === name)
    problems.push(
      ...differences(name, statesOf(type, shown), statesOf(type, forPhone)),
      ...differences(name, linksOf(shown, stock), linksOf(forPhone, stock)),
      ...stored
        .filter(({ isSync, isDeleted }) => isDeleted || !isSync)
        .map((record) => `${name} never got rid of ${JSON.stringify(record)}`),
    )
  }
  const alerts = wrongAlerts(app.alerts(), records.VirtualFreezerSchema, world.timeline.now())
  problems.push(...alerts.map((problem) => `${name} ${problem}`))
  const [profile] = await app.read('UserMotherProfile')
  const onServer = records.UserMotherProfile.find(({ id }) => id === name)
  if (!profile?.isSync || profile.mother?.name !== onServer?.name) {
    problems.push(`${name} is called ${profile?.mother?.name}, by the server ${onServer?.name}`)
  }
  return problems
}

/** What the people know to be true of a record, against what the server has in the end. */
function judge({ server, stories }: World, story: Story, state: string | undefined): string[] {
  const { type, id, deletion } = story
  const wrong = (what: string) => [`${type} ${id} ${what}: ${state}`]
  const staysDeleted = deletion === 'done' && !(server.temper.isBare && story.mayBeRevived())
  if (staysDeleted) return state === undefined ? [] : wrong('was deleted and is there')
  if (state === undefined) return deletion || story.saved.size === 0 ? [] : wrong('is lost')
  const possible = story.possibleStates().flatMap((each) => stories.outcomesOf(story, each))
  return possible.includes(state) ? [] : wrong(`should be one of ${possible.join(' ')}`)
}

function compareWithStories(world: World): string[] {
  const { isShown, records } = familyRecords(world)
  return world.stories.all().flatMap((story) => {
    const state = statesOf(story.type, records[story.type]).get(story.id)
    const isBabyGone = [...story.ofBabies].some((babyId) => !isShown({ babyId }))
    // It went with its baby, before or after it reached the server.
    const hasArrived = world.server.store.has('trackings', story.id)
    if (hasArrived ? isOutOfReach(world, story) : isBabyGone) return []
    return judge(world, story, state)
  })
}

/** The photos of what there is in the end, as they were taken. */
function missingPhotos(world: World): string[] {
  const { photos } = world
  const { records } = familyRecords(world)
  const shown = [
    ...records.Tracking.map(({ picture = '' }) => picture),
    ...records.AddBaby.map(({ id }) => id),
  ]
  return shown
    .filter((id) => photos.has(id))
    .filter((id) => photos.get(id) !== world.server.store.get('pictures', id)?.base64)
    .map((id) => `The server lacks photo ${id}`)
}

/** Resolves to what is wrong: nothing, if all is well. */
export async function findProblems(
  world: World,
  phones: readonly Phone[],
  start: number,
): Promise<string[]> {
  const problems = await calmDown(world, phones, start)
  for (const phone of phones) problems.push(...(await comparePhone(world, phone)))
  return [...problems, ...compareWithStories(world), ...missingPhotos(world)]
}
