/** An entry is opened on its edit screen, one thing is changed, and some time later it is saved. */
import { type Tracking } from '#/storage/records'

import { type App } from '../app'
import { type Person } from '../person'
import { type Entered } from '../screens/edits'

import { anyEntry, shownEntries } from './entries'
import { anyBaby } from './family'
import { anyLabel } from './milk'
import { type Action } from './types'

/** Only its author stores a session's milk: two people can't both have it in their hands. */
function canStore({ world, phone }: Person, app: App, item: Tracking): boolean {
  return item.memberId === phone.account && app.canStoreMilk(item, world.timeline.now())
}

/** Something that only entries of its kind have; of stored milk that was fed, nothing. */
function changeOfKind(person: Person, app: App, item: Tracking): Entered {
  const { random, newNumber } = person.world
  const { isBadSession, trackingType } = item
  if (item.isMother) return { pain: random.whole(0, 5) }
  switch (trackingType) {
    case 1:
      return random.pick<Entered>([
        { left: newNumber() },
        { right: newNumber() },
        { isBadSession: !isBadSession },
      ])
    case 2: {
      const amount = app.isMilkGone(item) ? undefined : newNumber()
      if (canStore(person, app, item) && random.chance(0.5)) {
        return { amount, container: { id: random.uuid(), label: anyLabel(person) } }
      }
      return random.pick<Entered>([{ amount }, { amount }, { seconds: newNumber() }])
    }
    case 3:
      return app.isFromStock(item) ? {} : { amount: newNumber() }
    case 4:
      return { nappy: random.pick(['pee', 'poo', 'both']) }
    case 5:
      return { seconds: newNumber() }
    case 6:
      return { kilograms: newNumber() / 100 }
    default:
      return { centimetres: newNumber() / 10 }
  }
}

async function oneChange(person: Person, app: App, item: Tracking): Promise<Entered> {
  const { random } = person.world
  const thing = random.pick(['note', 'note', 'time', 'photo', 'baby', 'own', 'own', 'own'])
  if (thing === 'own') return changeOfKind(person, app, item)
  if (thing === 'note' || item.isMother) return { note: person.newText() }
  if (thing === 'time') return { time: person.recentTime() }
  if (thing === 'baby') return { babyId: (await anyBaby(person, app))?.babyId }
  return { photo: random.chance(0.7) ? { id: random.uuid(), ...person.takePhoto() } : { id: '' } }
}

/** What the user changes, as the server will have it: of the entry, and of its milk. */
function changesOf(app: App, item: Tracking, entered: Entered) {
  const { container, containerVolume, picture, ...entry } = app.entryChangesOf(item, entered)
  return {
    entry: { ...entry, ...(picture && { picture: picture.id }) },
    milk: containerVolume ?? container?.(item),
  }
}

async function edit(person: Person, app: App, opened: Tracking, entered: Entered) {
  const { random, timeline, photos } = person.world
  await timeline.wait(random.pick([0, 3000, 60_000]))
  const { id } = opened
  const item = await app.shownEntry(id)
  if (!item) return
  const { entry, milk } = changesOf(app, item, entered)
  const work = () => app.editEntry(id, entered)
  const isSaved = await (milk
    ? person.saveOnce('milkContainers', milk.id, milk, () =>
        // A second press would store the milk as of that moment.
        person.saveOnce('trackings', id, entry, work),
      )
    : person.save('trackings', id, entry, work))
  const { photo } = entered
  if (!isSaved || !photo) return
  // A photo that was taken off need not reach the server, even if another's edit names it again.
  photos.delete(item.picture)
  if (photo.base64) person.keepPhoto(photo.id, photo.base64)
}

async function open(person: Person, app: App, item: Tracking) {
  const entered = await oneChange(person, app, item)
  person.wait(edit(person, app, item, entered))
  return `changes ${Object.keys(entered).join(' and ') || 'nothing'} of entry ${item.id}`
}

export const editEntry: Action = async (person, app) => {
  const item = await anyEntry(person, app)
  return item && open(person, app, item)
}

/** A session whose milk is in stock. */
export const editStoredSession: Action = async (person, app) => {
  const shown = await shownEntries(app)
  const item = person.choose(
    shown.filter(({ trackingType }) => trackingType === 2).filter(({ inventory }) => inventory),
  )
  return item && open(person, app, item)
}
