/*
 * Checks which properties of a record reach the server and which stay on the phone. The entry and
 * contraction cases first go through local storage, so the converters get records with the
 * defaults that storage fills in, not just the few properties a case names. The baby case passes a
 * plain object straight to its converter.
 */
import { type AddBaby, type Tracking } from '#/storage/records'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

import { toBabyUpload, toContractionUpload, toEntryUpload } from './uploads'

const first = { id: 'a', trackingType: 1, trackAt: '2026-02-01T03:00:00+01:00' }

/** As the phone has it, with every property. */
async function stored(entry: Partial<Tracking>): Promise<Tracking> {
  await saveLocal('Tracking', [{ ...first, ...entry }])
  return (await readRecords('Tracking', { id: 'a' }))[0]!
}

test('an entry goes without what it does not have, and without the notes of this phone', async () => {
  const entry = await stored({
    babyId: 'ida',
    userId: 'nora@example.com',
    memberId: 'nora',
    durationRight: 300,
    statusFlags: {
      sessionType: 1,
      sessionAborted: false,
      goalCompleted: true,
      goalExtended: false,
      autoLetdown: false,
      leaksDetected: false,
      timestampInvalid: false,
    },
  })
  // `remark`, `isBadSession` and `quickTracking` are blank but stay because `alwaysSent` lists
  // them; other blank defaults must be gone, or `toEqual` fails. `userId` and `statusFlags` are
  // dropped although they have values.
  expect(toEntryUpload(entry)).toEqual({
    ...first,
    babyId: 'ida',
    memberId: 'nora',
    durationRight: 300,
    confirmed: true,
    remark: '',
    isBadSession: false,
    quickTracking: false,
    pumpRecordId: -1,
    devicePattern: -1,
  })
})

test('the milk of an entry goes along, without notes either', async () => {
  const milk = {
    id: 'm',
    trackAt: first.trackAt,
    location: 1,
    tray: 2,
    containerType: 1,
    number: 3,
  }
  await saveLocal('Tracking', [{ ...first, inventory: { ...milk, userId: 'nora@example.com' } }])
  const [entry] = await readRecords('Tracking', { id: 'a' })
  // This milk isn't marked as consumed or deleted, so `isMilkGone` doesn't hold it back.
  const { inventory } = toEntryUpload(entry!)
  expect(inventory).toMatchObject(milk)
  expect(inventory).not.toHaveProperty('userId')
  expect(inventory).not.toHaveProperty('isSync')
})

test('a contraction is whole, also where nothing was entered', async () => {
  const entry = await stored({ isMother: true, confirmed: false, durationTotal: 45 })
  // The zeros and `confirmed: false` stay, since this converter copies a fixed list of properties
  // and never asks whether one is blank.
  expect(toContractionUpload(entry)).toEqual({
    ...first,
    quickTracking: false,
    remark: '',
    confirmed: false,
    durationTotal: 45,
    frequency: 0,
    painLevel: 0,
  })
})

test('a baby goes with what is known of it', () => {
  const known = { babyId: 'b', name: 'Max', birthday: '2026-01-01' }
  const baby: AddBaby = { ...known, username: 'nora', isSync: false, isDeleted: false }
  // A `gender` of 0 and an empty `memberId` are falsy, so neither becomes a property.
  expect(toBabyUpload({ ...baby, gender: 0, memberId: '' })).toEqual(known)
  const more = { gender: 1, memberId: 'nora', birthWeight: { unit: 'gram', quantity: 3400 } }
  expect(toBabyUpload({ ...baby, ...more })).toEqual({ ...known, ...more })
})
