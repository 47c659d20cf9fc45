import { type App } from '../app'
import { type Person } from '../person'

import { type Action } from './types'

const day = 24 * 60 * 60_000

/** A day that nobody has named yet. */
const newDay = ({ world }: Person, from: string) =>
  new Date(Date.parse(from) + world.newNumber() * day).toISOString().slice(0, 10)

export async function anyBaby(person: Person, app: App) {
  return person.choose(await app.read('AddBaby', { isDeleted: false }))
}

/** Only the mother adds and deletes: a caregiver who deletes her baby leaves the family. */
export const addOrDeleteBaby: Action = async (person, app) => {
  if (!person.isMother) return undefined
  const { random, photos } = person.world
  const babies = await app.read('AddBaby', { isDeleted: false })
  const baby = person.choose(babies)
  if (baby && babies.length > 2 && random.chance(0.3)) {
    const { babyId } = baby
    // An unsent photo goes with its baby, even if another's edit brings the baby back.
    photos.delete(babyId)
    person.wait(person.remove('babies', babyId, () => app.deleteBaby(babyId)))
    return `deletes baby ${babyId}`
  }
  if (babies.length > 3) return undefined
  const id = random.uuid()
  const record = { babyId: id, birthday: newDay(person, '2024-01-01'), name: person.newText() }
  const photo = person.takePhoto()
  const saving = person.create('babies', { ...record, id }, () => app.addBaby(record, photo.uri))
  person.wait(saving.then((isSaved) => isSaved && person.keepPhoto(id, photo.base64)))
  return `adds baby ${id}`
}

/** One field of the baby's page, which was opened some time ago. */
export const changeBaby: Action = async (person, app) => {
  const { random, timeline, newNumber } = person.world
  const opened = await anyBaby(person, app)
  if (!opened) return undefined
  const { babyId } = opened
  const entered = random.pick<Parameters<App['saveBabyPage']>[1]>([
    { name: person.newText() },
    { birthday: newDay(person, '2024-01-01') },
    { weight: newNumber() / 100 },
    { height: newNumber() / 10 },
    { gender: random.whole(1, 2) },
  ])
  const changes = app.babyChangesOf(opened, entered)
  const save = () => person.save('babies', babyId, changes, () => app.saveBabyPage(opened, entered))
  person.wait(timeline.wait(random.pick([0, 3000, 60_000])).then(save))
  return `changes the ${Object.keys(entered)[0]} of baby ${babyId}`
}

export const chooseSex: Action = async (person, app) => {
  const { babyId, gender: shown } = (await app.selectedBaby()) ?? {}
  if (!babyId) return undefined
  const gender = shown === 1 ? 2 : 1
  person.wait(person.save('babies', babyId, { gender }, () => app.chooseSex(gender)))
  return `chooses the sex of baby ${babyId}`
}

export const switchBaby: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby) return undefined
  person.wait(app.switchBaby(baby.babyId))
  return `switches to baby ${baby.babyId}`
}

/** Only one phone does. What another took when it added the baby may still be under way. */
export const changeBabyPhoto: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby || person.phone.user !== 'nora') return undefined
  const { photos } = person.world
  const photo = person.takePhoto()
  const { babyId } = baby
  const earlier = photos.get(babyId)
  photos.delete(babyId)
  const saving = app.saveBabyPhoto(babyId, photo.uri)
  person.wait(saving.then((isSaved) => isSaved && person.keepPhoto(babyId, photo.base64, earlier)))
  return `photographs baby ${babyId}`
}

/** One field of a caregiver's page. */
export const changeCaregiver: Action = async (person, app) => {
  const { random } = person.world
  const row = person.choose(await app.read('CaregiverSchema', { owner: false, isDeleted: false }))
  if (!row || !person.isMother) return undefined
  const { id } = row
  const change = random.pick([{ name: person.newText() }, { role: 1 + (row.role % 17) }])
  person.wait(person.save('caregivers', id, change, () => app.changeCaregiver({ id, ...change })))
  return `changes the ${Object.keys(change)[0]} of caregiver ${id}`
}

export const openCaregivers: Action = async (person, app) => {
  if (!person.isMother) return undefined
  person.wait(app.openCaregivers())
  return 'looks at the caregivers'
}

/** Own page, units or newsletter: each screen first asks for the profile. */
export const changeProfile: Action = async (person, app) => {
  const name = person.newText()
  const dates = { backToWorkDate: newDay(person, '2027-01-01'), backToWorkStatus: 1 }
  async function change() {
    await app.openProfile()
    const [shown] = await app.read('UserMotherProfile')
    const units = shown?.mother?.units === 'imperial' ? 'metrical' : 'imperial'
    const isOptedInForEmail = !shown?.mother?.isOptedInForEmail
    const [values, save] = person.world.random.pick<[object, () => Promise<boolean>]>([
      [{ name }, () => app.changeOwnPage({ name })],
      [dates, () => app.changeOwnPage(dates)],
      [{ units }, () => app.chooseUnits(units)],
      [{ isOptedInForEmail }, () => app.subscribe(isOptedInForEmail)],
    ])
    await person.save('accounts', person.phone.account, values, save)
  }
  person.wait(change())
  return 'changes the profile'
}

/** One who has joined stays: she is on one of the phones. */
export const addOrDismissCaregiver: Action = async (person, app) => {
  if (!person.isMother) return undefined
  const { random } = person.world
  const rows = await app.read('CaregiverSchema', { owner: false, isDeleted: false })
  const row = person.choose(rows.filter(({ status }) => status !== 1))
  if (row && random.chance(0.4)) {
    if (!app.isOnline()) return undefined
    person.wait(person.remove('caregivers', row.id, () => app.dismissCaregiver(row.id)))
    return `dismisses caregiver ${row.id}`
  }
  if (rows.length > 5) return undefined
  const record = {
    id: random.uuid(),
    name: person.newText(),
    role: random.whole(1, 17),
    avatar: '',
  }
  person.wait(person.create('caregivers', record, () => app.addCaregiver(record)))
  return `adds caregiver ${record.id}`
}
