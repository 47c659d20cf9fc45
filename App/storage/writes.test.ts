/*
 * Checks what becomes of stored rows when writes from different sources meet: the user's own,
 * accepted uploads, downloads and a pump's memory. A test typically puts rows in place, lets
 * another write follow, and reads back whose values won and whether `isSync` is still false, which
 * marks a row as unsent. Downloads carry a moment from markMoment, and where a test takes it
 * matters, because changes noted after it count as newer than the answer. Many outcomes rest on
 * the conditions that upsertText puts into the SQL.
 */
import { crashReports } from '#/platform/crashReports'

import { getSelectedFreezers, saveAllVirtualFreezerDatabase } from './freezer'
import {
  changeMotherProfile,
  deleteAllData,
  deleteMotherProfileTimeLine,
  getMotherProfile,
} from './profile'
import { readRecords } from './reads'
import { type StoredChanges } from './records'
import { createAllTrackedItems, createTrackedItem, deleteTrackingItem } from './trackings'
import { getUnsent, getUnsentDeletions } from './unsent'
import { markMoment } from './underway'
import { mergeFromServer } from './merge'
import { markSent, saveAccepted, saveLocal } from './writes'

// The tests share ids such as 'entry' and 'container', so a row left over from one would turn the
// next one's insert into an update.
beforeEach(deleteAllData)

const entry = (changes: Partial<StoredChanges['Tracking']> = {}) => ({
  id: 'entry',
  trackingType: 3,
  trackAt: '2026-03-01T10:00:00+01:00',
  userId: 'mother',
  ...changes,
})

const container = (changes: Partial<StoredChanges['VirtualFreezerSchema']> = {}) => ({
  id: 'container',
  trackAt: '2026-03-01T10:00:00+01:00',
  location: 1,
  tray: 2,
  containerType: 1,
  number: 3,
  userId: 'mother',
  ...changes,
})

async function stored() {
  const [found] = await readRecords('Tracking')
  return found
}

test('a new record takes its defaults, and a later change leaves the rest as it is', async () => {
  await saveAccepted('Tracking', [entry({ amountTotal: 90 })])
  await saveLocal('Tracking', [{ id: 'entry', remark: 'slept after it' }])
  expect(await stored()).toMatchObject({
    pumpRecordId: -1,
    devicePattern: -1,
    confirmed: true,
    amountTotal: 90,
    trackAt: '2026-03-01T10:00:00+01:00',
    remark: 'slept after it',
    isSync: false,
  })
})

// The columns after the name are how the row is saved, its `isDeleted`, and the `remark` and
// `isSync` expected afterwards. In the third case `isSync` is true and the download still loses,
// because isSent also asks for `isDeleted` = 0.
test.each([
  ['a row that the server has', saveAccepted, false, 'theirs', true],
  ['an unsent change', saveLocal, false, 'mine', false],
  ['an unsent deletion', saveAccepted, true, 'mine', true],
])('a download meets %s', async (_case, save, isDeleted, remark, isSync) => {
  await save('Tracking', [entry({ isDeleted, remark: 'mine', amountTotal: 90 })])
  await createAllTrackedItems([{ id: 'entry', trackingType: 3, remark: 'theirs' }], markMoment())
  expect(await stored()).toMatchObject({ remark, isSync, amountTotal: 90, userId: 'mother' })
})

// Each id meets another rule: 'entry' has a row, so the conflict does nothing; 'gone' was removed,
// which a device's write must respect; only 'session' is new and gets in, unsent.
test("sessions of a pump's memory are yet to be sent, and touch no entry that is stored", async () => {
  await saveLocal('Tracking', [entry({ remark: 'mine' })])
  await deleteTrackingItem('gone')
  const read = ['entry', 'gone', 'session'].map((id) =>
    entry({ id, isSync: false, remark: 'read' }),
  )
  expect(await createAllTrackedItems(read, markMoment())).toBeUndefined()
  expect(await getUnsent('Tracking', 'mother')).toMatchObject([
    { id: 'entry', remark: 'mine' },
    { id: 'session', remark: 'read' },
  ])
})

test('a download leaves an unsent container alone, also when it comes inside an entry', async () => {
  await saveLocal('VirtualFreezerSchema', [container({ isConsumed: true })])
  await saveAllVirtualFreezerDatabase(
    [container({ isConsumed: false, isSync: true })],
    markMoment(),
  )
  // For a downloaded entry, upsert writes only the link to the container, so this takes another
  // path than the download of the container above and needs its own check.
  await createAllTrackedItems(
    [entry({ inventory: container({ isConsumed: false }) })],
    markMoment(),
  )
  expect((await stored())?.inventory).toMatchObject({ isConsumed: true, isSync: false })
})

