import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { getSendablePictures, keepPicture } from '#/services/sync/pictures'
import { createAppStore } from '#/state/createAppStore'
import { HomeActions } from '#/state/home'
import { reducers } from '#/state/reducers'
import { TimerActions } from '#/state/timer'
import { UserActions } from '#/state/user'
import { readChecklistRecords } from '#/storage/checklistItemStore'
import { deleteAllData } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { getUnsent, getUnsentDeletions } from '#/storage/unsent'
import { mergeFromServer } from '#/storage/merge'
import { markSent, saveLocal } from '#/storage/writes'
import { markMoment } from '#/storage/underway'

import { accountOnPhone, clearPreviousAccount } from './previousAccount'
import { bringUnsentBack, setUnsentAside } from './unsentRecords'

const { store } = createAppStore(reducers, function* () {})
const initial = store.getState()

const entry = (id: string) => ({
  id,
  trackingType: 4,
  trackAt: '2026-03-01T03:00:00+01:00',
  userId: 'nora',
  babyId: 'mia',
})

/** Nora's phone: two entries, a deletion and a caregiver that were never sent, a reminder, a running stopwatch. */
beforeEach(async () => {
  await deleteAllData()
  await mergeFromServer('UserMotherProfile', [{ username: 'nora' }], markMoment())
  await mergeFromServer(
    'AddBaby',
    [{ babyId: 'mia', birthday: '2026-01-01', username: 'nora' }],
    markMoment(),
  )
  await mergeFromServer('Tracking', [entry('sent'), entry('deleted')], markMoment())
  await saveLocal('Tracking', [
    { ...entry('first'), picture: 'of the first' },
    entry('second'),
    { id: 'deleted', isDeleted: true },
  ])
  await saveLocal('CaregiverSchema', [{ id: 'oma', name: 'Oma', username: 'nora' }])
  const reminder = { reminderName: 'Vitamin D', category: 1, reminderType: 'FixedTime' }
  const time = '2099-01-01T08:00:00+01:00'
  await saveLocal('ReminderSchema', [{ ...reminder, id: '12', time, userName: 'nora' }])
  await saveLocal('MyItems', ['Slippers', 'Book'].map(ownItem))
})

const ownItem = (title: string) => ({
  ...{ title, uuid: `own ${title}` },
  ...{ selectedItemUuid: 'hospital bag', currentUserUuid: 'nora' },
})

const ownItems = async () => (await readChecklistRecords('nora')).ownItems

test('another account finds nothing; what was never sent comes back with its owner', async () => {
  for (const action of [
    TimerActions.startStopwatch('sleep'),
    TimerActions.setStopwatchDuration('left', 60),
    HomeActions.setSelectedBaby({ babyId: 'mia' }),
    UserActions.getOptedApiSuccess({
      isOptedInForSms: true,
      isOptedInForMail: false,
      isOptedInForTesting: false,
    }),
    UserActions.caregiverInviteCodeSuccess({ code: '00', successId: 'A1B2' }, 'jonas'),
  ]) {
    store.dispatch(action)
  }
  await keepPicture('entry', 'of the first', { uri: 'data:image/jpeg;base64,/9j/4AAQSkZJRg==' })
  await clearPreviousAccount('nora', store.dispatch)
  await new Promise((resolve) => setTimeout(resolve, 20))

  expect(await readRecords('Tracking')).toEqual([])
  expect(await readRecords('AddBaby')).toEqual([])
  expect(await readRecords('CaregiverSchema')).toEqual([])
  expect(await readRecords('ReminderSchema')).toEqual([])
  expect(await ownItems()).toEqual([])
  const { timer, home, user } = store.getState()
  expect(timer).toEqual(initial.timer)
  expect(home).toMatchObject({ selected_baby: {}, onStopIntervals: false })
  expect(user.getOptedResponse).toBeUndefined()
  expect(user.caregiverInviteCodeResponse).toBeUndefined()

  await bringUnsentBack('jonas')
  expect(await readRecords('Tracking')).toEqual([])
  // What nobody asks for any more is removed in time.
  const restoreClock = replaceClock(() => Date.now() + 7 * 24 * 60 * 60_000)
  expect(await getSendablePictures()).toEqual([])
  restoreClock()
  await bringUnsentBack('nora')
  expect(await getUnsent('Tracking', 'nora')).toMatchObject([entry('first'), entry('second')])
  expect(await getUnsentDeletions('Tracking', 'nora')).toMatchObject([{ id: 'deleted' }])
  expect(await getUnsent('CaregiverSchema', 'nora')).toMatchObject([{ name: 'Oma' }])
  expect(await readRecords('Tracking')).toHaveLength(3)
  expect(await readRecords('ReminderSchema')).toMatchObject([{ reminderName: 'Vitamin D' }])
  expect(await ownItems()).toEqual(['Slippers', 'Book'].map(ownItem))
  await markSent('Tracking', await getUnsent('Tracking', 'nora'))
  expect(await getSendablePictures()).toMatchObject([{ id: 'of the first' }])
})

test("another's sign-in that is cut short doubles nothing", async () => {
  await setUnsentAside('nora')
  await bringUnsentBack('nora')
  expect(await ownItems()).toHaveLength(2)
  expect(await readRecords('Tracking')).toHaveLength(4)
})

test('no answer of the previous account stays in the store', async () => {
  const items = [{ id: 'of Nora', trackingType: 6, trackAt: '2026-03-01T03:00:00+01:00' }]
  const answer = { code: '00', status: 200, successIds: ['of Nora'], items, data: items }
  // Whatever an action calls its answer, it gets this one; so do those that are added later.
  const answers = Object.entries({ ...HomeActions, ...UserActions })
    .filter(([name]) => name.endsWith('Success'))
    .map(([, create]) => Reflect.apply(create, undefined, [answer, answer]))
  for (const action of answers) store.dispatch(action)
  const keysOfNora = () =>
    Object.values(store.getState())
      .flatMap((slice) => Object.entries(slice))
      .filter(([, value]) => JSON.stringify(value)?.includes('of Nora'))
      .map(([key]) => key)
  expect(keysOfNora()).toContain('getAllTrackingPicturesResponse')

  await clearPreviousAccount('nora', store.dispatch)
  expect(keysOfNora()).toEqual([])
})

test('the phone belongs to the stored profile, or else to whoever signed out last', async () => {
  await keyValueStore.setItem('user_last_loggedin_email', 'leyla')
  expect(await accountOnPhone()).toBe('nora')
  await deleteAllData()
  expect(await accountOnPhone()).toBe('leyla')
})
