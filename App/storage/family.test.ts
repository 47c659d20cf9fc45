/*
 * Checks how the server's lists of babies and family members meet what is stored on the phone,
 * what a sign-out leaves, and whose entries are shown for a baby. Records come in as accepted by
 * the server or as unsent, and most tests turn on that difference: what the server doesn't have
 * yet must survive. Each test starts from deleted data and a fresh `noteBabiesAsked`.
 */
import { addBaby, deleteAllBabies, getBabiesList, noteBabiesAsked, saveAllBabies } from './babies'
import { getMemberList, saveAllCaregiver, saveOwnerFamilyData, saveOwnerProfile } from './family'
import {
  deleteAllData,
  deleteMotherProfileTimeLine,
  getMotherProfile,
  saveCurrentBaby,
  saveMotherProfile,
} from './profile'
import { readRecords } from './reads'
import { getUnsent } from './unsent'
import { markSent, saveAccepted, saveLocal } from './writes'

beforeEach(deleteAllData)
beforeEach(noteBabiesAsked)

const baby = (babyId: string, isSync: boolean, username = 'anna') => ({
  babyId,
  birthday: '2026-01-01',
  username,
  isSync,
})

test("the server's list replaces the babies that the server has, and no other", async () => {
  await saveAllBabies(null, [
    { ...baby('kept', true), imagePath: 'file://kept.png' },
    baby('deleted elsewhere', true, 'another account'),
  ])
  await saveLocal('AddBaby', [baby('new on this phone', false)])
  await saveAllBabies(null, [{ ...baby('kept', true), name: 'Mia' }, baby('added elsewhere', true)])
  const babies = await getBabiesList()
  expect(babies.map(({ babyId }) => babyId)).toEqual([
    'kept',
    'new on this phone',
    'added elsewhere',
  ])
  // The second list brought a name but no picture, so the stored picture has to stay.
  expect(babies[0]).toMatchObject({ name: 'Mia', imagePath: 'file://kept.png' })

  await deleteAllBabies()
  expect(await getBabiesList()).toMatchObject([{ babyId: 'new on this phone' }])
})

test('a list from before a baby was sent does not remove it, a later one does', async () => {
  await addBaby(baby('new', false))
  await markSent('AddBaby', await getUnsent('AddBaby', 'anna'))
  // This list counts as asked for before the test began, when the server couldn't know the new
  // baby. Its absence therefore proves nothing, although the baby is marked as sent by now.
  await saveAllBabies(null, [baby('other', true)])
  expect(await getBabiesList()).toHaveLength(2)
  // From here on a list counts as asked for after the sending, so the same list now removes the
  // baby.
  noteBabiesAsked()
  await saveAllBabies(null, [baby('other', true)])
  expect(await getBabiesList()).toMatchObject([{ babyId: 'other' }])
})

test.each([true, false])(
  'choosing a baby leaves a profile with isSync %s as it is',
  async (isSync) => {
    const mother = { name: 'Anna', username: 'anna', currentBabyClientId: 'first' }
    await (isSync ? saveAccepted : saveLocal)('UserMotherProfile', [{ username: 'anna', mother }])
    await saveCurrentBaby('second')
    expect(await getMotherProfile()).toMatchObject({
      isSync,
      mother: { ...mother, currentBabyClientId: 'second' },
    })
  },
)

test('a profile is sent once the server has it, also when a baby was first chosen meanwhile', async () => {
  await saveMotherProfile(null, { username: 'anna', mother: { name: 'Anna', units: 'metrical' } })
  await saveCurrentBaby('first')
  // The rows are read after the choice of a baby, which the saved profile lacked. `markSent` must
  // still recognise them, or the profile would be sent again and again.
  await markSent('UserMotherProfile', await getUnsent('UserMotherProfile', 'anna'))
  expect(await getUnsent('UserMotherProfile', 'anna')).toEqual([])
})

test('a sign-out leaves only what the server does not have', async () => {
  await saveAccepted('UserMotherProfile', [{ username: 'anna', mother: { name: 'Anna' } }])
  await saveAllBabies(null, [baby('sent', true)])
  await addBaby(baby('unsent', false))
  await deleteMotherProfileTimeLine()
  expect(await getMotherProfile()).toBeUndefined()
  expect(await getBabiesList()).toMatchObject([{ babyId: 'unsent' }])
})

test('a consent that nobody answered is not among what is sent', async () => {
  await saveMotherProfile(null, { username: 'anna', mother: { name: 'Anna', username: 'anna' } })
  const [unsent] = await getUnsent('UserMotherProfile', 'anna')
  // `toEqual` fails on an extra field with a value, so a consent stored as false or null would
  // show up here.
  expect(unsent?.mother).toEqual({
    name: 'Anna',
    username: 'anna',
    analyticsOptout: true,
    incompleteProfile: true,
  })
})

describe('the accounts whose entries are shown', () => {
  const me = { id: 'c1', memberId: 'me', name: 'Anna', owner: true, status: 1 }
  const nanny = { id: 'c2', memberId: 'nanny', name: 'Rosa', status: 1 }
  const invited = { id: 'c3', memberId: 'uncle', name: 'Tom', status: 0 }

  beforeEach(async () => {
    const mother = { memberId: 'me', currentBabyClientId: 'baby' }
    await saveMotherProfile(null, { username: 'anna', mother })
    await saveOwnerProfile([{ id: 'them', name: 'Eva' }])
    // The owner is also a member of their own family. `listMembers` drops that row, or Eva would
    // appear twice.
    await saveOwnerFamilyData([
      { id: 'them', ownerId: 'them', name: 'Eva' },
      { id: 'grandpa', ownerId: 'them', name: 'Karl' },
    ])
  })

  // Each expected line reads id, memberId, name and perhaps "mom". Without caregivers the user's
  // id is that of the current baby, hence "baby me Me". In the second case the nanny is stored
  // first, yet the owner is listed before her, and Tom is missing because his status is 0. In the
  // last case only the owner remains of the user's own caregivers, as the baby is someone else's.
  test.each([
    ['my baby, alone', 'me', [], ['baby me Me mom']],
    ['my baby, with caregivers', 'me', [nanny, me, invited], ['c1 me Me mom', 'c2 nanny Rosa']],
    ['their baby', 'them', [], ['them them Eva mom', 'grandpa grandpa Karl', 'baby me Me']],
    [
      'their baby, with caregivers of my own',
      'them',
      [me, nanny],
      ['them them Eva mom', 'grandpa grandpa Karl', 'c1 me Me'],
    ],
  ])('%s', async (_case, memberId, caregivers, expected) => {
    await saveAllCaregiver(null, caregivers)
    const members = await getMemberList({ memberId })
    expect(
      members.map((member) =>
        [member.id, member.memberId, member.name, ...(member.isMom ? ['mom'] : [])].join(' '),
      ),
    ).toEqual(expected)
  })

  test('are none without a baby or a profile', async () => {
    expect(await getMemberList(null)).toEqual([])
    // Without a profile `listMembers` yields nobody, and the joined families have to be gone as
    // well.
    await deleteAllData()
    expect([await getMemberList({ memberId: 'me' }), await readRecords('OwnerSchema')]).toEqual([
      [],
      [],
    ])
  })
})
