import { type App } from '../app'
import { type Person } from '../person'

import { type Action } from './types'

export async function anyBaby(person: Person, app: App) {
  return person.choose(await app.read('AddBaby', { isDeleted: false }))
}

/** Only the mother adds and deletes: a caregiver who deletes her baby leaves the family. */
export const changeBabies: Action = async (person, app) => {
  const { random, photos } = person.world
  const babies = await app.read('AddBaby', { isDeleted: false })
  const baby = person.choose(babies)
  if (!baby) return undefined
  const { babyId, birthday } = baby
  if (random.chance(0.3)) {
    person.wait(app.switchBaby(babyId))
    return `switches to baby ${babyId}`
  }
  const isMother = person.phone.name === 'nora'
  if (isMother && random.chance(0.3) && babies.length > 2) {
    // An unsent photo goes with its baby, even if another's edit brings the baby back.
    photos.delete(babyId)
    person.wait(person.remove('AddBaby', babyId, () => app.deleteBaby(babyId)))
    return `deletes baby ${babyId}`
  }
  const isNew = isMother && babies.length < 4 && random.chance(0.5)
  const id = isNew ? random.uuid() : babyId
  const record = { babyId: id, birthday, name: person.newText() }
  const photo = isNew ? person.takePhoto() : undefined
  const saving = person.save('AddBaby', id, record, () => app.saveBaby(record, photo?.uri))
  person.wait(saving.then((isSaved) => isSaved && photo && photos.set(id, photo.base64)))
  return `${isNew ? 'adds' : 'renames'} baby ${id}`
}

/** Only the mother does, so that it is known which photo is the last. */
export const changeBabyPhoto: Action = async (person, app) => {
  const baby = await anyBaby(person, app)
  if (!baby || person.phone.name !== 'nora') return undefined
  const { photos } = person.world
  const photo = person.takePhoto()
  photos.delete(baby.babyId)
  const saving = app.saveBabyPhoto(baby.babyId, photo.uri)
  person.wait(saving.then((isSaved) => isSaved && photos.set(baby.babyId, photo.base64)))
  return `photographs baby ${baby.babyId}`
}

export const rename: Action = async (person, app) => {
  const name = person.newText()
  person.wait(person.save('UserMotherProfile', person.phone.name, { name }, () => app.rename(name)))
  return `is called ${name}`
}
