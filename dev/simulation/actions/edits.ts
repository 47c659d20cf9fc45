/** The edit screens: an entry is opened, stays open for a while, and is saved with what their rules give. */
import { type OwnValues } from '#/editing/editRules'
import { type Tracking } from '#/storage/records'

import { type App } from '../app'
import { type Person } from '../person'
import { toVersion } from '../story'

import { anyEntry, saveEntry, shownEntries } from './entries'
import { anyBaby } from './family'
import { anyLabel } from './milk'
import { type Action } from './types'

/** Only its author stores a session's milk: two people can't both have it in their hands. */
function pumpingValues(person: Person, { pumpingRules: rules }: App, item: Tracking): OwnValues {
  const { random, timeline } = person.world
  const opened = rules.pumpingEditOf(item, 'ml')
  const total = random.pick([opened.amounts.total, random.whole(1, 9) * 20])
  const stores =
    total > 0 && item.memberId === person.phone.name && rules.canStoreMilk(item, timeline.now())
  const form = {
    ...opened,
    seconds: random.pick([60, 900]),
    amounts: { total, left: total / 2, right: total / 2 },
    label: stores ? anyLabel(person) : undefined,
  }
  return rules.pumpingValues(item, form, { containerId: random.uuid(), now: timeline.now() })
}

function valuesFor(person: Person, app: App, item: Tracking): OwnValues {
  const { random } = person.world
  const rules = app.editRules
  if (item.isMother) return rules.editedContraction(random.whole(0, 5))
  switch (item.trackingType) {
    case 1: {
      const sides = { left: random.pick([0, 300]), right: random.pick([60, 600]) }
      return rules.editedFeed({
        ...sides,
        lastBreast: 2,
        isBadSession: random.chance(0.5),
      })
    }
    case 2:
      return pumpingValues(person, app, item)
    case 3: {
      const kind = rules.bottleKindOf(item)
      const amount = kind === 'storedMilk' ? item.amountTotal : random.whole(0, 5) * 30
      return rules.editedBottle(amount, 'ml', kind)
    }
    case 4:
      return rules.editedNappy(random.pick(['pee', 'poo', 'both']))
    case 5:
      return app.sleepValues(random.whole(1, 9) * 600)
    case 6:
      return app.entryFields('Weight', random.whole(3, 9), 'Kg')
    default:
      return app.entryFields('Height', random.whole(50, 70), 'cm')
  }
}

async function inStock(app: App, id: string) {
  const [milk] = await app.read('VirtualFreezerSchema', { id, isDeleted: false, isConsumed: false })
  return milk
}

/** The container is to keep all but its amount. A download can move it while the entry is sent. */
async function withCorrection(
  person: Person,
  app: App,
  values: OwnValues,
  save: () => Promise<boolean>,
) {
  const { containerVolume: volume } = values
  const before = volume && (await inStock(app, volume.id))
  if (!volume || !before) return save()
  const story = person.world.stories.of('VirtualFreezerSchema', volume.id)
  const versionOf = (milk: object) => toVersion('VirtualFreezerSchema', { ...milk, ...volume })
  story.isTried(person.phone.name, versionOf(before))
  const isSaved = await save()
  const after = isSaved && (await inStock(app, volume.id))
  if (after)
    story.isSaved(person.phone.name, versionOf(after.movedAt > before.movedAt ? after : before))
  return isSaved
}

async function change(person: Person, app: App, item: Tracking) {
  const { random, timeline } = person.world
  const values = valuesFor(person, app, item)
  const baby = !item.isMother && random.chance(0.2) ? await anyBaby(person, app) : undefined
  const entry = {
    ...values,
    trackingType: item.trackingType,
    ...(baby && { babyId: baby.babyId }),
    id: item.id,
    picture: item.picture,
    remark: person.newText(),
    trackAt: item.isMother || random.chance(0.7) ? item.trackAt : person.recentTime(),
  }
  await timeline.wait(random.pick([0, 3000, 60_000]))

  // All that the phone knows by now has to last.
  const [known = item] = await app.read('Tracking', { id: item.id })
  const save = () => saveEntry(person, app, entry, { item, known })
  const milk = values.container?.(entry)
  await (milk
    ? person.saveOnce('VirtualFreezerSchema', milk.id, milk, save)
    : withCorrection(person, app, values, save))
}

export const editEntry: Action = async (person, app) => {
  const item = await anyEntry(person, app)
  if (!item) return undefined
  person.wait(change(person, app, item))
  return `edits entry ${item.id}`
}

export const editStoredSession: Action = async (person, app) => {
  const shown = await shownEntries(app)
  const item = person.choose(
    shown.filter(({ trackingType }) => trackingType === 2).filter(({ inventory }) => inventory),
  )
  if (!item) return undefined
  person.wait(change(person, app, item))
  return `edits session ${item.id}, stored as ${item.inventory?.id}`
}
