import { afterMove, isThawed, isUsable, newContainer } from '#/services/milk/containerRules'
import { type MilkInventoryUpload } from '#/state/serverRecords'

import { type App } from '../app'
import { type Person } from '../person'

import { newEntry, saveEntry, shownEntries } from './entries'
import { anyBaby } from './family'
import { type Action } from './types'

export const anyLabel = ({ world: { random } }: Person) => ({
  containerType: random.whole(1, 2),
  location: random.whole(1, 2),
  number: String(random.whole(1, 9999)),
  tray: '1',
})

function newMilk(person: Person, createdFrom = ''): MilkInventoryUpload {
  const { random } = person.world
  return newContainer({
    id: random.uuid(),
    label: anyLabel(person),
    amount: random.whole(1, 9) * 30,
    unit: 'ml',
    trackAt: person.recentTime(),
    createdFrom,
  })
}

const stockOf = (app: App) =>
  app.read('VirtualFreezerSchema', { isDeleted: false, isConsumed: false })

async function usableMilk(person: Person, app: App) {
  return (await stockOf(app)).filter((milk) => isUsable(milk, person.world.timeline.now()))
}

function saveMilk(person: Person, milk: MilkInventoryUpload, work: () => Promise<boolean>) {
  return person.save('VirtualFreezerSchema', milk.id, milk, work)
}

export const pumpAndStore: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby) return undefined
  const entry = { ...newEntry(person, baby.babyId, 2), savedMilk: true }
  const milk = newMilk(person, entry.id)
  const withMilk = { ...entry, container: () => milk }
  person.wait(saveMilk(person, milk, () => saveEntry(person, app, withMilk)))
  return `pumps ${entry.id} and stores it as ${milk.id}`
}

export const addMilk: Action = async (person, app) => {
  const milk = newMilk(person)
  person.wait(saveMilk(person, milk, () => app.addMilk(milk)))
  return `adds milk ${milk.id}`
}

export const moveMilk: Action = async (person, app) => {
  const milk = person.choose((await usableMilk(person, app)).filter((each) => !isThawed(each)))
  if (!milk) return undefined
  const moved = { ...milk, ...afterMove(milk, person.world.timeline.now()) }
  person.wait(saveMilk(person, moved, () => app.moveMilk(milk.id, moved.location)))
  return `moves milk ${milk.id}`
}

/** Once the server has the new amount, the pumping entry gets it too. */
export const changeAmount: Action = async (person, app) => {
  const old = person.choose(await usableMilk(person, app))
  if (!old) return undefined
  const milk = { ...old, amount: old.amount + 5 }
  async function change() {
    let isAccepted = false
    await saveMilk(person, milk, async () => {
      const outcome = await app.correctMilk(milk)
      isAccepted = outcome.isAccepted
      return outcome.isWritten
    })
    const entry = (await shownEntries(app)).find(({ id }) => id === milk.createdFrom)
    if (!isAccepted || !entry?.inventory) return
    const corrected = { ...entry, amountTotal: milk.amount, amountTotalUnit: milk.unit }
    await person.save('Tracking', entry.id, corrected, () => app.correctSession(milk))
  }
  person.wait(change())
  return `changes the amount of milk ${milk.id}`
}

export const feedStoredMilk: Action = async (person, app) => {
  const [baby, milk] = [await anyBaby(person, app), person.choose(await usableMilk(person, app))]
  if (!baby || !milk) return undefined
  const bottle = {
    ...newEntry(person, baby.babyId, 3),
    ...app.feedFrom(milk, { amount: milk.amount, unit: milk.unit }),
  }
  person.wait(person.remove('VirtualFreezerSchema', milk.id, () => saveEntry(person, app, bottle)))
  return `feeds milk ${milk.id} as ${bottle.id}`
}

export const deleteMilk: Action = async (person, app) => {
  const milk = person.choose(await stockOf(app))
  if (!milk) return undefined
  person.wait(person.remove('VirtualFreezerSchema', milk.id, () => app.deleteMilk(milk.id)))
  return `deletes milk ${milk.id}`
}