test('new copies from the server belong to the signed-in user', async () => {
  await saveAccepted('UserMotherProfile', [{ username: 'anna' }])
  await createAllTrackedItems([entry({ userId: undefined })], markMoment())
  expect(await stored()).toMatchObject({ userId: 'anna', isSync: true })
})

test('a download that began before a deletion does not bring the entry back', async () => {
  await saveAccepted('Tracking', [entry()])
  // Has to come before the deletion, as it would with a slow request. isChangedSince compares
  // strictly: a change counted as 5 is newer than a moment marked at 4, but not than one marked at
  // 5.
  const askedAt = markMoment()
  await deleteTrackingItem('entry')
  await createAllTrackedItems([entry(), entry({ id: 'other' })], askedAt)
  expect((await readRecords('Tracking')).map(({ id }) => id)).toEqual(['other'])

  // Whoever had the deleted entry open can still save it.
  await createTrackedItem(entry({ remark: 'kept' }))
  expect(await getUnsent('Tracking', 'mother')).toMatchObject([{ id: 'entry', remark: 'kept' }])
})

// With nothing stored under that id, the missing `trackAt` is looked up as NULL, and INSERT OR
// IGNORE skips just that row. An incomplete container must not cost its entry either.
test('of a download, only what can not be stored is left out', async () => {
  await mergeFromServer(
    'Tracking',
    [
      { id: 'without its time', trackingType: 3 },
      entry({ id: 'with half a container', inventory: { id: 'half', amount: 90 } }),
      entry({ id: 'whole' }),
    ],
    markMoment(),
  )
  const ids = (await readRecords('Tracking')).map(({ id }) => id)
  expect(ids).toEqual(['with half a container', 'whole'])
})

// Without a profile the first copy is stored with '' as its `userId`. The second finds the
// username and fills it in, although the copy itself still names nobody.
test("what came before the profile gets the user's name with the next download", async () => {
  const copy = container({ userId: undefined })
  await mergeFromServer('VirtualFreezerSchema', [copy], markMoment())
  await saveAccepted('UserMotherProfile', [{ username: 'mother' }])
  await mergeFromServer('VirtualFreezerSchema', [copy], markMoment())
  expect(await getSelectedFreezers('mother')).toHaveLength(1)
})

test('a row is sent once the server has taken exactly what it holds', async () => {
  const statusFlags = { sessionType: 4 }
  await saveLocal('Tracking', [
    entry({ id: 'same', statusFlags, inventory: container() }),
    entry({ id: 'edited' }),
    entry({ id: 'deleted' }),
  ])
  // Stands for what a request carries. The two saves after it play a user who goes on while the
  // upload runs, so markSent may not go by the id alone: 'edited' no longer holds what was sent.
  const uploaded = await getUnsent('Tracking', 'mother')
  await saveLocal('Tracking', [{ id: 'edited', remark: 'changed during the upload' }])
  await saveLocal('Tracking', [{ id: 'deleted', isDeleted: true }])
  await markSent('Tracking', uploaded)

  expect((await getUnsent('Tracking', 'mother')).map(({ id }) => id)).toEqual(['edited'])
  expect((await getUnsentDeletions('Tracking', 'mother')).map(({ id }) => id)).toEqual(['deleted'])
  // The container inside 'same' is a record of its own, and sending the entry doesn't make it
  // sent.
  expect(await getUnsent('VirtualFreezerSchema', 'mother')).toHaveLength(1)
})

test('what is unsent is listed for its own account, and for whoever is signed in if it has none', async () => {
  await saveLocal('Tracking', [
    entry({ id: 'own' }),
    entry({ id: 'of nobody', userId: '' }),
    entry({ id: 'of another', userId: 'father' }),
  ])
  const unsent = await getUnsent('Tracking', 'mother')
  expect(unsent.map(({ id }) => id)).toEqual(['own', 'of nobody'])
})

