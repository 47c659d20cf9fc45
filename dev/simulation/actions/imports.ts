/**
 * The watch, a spreadsheet and a pump's memory. Each offers its older entries again with the new ones,
 * and that must neither undo a correction nor bring back what was deleted.
 */
import { type WatchEntry } from '#/outside/watch/watchRequest'
import { type PumpSessionRecord } from '#/pumps/link/protocols/sessionRecord'
import { type TrackingUpload } from '#/state/serverRecords'

import { type Cell, workbookOf } from '../../outside/workbook'
import { type App } from '../app'
import { type Person } from '../person'
import { type World } from '../phone'

import { type Action } from './types'

/** What a source holds, and the entry that has to come of it. */
interface Held<Item> {
  item: Item
  entry: TrackingUpload
  isTaken?: boolean
}

interface Source<Item> {
  name: string
  /** Both phones of an account read the same pump. */
  isOfAccount?: boolean
  record(person: Person, place: { app: App; account: string; index: number }): Held<Item>
  /** Resolves to the ids that the app has taken. */
  offer(app: App, held: readonly Held<Item>[], account: string): Promise<string[]>
}

/** A source offers so many of its latest entries. */
const mostOffered = 4

const itemsOf = <Item>(held: readonly Held<Item>[]) => held.map(({ item }) => item)
const idsIn = (held: readonly Held<unknown>[]) => held.map(({ entry }) => entry.id)

function importFrom<Item>(source: Source<Item>): Action {
  const memories = new WeakMap<World, Map<string, Held<Item>[]>>()
  return async (person, app) => {
    const [baby, account] = [await app.selectedBaby(), app.userName()]
    if (!baby || !account) return undefined
    const byOwner = memories.get(person.world) ?? new Map<string, Held<Item>[]>()
    memories.set(person.world, byOwner)
    const owner = source.isOfAccount ? account : person.phone.user
    const memory = byOwner.get(owner) ?? []
    byOwner.set(owner, memory)
    for (let count = person.world.random.whole(0, 2); count > 0; count -= 1) {
      memory.push(source.record(person, { app, account, index: memory.length }))
    }
    const offered = memory.slice(-mostOffered)
    const onPhone = (await app.read('Tracking')).map(({ id }) => id)
    const fresh = offered.filter(({ entry, isTaken }) => !isTaken && !onPhone.includes(entry.id))
    const offering = source.offer(app, offered, account)
    const saves = fresh.map((held) => {
      const entry = { ...held.entry, babyId: baby.babyId }
      // Each of the phones may have selected another baby.
      if (source.isOfAccount) {
        person.world.wishes.of('trackings', entry.id).unsettled.add('babyId')
      }
      const isTaken = async () => (held.isTaken = (await offering).includes(entry.id))
      person.lastEntry = entry.id
      return person.saveOnce('trackings', entry.id, entry, isTaken)
    })
    person.wait(Promise.all([offering, ...saves]))
    return `gets ${idsIn(offered).join(' ')} from ${source.name}`
  }
}

export const hearFromWatch = importFrom<WatchEntry>({
  name: 'the watch',
  record(person) {
    const { random } = person.world
    const [id, trackAt, seconds] = [random.uuid(), person.recentTime(), random.whole(1, 9) * 600]
    return {
      item: { type: 'sleep', data: { message_id: id, created_date: trackAt, total_time: seconds } },
      entry: { id, trackAt, trackingType: 5, durationTotal: seconds },
    }
  },
  offer: (app, held) => app.takeFromWatch(itemsOf(held)),
})

const columns = ['Device Name', 'Session ID', 'Start Timestamp [UTC]', 'Volume [ml]']

export const shareSheet = importFrom<Cell[]>({
  name: 'a spreadsheet',
  record(person) {
    const { random } = person.world
    const [id, trackAt, amountTotal] = [random.uuid(), person.recentTime(), random.whole(1, 9) * 20]
    const start = new Date(trackAt).toISOString().replace(/(.+)-(.+)-(.+)T(.{8}).*/, '$3/$2/$1 $4')
    return {
      item: ['Glimra', id, start, amountTotal],
      entry: { id, trackAt, trackingType: 2, amountTotal, amountTotalUnit: 'ml', lastBreast: 3 },
    }
  },
  async offer(app, held) {
    return (await app.importSheet(workbookOf([columns, ...itemsOf(held)]))) ? idsIn(held) : []
  },
})

const pumpOf = (account: string) => ({ account, pumpId: `pump of ${account}` })

export const linkPump = importFrom<PumpSessionRecord>({
  name: 'the pump',
  isOfAccount: true,
  record(person, { app, account, index }) {
    const [trackAt, level] = [person.recentTime(), person.world.random.whole(1, 9)]
    const pump = pumpOf(account)
    return {
      item: { index, start: Date.parse(trackAt) / 1000, duration: 600, level, phase: 1 },
      entry: {
        id: app.idsOf(pump, index).entryId,
        trackAt,
        trackingType: 2,
        durationLeft: 300,
        durationRight: 300,
        durationTotal: 600,
        lastBreast: 3,
        pumpId: pump.pumpId,
        pumpRecordId: index,
        deviceLevel: level,
      },
    }
  },
  async offer(app, held, account) {
    return (await app.importRecords(pumpOf(account), itemsOf(held))) ? idsIn(held) : []
  },
})
