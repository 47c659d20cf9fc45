import { type MilkInventoryUpload } from '#/state/serverRecords'

import { type App } from '../app'
import { type Person } from '../person'
import { toVersion } from '../story'

import { edited, newEntry, saveEntry, shownEntries } from './entries'
import { anyBaby } from './family'
import { type Action } from './types'

function newMilk(person: Person, createdFrom = ''): MilkInventoryUpload {
  const { random } = person.world
  return {
    id: random.uuid(),
    trackingMethod: createdFrom ? 1 : 2,
    trackAt: person.recentTime(),
    location: 1,
    tray: 1,
    containerType: 1,
    number: random.whole(1, 99),
    amount: random.whole(1, 9) * 30,
    unit: 'ml',
    createdFrom,
    isConsumed: false,
    consumedBy: '',
    consumedAt: '',
    isExpired: false,
    expireAt: '',
    movedAt: '',
  }
}

/** In stock, in the form in which it is uploaded. */
async function anyMilk(person: Person, app: App): Promise<MilkInventoryUpload | undefined> {
  const stock = await app.read('VirtualFreezerSchema', { isDeleted: false, isConsumed: false })
  return person.choose(stock.map(({ isSync, userId, isDeleted, ...milk }) => milk))
}

function saveMilk(person: Person, app: App, milk: MilkInventoryUpload) {
  return person.save('VirtualFreezerSchema', milk.id, milk, () => app.saveMilk(milk))
}

/** Online the entry goes without its container, which follows it. Offline they are one write. */
export const pumpAndStore: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby) return undefined
  const entry = { ...newEntry(person, baby.babyId, 2), savedMilk: true }
  const milk = newMilk(person, entry.id)
  if (app.isOnline()) {
    const saving = saveEntry(person, app, entry)
    person.wait(saving.then((isSaved) => isSaved && saveMilk(person, app, milk)))
  } else {
    const saveBoth = async () =>
      (await saveEntry(person, app, { ...entry, inventory: milk })) && app.saveMilk(milk)
    person.wait(person.save('VirtualFreezerSchema', milk.id, milk, saveBoth))
  }
  return `pumps ${entry.id} and stores it as ${milk.id}`
}

export const addMilk: Action = async (person, app) => {
  const milk = newMilk(person)
  person.wait(saveMilk(person, app, milk))
  return `adds milk ${milk.id}`
}

export const moveMilk: Action = async (person, app) => {
  const milk = await anyMilk(person, app)
  if (!milk) return undefined
  const location = person.world.random.whole(1, 2)
  person.wait(saveMilk(person, app, { ...milk, location, movedAt: person.newText() }))
  return `moves milk ${milk.id}`
}

/** Online, the pumping entry is then sent again, with a copy of the container inside. */
export const changeAmount: Action = async (person, app) => {
  const old = await anyMilk(person, app)
  if (!old) return undefined
  const milk = { ...old, amount: old.amount + 5 }
  const entry = (await shownEntries(app)).find(({ id }) => id === milk.createdFrom)
  async function change() {
    if (!(await saveMilk(person, app, milk)) || !entry || !app.isOnline()) return
    const story = person.world.stories.of('VirtualFreezerSchema', milk.id)
    story.isTried(person.phone.name, toVersion('VirtualFreezerSchema', milk))
    await saveEntry(person, app, { ...edited(person, entry), inventory: milk }, true)
  }
  person.wait(change())
  return `changes the amount of milk ${milk.id}`
}

/** The bottle is saved first; then its container leaves the stock. */
export const feedStoredMilk: Action = async (person, app) => {
  const [baby, milk] = [await anyBaby(person, app), await anyMilk(person, app)]
  if (!baby || !milk) return undefined
  const bottle = { ...newEntry(person, baby.babyId, 3), feedType: 4, savedMilk: true }
  const useUp = () =>
    person.remove('VirtualFreezerSchema', milk.id, () => app.useMilk(milk, bottle))
  person.wait(saveEntry(person, app, bottle).then((isSaved) => (isSaved ? useUp() : undefined)))
  return `feeds milk ${milk.id} as ${bottle.id}`
}

export const deleteMilk: Action = async (person, app) => {
  const milk = await anyMilk(person, app)
  if (!milk) return undefined
  person.wait(person.remove('VirtualFreezerSchema', milk.id, () => app.deleteMilk(milk.id)))
  return `deletes milk ${milk.id}`
}
