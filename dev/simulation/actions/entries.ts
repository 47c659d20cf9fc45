import { type TrackingUpload } from '#/state/serverRecords'

import { type App } from '../app'
import { type Person } from '../person'

import { anyBaby } from './family'
import { type Action } from './types'

const ofPump = { pumpId: 'pump', pumpRecordId: 0, devicePattern: 0, deviceLevel: 4 }

/** What an entry of its type has. */
function details(person: Person, trackingType: number): Partial<TrackingUpload> {
  const { random } = person.world
  const seconds = () => random.pick([0, 300, 600])
  const [durationLeft, durationRight] = [seconds(), seconds()]
  const forms: Record<number, Partial<TrackingUpload>> = {
    1: { durationLeft, durationRight, durationTotal: durationLeft + durationRight },
    2: {
      amountTotal: random.whole(0, 5) * 30,
      amountTotalUnit: 'ml',
      ...(random.chance(0.5) && ofPump),
    },
    3: { amountTotal: random.whole(0, 5) * 30, amountTotalUnit: 'ml', feedType: 1 },
    4: { batchType: random.whole(1, 3) },
    5: { durationTotal: 1800 },
    6: { weight: 3500, weightUnit: 'gram' },
    7: { height: 520, heightUnit: 'mm' },
  }
  return { ...forms[trackingType], remark: person.newText(), quickTracking: false, confirmed: true }
}

export function newEntry(person: Person, babyId: string, trackingType: number): TrackingUpload {
  const id = person.world.random.uuid()
  person.lastEntry = id
  return {
    id,
    babyId,
    trackingType,
    trackAt: person.recentTime(),
    ...details(person, trackingType),
  }
}

/** Now and then with a photo. */
export async function saveEntry(
  person: Person,
  app: App,
  entry: Parameters<App['saveEntry']>[0],
): Promise<boolean> {
  const { random } = person.world
  const photo = random.chance(0.2) ? person.takePhoto() : undefined
  const record = { ...entry, picture: photo ? random.uuid() : '' }
  const isSaved = await person.create('trackings', record, () => app.saveEntry(record, photo?.uri))
  if (isSaved && photo) person.keepPhoto(record.picture, photo.base64)
  return isSaved
}

/** Of a baby that the app shows, or of the mother. */
export async function shownEntries(app: App) {
  const babies = (await app.read('AddBaby', { isDeleted: false })).map(({ babyId }) => babyId)
  const entries = await app.read('Tracking', { isDeleted: false })
  return entries.filter(({ isMother, babyId }) => isMother || babies.includes(babyId))
}

export async function anyEntry(person: Person, app: App) {
  const shown = await shownEntries(app)
  const entry = shown.find(({ id }) => id === person.lastEntry) ?? person.choose(shown)
  person.lastEntry = person.world.random.chance(0.6) ? entry?.id : undefined
  return entry
}

export const addEntry: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby) return undefined
  const entry = newEntry(person, baby.babyId, person.world.random.pick([1, 2, 2, 3, 4, 5, 6, 7]))
  person.wait(saveEntry(person, app, entry))
  return `adds entry ${entry.id}`
}

export const deleteEntry: Action = async (person, app) => {
  const entry = await anyEntry(person, app)
  if (!entry) return undefined
  if (app.isOnline() && person.world.random.chance(0.3)) {
    person.wait(person.remove('trackings', entry.id, () => app.deleteSelected([entry])))
    return `selects and deletes entry ${entry.id}`
  }
  const way = person.world.random.pick([app.swipeAway, app.deleteOpened])
  const remove = () => person.remove('trackings', entry.id, () => way(entry))
  const milk = entry.inventory
  const takesMilk = milk && !milk.isConsumed && !milk.isDeleted
  person.wait(takesMilk ? person.remove('milkContainers', milk.id, remove) : remove())
  return `deletes entry ${entry.id}`
}

export const addContraction: Action = async (person, app) => {
  const { random } = person.world
  const [id, trackAt, remark] = [random.uuid(), person.recentTime(), person.newText()]
  const values = { id, frequency: 300, painLevel: random.whole(0, 5) }
  const record = { ...values, trackingType: 1, isMother: true, trackAt, remark, durationTotal: 60 }
  const timed = { ...values, start: Date.parse(trackAt), duration: 60, note: remark }
  person.wait(person.create('trackings', record, () => app.saveContraction(timed)))
  return `adds contraction ${id}`
}
