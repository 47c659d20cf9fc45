/*
 * Runs downloads against the phone's storage and reads back which version of a record is left. The
 * tests first store a state with `saveAccepted`, `saveLocal` or an earlier download, then let a
 * copy or a list of ids arrive, and look at the rows. Two things can protect a record: a change
 * later than the moment the download was asked for, or a change still unsent. So the place of
 * `markMoment` among the steps decides which of the two a test is about.
 */
import { getAllPictures, saveAllPictures } from './album'
import { noteBabiesAsked, saveAllBabies } from './babies'
import { saveAllVirtualFreezerDatabase } from './freezer'
import { mergeFromServer, removeDeletedEntries, removeUnlistedMilk } from './merge'
import { deleteAllData } from './profile'
import { readRecords } from './reads'
import { type StoredChanges } from './records'
import { createAllTrackedItems, createTrackedItem } from './trackings'
import { markMoment } from './underway'
import { getUnsentDeletions } from './unsent'
import { removeForGood, saveAccepted, saveLocal } from './writes'

// The tests share the ids "entry" and "bag", so rows left by one would change the outcome of the
// next.
beforeEach(deleteAllData)

const trackAt = '2026-03-01T10:00:00+01:00'
const entry = { id: 'entry', trackingType: 2, trackAt }
/**
 * Without `createdFrom`, so `linkContainers` ties it to no entry unless a test adds that.
 */
const bag = { id: 'bag', trackAt, location: 2, tray: 1, containerType: 2, number: 7 }

/**
 * The moment is marked at the call, after all that the test has awaited before. So these copies
 * are never skipped as out of date, and what happens to them is up to the merge.
 */
const listEntry = (copy: Partial<StoredChanges['Tracking']> = {}) =>
  mergeFromServer('Tracking', [{ ...entry, ...copy }], markMoment())
const listBag = (copy: Partial<StoredChanges['VirtualFreezerSchema']> = {}) =>
  mergeFromServer('VirtualFreezerSchema', [{ ...bag, ...copy }], markMoment())

test('answers that were asked for before an accepted edit neither undo nor remove it', async () => {
  const baby = { babyId: 'baby', birthday: '2026-01-01', username: 'anna' }
  // Has to come before the three accepted edits. Marked after them, the old copies would count as
  // news and win.
  const askedAt = markMoment()
  // `saveAllBabies` is given no moment, so the asking is noted separately, also ahead of the
  // edits.
  noteBabiesAsked()
  await saveAccepted('Tracking', [{ ...entry, remark: 'new' }])
  await saveAccepted('VirtualFreezerSchema', [{ ...bag, tray: 2 }])
  await saveAccepted('AddBaby', [{ ...baby, name: 'new' }])

  const failures = await Promise.all([
    createAllTrackedItems([{ ...entry, remark: 'old' }], askedAt),
    saveAllVirtualFreezerDatabase([bag], askedAt),
    saveAllPictures([{ ...entry, picture: 'old' }], askedAt),
    saveAllBabies(null, [{ ...baby, name: 'old' }]),
  ])
  // A save that fails resolves to its failure. Unchecked, one that stored nothing would leave the
  // new values in place and look like a success.
  expect(failures.filter(Boolean)).toEqual([])
  // The edits were accepted, so no unsent change holds these two back from removal; `askedAt` has
  // to.
  await removeDeletedEntries(['entry'], askedAt)
  await removeUnlistedMilk(['bag'], askedAt)

  expect(await readRecords('Tracking')).toMatchObject([{ remark: 'new' }])
  expect(await readRecords('VirtualFreezerSchema')).toMatchObject([{ tray: 2 }])
  expect(await readRecords('AddBaby')).toMatchObject([{ name: 'new' }])
  expect(await getAllPictures()).toEqual([])
})

test.each([
  ['replaced', { picture: 'new' }],
  ['deleted', { picture: 'old', isDeleted: true }],
])("the server's album leaves a picture alone that was %s offline", async (_case, change) => {
  expect(await createTrackedItem({ ...entry, ...change })).toBeUndefined()
  const copy = { ...entry, picture: 'old', isDeleted: false }
  // Marked after the offline change, so the moment doesn't shield the picture. It stays because
  // its change is unsent.
  expect(await saveAllPictures([copy], markMoment())).toBeUndefined()
  expect(await getAllPictures()).toMatchObject([change])
})