// A change of the picture's path alone is not shared with the server, so upsert leaves `isSync`
// untouched. As soon as `name` comes with it, the row is unsent.
test('another copy of its picture leaves a baby sent', async () => {
  const baby = { babyId: 'baby', birthday: '2026-01-01', username: 'mother' }
  await saveAccepted('AddBaby', [baby])
  await saveLocal('AddBaby', [{ babyId: 'baby', imagePath: 'cache/Babies/1.png' }])
  expect(await readRecords('AddBaby')).toMatchObject([
    { isSync: true, imagePath: 'cache/Babies/1.png' },
  ])
  await saveLocal('AddBaby', [{ babyId: 'baby', imagePath: null, name: 'Mia' }])
  expect(await readRecords('AddBaby')).toEqual([
    { ...baby, isSync: false, isDeleted: false, name: 'Mia' },
  ])
})

// The three writes start together. The middle one fails at its second record and must take 'half'
// back with it, but neither neighbour. Its failure is a resolved value, not a rejection, or
// Promise.all would throw here.
test('a write that fails is undone whole and takes no other with it', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation()
  const report = jest.spyOn(crashReports, 'recordError')
  const results = await Promise.all([
    createTrackedItem(entry({ id: 'before' })),
    createAllTrackedItems(
      [entry({ id: 'half', isSync: false }), { id: 'new, but without its time', isSync: false }],
      markMoment(),
    ),
    createTrackedItem(entry({ id: 'after' })),
  ])
  expect(results).toEqual([undefined, { ok: false, success: false }, undefined])
  expect((await readRecords('Tracking')).map(({ id }) => id)).toEqual(['before', 'after'])
  expect(log).toHaveBeenCalledTimes(1)
  expect(report).toHaveBeenCalledTimes(1)
  log.mockRestore()
})

// The moment is marked after the save, so the order of changes can't be what protects the user's
// units; the row being unsent has to.
test('the profile keeps a change that a download does not know yet', async () => {
  const mother = { name: 'Anna', username: 'anna', units: 'metrical' }
  await saveLocal('UserMotherProfile', [{ username: 'anna', mother }])
  await mergeFromServer(
    'UserMotherProfile',
    [{ username: 'anna', mother: { ...mother, units: 'imperial' } }],
    markMoment(),
  )
  expect(await getUnsent('UserMotherProfile', 'anna')).toMatchObject([{ mother }])
})

test("a change of one of the user's details takes nothing back that arrives at the same time", async () => {
  const profile = (units: string) => ({ username: 'nora', mother: { name: 'Nora', units } })
  const download = (units: string) =>
    mergeFromServer('UserMotherProfile', [profile(units)], markMoment())
  await download('metrical')
  // Both details sit in the one `mother` value. If the change wrote back the whole value as it had
  // read it, 'metrical' could return over the download's 'imperial'.
  await Promise.all([changeMotherProfile({ name: 'Eleanor' }), download('imperial')])
  // This copy still says 'Nora', as the server hasn't heard of the new name, and must not undo it.
  await download('imperial')
  expect(await getMotherProfile()).toMatchObject({ mother: { name: 'Eleanor', units: 'imperial' } })
})

test('a row that is read, changed and written back is unsent; its container only if that changed', async () => {
  await mergeFromServer('VirtualFreezerSchema', [container()], markMoment())
  await mergeFromServer('Tracking', [entry({ inventory: container() })], markMoment())
  const read = (await stored())!
  // `read` brings its container along. That is written as 'linked', which updates only if a value
  // other than `isSync` differs, so here it stays sent.
  await saveLocal('Tracking', [{ ...read, remark: 'changed' }])
  expect(await stored()).toMatchObject({ isSync: false, inventory: { isSync: true } })

  // Acceptance covers the entry only: the container is again written as 'linked', and `tray` going
  // from 2 to 5 makes it unsent.
  await saveAccepted('Tracking', [{ ...read, inventory: { ...read.inventory!, tray: 5 } }])
  expect(await stored()).toMatchObject({ isSync: true, inventory: { isSync: false, tray: 5 } })
})

// The deleted baby has `isSync` true, so a sign-out that looked at that alone would drop the row
// and the deletion with it.
test('a deletion that the server has yet to hear of survives the sign-out', async () => {
  const baby = { birthday: '2026-01-01', username: 'mother' }
  await saveAccepted('AddBaby', [
    { ...baby, babyId: 'kept on the server' },
    { ...baby, babyId: 'deleted', isDeleted: true },
  ])
  await deleteMotherProfileTimeLine()
  expect(await readRecords('AddBaby')).toMatchObject([{ babyId: 'deleted' }])
})
