import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'

import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { saveVirtualFreezerDatabase } from '#/storage/freezer'
import { getLostChanges } from '#/storage/lostChanges'
import { addBaby } from '#/storage/babies'
import { updateCaregiver } from '#/storage/family'
import { changeMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { type UploadedType } from '#/storage/tables'
import { createTrackedItem } from '#/storage/trackings'
import { removeForGood } from '#/storage/writes'

import * as couriers from './couriers'
import { deliver } from './deliver'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp({ sampleDays: 0 })
  await enterAs(app)
  await app.send(UserActions.getCareGivers())
})
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const username = 'nora@example.com'
const trackAt = '2026-12-20T03:00:00+01:00'

type Values = Readonly<Record<string, string | number>>

/** A record that this phone and the server have, and that another phone changes too. */
interface Shared {
  send: () => Promise<unknown>
  change: (values: Values) => Promise<unknown>
  elsewhere: (values: Values) => void
  onServer: () => unknown
  onPhone: () => Promise<unknown>
}

const send = <Type extends UploadedType>(courier: couriers.Courier<Type>, id: string) =>
  deliver(couriers.lineUntil(new AbortController().signal, app.store), courier, [id])

type Tables = 'trackings' | 'milkContainers' | 'babies' | 'caregivers'

function inTable(table: Tables, id: string): Pick<Shared, 'elsewhere' | 'onServer'> {
  const { store } = app.server
  return {
    onServer: () => store.get(table, id),
    elsewhere: (values) => store.put(table, Object.assign({}, store.get(table, id), values)),
  }
}

function entry(isMother: boolean): Shared {
  const id = randomUUID()
  const given = { id, trackingType: isMother ? 1 : 4, trackAt, userId: username, isMother }
  const babyId = isMother ? '' : app.babyIdOf('Ida')
  return {
    ...inTable('trackings', id),
    send: () => send(isMother ? couriers.contractions : couriers.entries, id),
    change: (values) => createTrackedItem({ ...given, babyId, ...values }),
    onPhone: async () => (await readRecords('Tracking', { id }))[0],
  }
}

function container(): Shared {
  const id = randomUUID()
  const label = { location: 2, tray: 1, containerType: 1, number: 1 }
  return {
    ...inTable('milkContainers', id),
    send: () => send(couriers.milk, id),
    change: (values) =>
      saveVirtualFreezerDatabase({ id, trackAt, ...label, userId: username, ...values }),
    onPhone: async () => (await readRecords('VirtualFreezerSchema', { id }))[0],
  }
}

function baby(): Shared {
  const babyId = randomUUID()
  return {
    ...inTable('babies', babyId),
    send: () => send(couriers.babies, babyId),
    change: (values) => addBaby({ babyId, username, birthday: '2026-10-10', ...values }),
    onPhone: async () => (await readRecords('AddBaby', { babyId }))[0],
  }
}

function caregiver(): Shared {
  const id = randomUUID()
  return {
    ...inTable('caregivers', id),
    send: () => send(couriers.caregivers, id),
    change: (values) => updateCaregiver({ id, username, ...values }),
    onPhone: async () => (await readRecords('CaregiverSchema', { id }))[0],
  }
}

function profile(): Shared {
  const { store } = app.server
  const account = () => store.get('accounts', 'nora')!
  return {
    send: () => send(couriers.profile, username),
    change: changeMotherProfile,
    onServer: () => account().mother,
    elsewhere: (values) =>
      void store.put('accounts', { ...account(), mother: { ...account().mother, ...values } }),
    onPhone: async () => (await readRecords('UserMotherProfile'))[0]?.mother,
  }
}

/** The property that both phones change, with three values of it, and one that only the other changes. */
const kinds: [string, () => Shared, string, (string | number)[], string][] = [
  ['entry', () => entry(false), 'batchType', [1, 2, 3], 'remark'],
  ['contraction', () => entry(true), 'painLevel', [1, 2, 3], 'remark'],
  ['container', container, 'amount', [10, 20, 30], 'createdFrom'],
  ['baby', baby, 'birthday', ['2026-10-01', '2026-10-02', '2026-10-03'], 'name'],
  ['caregiver', caregiver, 'role', [1, 2, 3], 'name'],
  ['profile', profile, 'units', ['metrical', 'imperial', 'other'], 'name'],
]

describe.each(kinds)(
  'a shared %s',
  (_kind, create, property, [first = 0, second = 0, third = 0], other) => {
    let record: Shared
    const change = (value: string | number) => record.change({ [property]: value })
    const theirs = { [other]: 'theirs' }

    beforeEach(async () => {
      record = create()
      await record.change({ [property]: first, [other]: 'before' })
      await record.send()
      expect(record.onServer()).toMatchObject({ [property]: first })
    })

    /** The app could as well have ended before the answer. */
    async function sendWithoutReply() {
      app.server.faults.add({ matching: `"${property}":`, reply: 'lose' })
      await record.send()
      app.server.faults.clear()
    }

    async function expectEverywhere(value: string | number) {
      const expected = { ...theirs, [property]: value }
      expect(record.onServer()).toMatchObject(expected)
      expect(await record.onPhone()).toMatchObject(expected)
    }

    test('keeps a later change from elsewhere after an upload without an answer', async () => {
      await change(second)
      await sendWithoutReply()
      expect(record.onServer()).toMatchObject({ [property]: second })
      record.elsewhere({ ...theirs, [property]: third })
      await record.send()
      await expectEverywhere(third)
    })

    test('is changed back after an upload without an answer', async () => {
      await change(second)
      await sendWithoutReply()
      await change(first)
      record.elsewhere(theirs)
      await record.send()
      await expectEverywhere(first)
    })

    test('is changed once more while the server is asked', async () => {
      record.elsewhere(theirs)
      await change(second)
      app.server.faults.add({ delay: 60, times: 1 })
      const sending = record.send()
      await wait(30)
      await change(third)
      await sending
      await record.send()
      await expectEverywhere(third)
    })
  },
)

test('a change of a caregiver whom the server lists as deleted goes, and she is told', async () => {
  const gone = caregiver()
  await gone.change({ name: 'Ana', role: 1 })
  await gone.send()
  await gone.change({ role: 2 })
  gone.elsewhere({ isDeleted: 1 })
  await gone.send()
  expect(gone.onServer()).toMatchObject({ role: 1 })
  expect(await getLostChanges(username)).toMatchObject([{ type: 'CaregiverSchema' }])
})

test('an entry that returns after its deletion has forgotten what was unsent then', async () => {
  const nappy = entry(false)
  await nappy.change({ batchType: 1, remark: 'before' })
  await nappy.send()
  await nappy.change({ batchType: 2 })
  const { id } = (await nappy.onPhone()) as { id: string }
  await removeForGood('Tracking', [id])

  nappy.elsewhere({ remark: 'restored' })
  await app.send(HomeActions.getListTrackingByIds([id]))
  await nappy.change({ batchType: 3 })
  nappy.elsewhere({ remark: 'later' })
  await nappy.send()
  expect(nappy.onServer()).toMatchObject({ batchType: 3, remark: 'later' })
})