// The first way leaves a row that is marked as used, the other two leave none. In each, the
// entry's older copy still says that the milk is there.
test.each<[string, () => Promise<unknown>]>([
  ['used', () => listBag({ isConsumed: true })],
  ['deleted on this phone', () => removeForGood('VirtualFreezerSchema', ['bag'])],
  ['no longer listed', () => removeUnlistedMilk(['bag'], markMoment())],
])('the copy inside an entry does not bring milk back that was %s', async (_case, takeAway) => {
  await listBag()
  await takeAway()
  // `usedContainerIn` passes over a copy that isn't used, so this one can neither create the row
  // again nor reset it.
  await listEntry({ inventory: { ...bag, isConsumed: false } })
  // Asks for unused milk only, since the used bag is still stored.
  expect(await readRecords('VirtualFreezerSchema', { isConsumed: false })).toEqual([])
})

test.each(['entry', 'container'])('an entry finds its container, the %s first', async (first) => {
  const steps = [() => listEntry(), () => listBag({ createdFrom: 'entry' })]
  // Both merges end with `linkContainers`, so whichever record comes second completes the pair.
  // The link must not mark the entry as changed either, hence `isSync` in the expectation.
  for (const step of first === 'entry' ? steps : steps.reverse()) await step()
  expect(await readRecords('Tracking')).toMatchObject([{ inventory: bag, isSync: true }])
})

test("a container belongs to this phone's user, whichever the server names", async () => {
  await saveAccepted('UserMotherProfile', [{ username: 'anna' }])
  await listBag({ userId: 'father' })
  // The second way in for a container, by the entry. It must be used, or the merge would ignore it
  // and only one would be found.
  await listEntry({ inventory: { ...bag, id: 'used', isConsumed: true, userId: 'father' } })
  expect(await readRecords('VirtualFreezerSchema', { userId: 'anna' })).toHaveLength(2)
})

test('a number that the server writes as a text is no change of the user', async () => {
  await listEntry()
  await saveLocal('Tracking', [{ id: 'entry', remark: 'mine' }])
  // Two rounds are needed: the first stores 3400, the second shows whether that now passes for the
  // user's own. Compared as a text, "3400.00" differs from 3400, and 3500 would be turned away.
  for (const weight of ['3400.00', '3500.00']) {
    // The detour through JSON gets a text past the type, which wants a number.
    await listEntry(JSON.parse(JSON.stringify({ weight })))
  }
  expect(await readRecords('Tracking')).toMatchObject([{ remark: 'mine', weight: 3500 }])
})

test('a change stays unsent when a copy arrives that leaves its value out', async () => {
  await listEntry({ batchType: 1 })
  await saveLocal('Tracking', [{ id: 'entry', remark: 'mine' }])
  // `isTaken` goes by the names in the server's version, and this copy has no remark that could
  // differ from hers. The entry must still count as unsent.
  await listEntry({ batchType: 1 })
  expect(await readRecords('Tracking')).toMatchObject([{ remark: 'mine', isSync: false }])
})

test('an entry that is listed as deleted goes, and is no deletion to be sent', async () => {
  await listEntry()
  // `merging` sorts this copy out before anything is stored and removes the row instead.
  await listEntry({ isDeleted: true })
  expect(await readRecords('Tracking')).toEqual([])
  expect(await getUnsentDeletions('Tracking', '')).toEqual([])
})

// The last column is the number of rows left, and also says whether there is a change to save
// first.
test.each([
  ['a change', { remark: 'mine' }, 1],
  ['a deletion', { isDeleted: true }, 1],
  ['nothing', {}, 0],
])('a reported deletion leaves an entry with %s to send', async (_what, change, left) => {
  await listEntry()
  if (left) await saveLocal('Tracking', [{ id: 'entry', ...change }])
  await removeDeletedEntries(['entry'], markMoment())
  // A row with an unsent deletion is still read, so it counts as 1 like the changed one.
  expect(await readRecords('Tracking')).toHaveLength(left)
})

test('unsent milk stays although the list does not name it', async () => {
  await saveLocal('VirtualFreezerSchema', [bag])
  // The bag was saved before this moment, so its id reaches the statement, where `isSync = 1`
  // spares it.
  await removeUnlistedMilk(['bag'], markMoment())
  expect(await readRecords('VirtualFreezerSchema')).toHaveLength(1)
})
