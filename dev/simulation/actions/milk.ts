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

export const pumpAndStore: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby) return undefined
  const entry = { ...newEntry(person, baby.babyId, 2), savedMilk: true }
  const milk = newMilk(person, entry.id)
  const withMilk = { ...entry, container: () => milk }
  person.wait(person.create('milkContainers', milk, () => saveEntry(person, app, withMilk)))
  return `pumps ${entry.id} and stores it as ${milk.id}`
}

export const addMilk: Action = async (person, app) => {
  const milk = newMilk(person)
  person.wait(person.create('milkContainers', milk, () => app.addMilk(milk)))
  return `adds milk ${milk.id}`
}

/** If somebody else has moved it meanwhile, the app may leave it at that. */
export const moveMilk: Action = async (person, app) => {
  const { timeline } = person.world
  const milk = person.choose((await usableMilk(person, app)).filter((each) => !isThawed(each)))
  if (!milk) return undefined
  const { id } = milk
  const moved = afterMove(milk, timeline.now())
  const move = async () => {
    if (!(await app.moveMilk(id, moved.location))) return false
    const [stored] = await app.read('VirtualFreezerSchema', { id })
    return stored?.movedAt === moved.movedAt
  }
  person.wait(person.saveOnce('milkContainers', id, moved, move))
  return `moves milk ${id}`
}

/** Once the server has the new amount, the pumping entry gets it too. */
export const changeAmount: Action = async (person, app) => {
  const old = person.choose(await usableMilk(person, app))
  if (!old) return undefined
  const milk = { ...old, amount: person.world.newNumber() }
  const { id, amount, unit, createdFrom } = milk
  async function change() {
    let isAccepted = false
    await person.save('milkContainers', id, { amount, unit }, async () => {
      const outcome = await app.correctMilk(milk)
      isAccepted = outcome.isAccepted
      return outcome.isWritten
    })
    const entry = (await shownEntries(app)).find((each) => each.id === createdFrom)
    if (!isAccepted || !entry?.inventory) return
    const sides = { amountLeft: amount / 2, amountRight: amount / 2 }
    const amounts = { ...sides, amountTotal: amount, amountTotalUnit: unit }
    await person.save('trackings', entry.id, amounts, () => app.correctSession(milk))
  }
  person.wait(change())
  return `changes the amount of milk ${id}`
}

export const feedStoredMilk: Action = async (person, app) => {
  const [baby, milk] = [await anyBaby(person, app), person.choose(await usableMilk(person, app))]
  if (!baby || !milk) return undefined
  const bottle = {
    ...newEntry(person, baby.babyId, 3),
    ...app.feedFrom(milk, { amount: milk.amount, unit: milk.unit }),
  }
  person.wait(person.remove('milkContainers', milk.id, () => saveEntry(person, app, bottle)))
  return `feeds milk ${milk.id} as ${bottle.id}`
}

export const deleteMilk: Action = async (person, app) => {
  const milk = person.choose(await stockOf(app))
  if (!milk) return undefined
  person.wait(person.remove('milkContainers', milk.id, () => app.deleteMilk(milk.id)))
  return `deletes milk ${milk.id}`
}
