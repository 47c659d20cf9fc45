import { type Action } from './types'

const models = ['Strideo', 'Glimra', 'Orrin'] as const

/** Each phone may show the list of pumps as it was some time ago. */
export const changePumps: Action = async (person, app) => {
  const { random } = person.world
  const account = app.userName()
  if (!account || !app.isOnline()) return undefined
  const name = random.pick(models)
  const id = `${person.phone.account} ${name}`
  const isRegistered = app.shownPumps().some(({ pumpId }) => pumpId === name)
  if (isRegistered && random.chance(0.5)) {
    app.reportHours({ account, pumpId: name }, person.world.newNumber())
    return `hears the hours of pump ${id}`
  }
  person.wait(
    isRegistered
      ? person.remove('pumps', id, () => app.removePump(name))
      : person.save('pumps', id, { name, isDeleted: false }, () => app.registerPump(name, name)),
  )
  return `${isRegistered ? 'removes' : 'registers'} pump ${id}`
}

export const openPumps: Action = async (person, app) => {
  person.wait(app.listPumps())
  return 'looks at the pumps'
}
