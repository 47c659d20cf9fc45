/*
 * Runs the functions for care entries against the database, together with the album, the milk
 * containers and the profile that they touch. Most tests save through one module and read through
 * another, because a single write may change several tables and an entry is put together from more
 * than one of them when it is read.
 */
import { deleteTrackingPicture, getAllPictures, saveAllPictures } from './album'
import { deleteFreezerFromDb, getSelectedFreezers, saveVirtualFreezerDatabase } from './freezer'
import { deleteAllData, getTrackedBy, saveMotherProfile } from './profile'
import {
  createAllTrackedItems,
  createTrackedItem,
  deleteMultipleTrackingItem,
  deleteTrackingItem,
  getAllTracking,
  getSelectedBabyTrackings,
  updateTrackingItem,
} from './trackings'
import { markMoment } from './underway'

// The tests reuse ids such as 'entry' and compare whole lists, so rows left by one would fail the
// next.
beforeEach(deleteAllData)

const trackAt = '2026-03-01T10:00:00+01:00'
const photo = { id: 'entry', trackingType: 11, trackAt, picture: 'photo' }
const inAlbum = { ...photo, isDeleted: false }

test('the album follows the entries that the user saves', async () => {
  // Without `isSync: false` this counts as a copy from the server, and such copies add no album
  // row here; only the user's own entry below does.
  await createAllTrackedItems([{ ...photo, id: 'downloaded' }], markMoment())
  await createTrackedItem(photo)
  expect(await getAllPictures()).toEqual([inAlbum])

  // The change names no picture: the stored one stays, and the album row is refreshed from the
  // stored entry.
  await createTrackedItem({ id: 'entry', isDeleted: true })
  expect(await getAllPictures()).toEqual([{ ...inAlbum, isDeleted: true }])

  await createTrackedItem({ id: 'entry', picture: '' })
  await deleteTrackingPicture('entry')
  expect(await getAllPictures()).toEqual([])
})

// In the list, the item without an id is dropped and the unknown id matches no row; neither keeps
// 'entry' from being deleted.
test.each([
  ['one by one', () => deleteTrackingItem('entry')],
  ['as a list', () => deleteMultipleTrackingItem([{}, { id: 'unknown' }, { id: 'entry' }])],
])('entries deleted %s take their pictures out of the album', async (_case, remove) => {
  // 'other' has a picture but no entry, and has to survive the deletion.
  await saveAllPictures([inAlbum, { ...inAlbum, id: 'other' }], markMoment())
  await createTrackedItem(photo)
  expect(await remove()).toBeUndefined()
  expect([await getAllTracking(), await getAllPictures()]).toEqual([
    [],
    [{ ...inAlbum, id: 'other' }],
  ])
})

test('an entry is read with its milk container as that is now', async () => {
  const container = { id: 'bag', trackAt, location: 2, tray: 1, containerType: 2, number: 7 }
  await createTrackedItem({ id: 'pumping', trackingType: 2, trackAt, inventory: container })
  // Only the container is written. The entry holds just the id 'bag', so reading it picks up
  // `isConsumed` from the container's row.
  await saveVirtualFreezerDatabase({ id: 'bag', isConsumed: true, userId: 'mother' })
  expect(await getAllTracking()).toMatchObject([{ inventory: { ...container, isConsumed: true } }])

  // It works the other way too: a container given inside an entry changes its own row, here from
  // location 2 to 1, and keeps the properties not named.
  await updateTrackingItem({ id: 'pumping', inventory: { id: 'bag', location: 1 } })
  expect(await getSelectedFreezers('mother')).toMatchObject([{ ...container, location: 1 }])

  // A failed deletion resolves to a failure and warns once, rather than rejecting.
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  expect(await deleteFreezerFromDb('unknown')).toMatchObject({ ok: false })
  expect(warning).toHaveBeenCalledTimes(1)
  warning.mockRestore()
  expect(await deleteFreezerFromDb('bag')).toBeUndefined()
  // The entry may still hold the id, but the lookup finds no row, and a property without a value
  // is left out of the record.
  expect((await getAllTracking())?.[0]).not.toHaveProperty('inventory')
})

// Members are looked up as part of the text: in 'mother,nanny', `instr` gives 1 for 'mother' and 0
// for 'father', whose entry is left out.
test.each([
  ['', ['mother', 'father', '']],
  ['mother,nanny', ['mother', '']],
])('with the members "%s", a baby has the entries of %j', async (members, expected) => {
  const entry = { trackingType: 4, trackAt, babyId: 'baby' }
  for (const memberId of ['mother', 'father', '']) {
    await createTrackedItem({ ...entry, id: `by ${memberId}`, memberId })
  }
  await createTrackedItem({ ...entry, id: 'sibling', babyId: 'sibling' })
  const found = await getSelectedBabyTrackings('baby', members)
  expect(found?.map(({ memberId }) => memberId)).toEqual(expected)
})

test('the owner of the baby tells who makes an entry', async () => {
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  expect(await getTrackedBy('me')).toBeUndefined()
  expect(warning).toHaveBeenCalledTimes(1)
  warning.mockRestore()
  // The id is compared with the `memberId` of this profile, so 'me' is the mother and any other id
  // a caregiver.
  await saveMotherProfile(null, { username: 'anna', mother: { memberId: 'me' } })
  expect([await getTrackedBy('me'), await getTrackedBy('them')]).toEqual(['mom', 'caregiver'])
})
