/** Whether two phones and the server have the same records in the end, and the right ones. */
import { type Tracking } from '#/storage/records'

import { type Phone, type World } from './phone'
import { type RecordType, type Stories, type Story, toVersion } from './story'

const minute = 60_000

type States = Map<string, string>

/** Entries of a baby that is gone are no longer shown by anybody. */
function toStates(
  type: RecordType,
  records: readonly Partial<Pick<Tracking, 'id' | 'babyId' | 'isMother'>>[],
  babies: ReadonlySet<string>,
): States {
  return new Map(
    records
      .filter(({ isMother, babyId }) => isMother || !babyId || babies.has(babyId))
      .map((record) => [record.id ?? record.babyId ?? '', toVersion(type, record)]),
  )
}

const tables = {
  Tracking: 'trackings',
  VirtualFreezerSchema: 'milkContainers',
  AddBaby: 'babies',
} as const

function currentBabies({ server }: World): ReadonlySet<string> {
  const babies = server.store.all('babies')
  return new Set(
    babies
      .filter(({ deletedAt, memberId }) => !deletedAt && memberId === 'nora')
      .map(({ id }) => id),
  )
}

/** What the server has for the family; of contractions only those of one person, if one is given. */
function statesOnServer(world: World, type: RecordType, person?: string): States {
  const records = world.server.store
    .all(tables[type])
    .filter(({ deletedAt }) => !deletedAt)
    .filter(
      (record) =>
        !person || !('isMother' in record && record.isMother) || record.memberId === person,
    )
  return toStates(type, records, currentBabies(world))
}

/** All are online, nothing goes wrong any more, and what was refused has time to be tried again. */
async function calmDown({ timeline }: World, phones: readonly Phone[]): Promise<string[]> {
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
      void phone.app?.refresh().then((result) => (isUpToDate = result))
      await timeline.advance(minute)
      if (!isUpToDate) problems.push(`${phone.name} can't read everything from the server`)
    }
  }
  return problems
}

const types: readonly RecordType[] = ['AddBaby', 'Tracking', 'VirtualFreezerSchema']

function compare(where: string, one: States, other: States): string[] {
  return [...new Set([...one.keys(), ...other.keys()])]
    .filter((id) => one.get(id) !== other.get(id))
    .map((id) => `${id}: ${one.get(id) ?? 'nothing'} on ${where}, ${other.get(id) ?? 'nothing'}`)
}

/** What the people know to be true of a record, against what the server has in the end. */
function judge(story: Story, state: string | undefined): string[] {
  const { type, id, deletion } = story
  const wrong = (what: string) => [`${type} ${id} ${what}: ${state ?? 'nothing'}`]
  if (deletion === 'done') return state === undefined ? [] : wrong('was deleted and is there')
  if (state === undefined) return deletion || story.saved.size === 0 ? [] : wrong('is lost')
  return story.possibleStates().includes(state)
    ? []
    : wrong(`should be one of ${story.possibleStates().join(' ')}`)
}

export async function disagreements(
  world: World,
  phones: readonly Phone[],
  stories: Stories,
  photos: ReadonlyMap<string, string>,
): Promise<string[]> {
  const problems = await calmDown(world, phones)
  const { store } = world.server
  for (const { name, app } of phones) {
    problems.push(...(app?.errors() ?? []).map((error) => `${name}: ${error}`))
  }
  for (const type of types) {
    const babies = currentBabies(world)
    const onServer = statesOnServer(world, type)
    for (const { name, app } of phones) {
      const records = (await app?.read(type)) ?? []
      const shown = records.filter(({ isDeleted }) => !isDeleted)
      const waiting = records.filter(({ isDeleted, isSync }) => isDeleted || !isSync)
      problems.push(
        ...compare(name, toStates(type, shown, babies), statesOnServer(world, type, name)),
        ...[...toStates(type, waiting, babies).values()].map((state) => `${name} keeps ${state}`),
      )
    }
    for (const story of stories.all()) {
      const isShown = !story.ofBaby || babies.has(story.ofBaby)
      if (story.type === type && isShown) problems.push(...judge(story, onServer.get(story.id)))
    }
  }
  return problems
}
