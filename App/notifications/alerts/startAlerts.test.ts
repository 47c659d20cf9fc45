/*
 * Runs the matching of alerts as the app does: records are written to storage, the mocked
 * `AppState` listener is called by hand, and the checks read what the test twin of the
 * notification service holds or rings. One store and one `startAlerts` serve all the tests, so
 * what the modules remember carries over from test to test, and `beforeEach` has to bring the
 * phone back to an empty state. The clock stands still unless a test sets `time`. A test therefore
 * sets the clock first, then writes, then waits for a match, because the phone changes only with a
 * match.
 */
import { AppState, type AppStateStatus } from 'react-native'

import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { notifications } from '#/platform/notifications'
import { service } from '#/platform/notifications/index.test-twin'
import { isIos } from '#/platform/os'
import { formatDate, oneDay, oneHour, timestampOf, toDate } from '#/shell/dates'
import { AppActions } from '#/state/app'
import { type ReminderSchema, type UserChanges } from '#/storage/records'
import { deleteRecords, saveLocal } from '#/storage/writes'
import { enterTimeZone } from '#/testing/phoneTimeZone'
import { plainStore } from '#/testing/plainStore'

import { postponeAlert } from './reminderAlerts'
import { matchAlerts, renewAlerts, startAlerts } from './startAlerts'

/** Times are of 2026, as the phone's clock shows them. */
const at = (time: string) => toDate(`2026-${time}`).getTime()

let time = 0
afterAll(replaceClock(() => time))

/**
 * Both are needed: the first moves what dates show, the second is the zone that `matchPhone` puts
 * into the text of each alert. A new zone makes every text differ, so what is still ahead is given
 * to the phone again.
 */
function arrive(zone: string) {
  enterTimeZone(zone)
  setDeviceLocale({ timeZone: zone })
}

const home = Intl.DateTimeFormat().resolvedOptions().timeZone
afterAll(() => enterTimeZone(home))

const store = plainStore()
store.dispatch(AppActions.rehydrationComplete())
store.dispatch(AppActions.signInSuccess())
/**
 * The dispatches above come first, so the first look already finds a session; without one, a match
 * does nothing.
 */
const end = startAlerts(store)
afterAll(end)

/**
 * The listener does not hand back its promise. The match awaited here is the one the listener has
 * just asked for or a later one, so the phone is in step when this returns.
 */
async function become(state: AppStateStatus) {
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1](state)
  await matchAlerts()
}

beforeEach(async () => {
  // The scheduler tells the console about the permission each time.
  jest.spyOn(console, 'log').mockImplementation()
  localStorage.setItem('permission:notifications', 'granted')
  await keyValueStore.setItem('user_name', 'nora')
  arrive('Europe/Zurich')
  time = at('05-10 12:00')
  await deleteRecords('ReminderSchema', {})
  await deleteRecords('VirtualFreezerSchema', {})
  // With both tables empty nothing is wanted, so this match cancels what the last test left
  // pending. It also ends the time away that a test may have begun.
  await become('active')
  service.refused.clear()
})

/**
 * `changes` come last and can replace any field, the id too. Another call with the same id changes
 * the stored reminder instead of adding one.
 */
async function remind(due: string, changes: Partial<ReminderSchema> = {}) {
  const reminder = {
    id: '12',
    reminderName: 'Pumping',
    reminderType: 'FixedTime',
    userName: 'nora',
  }
  await saveLocal('ReminderSchema', [{ ...reminder, time: timestampOf(at(due)), ...changes }])
  await matchAlerts()
}

const daily = { repeatType: true }
const everyTwoHours = { reminderType: 'Countdown', repeatType: true, countdownHours: 2 }

async function stock(...containers: UserChanges['VirtualFreezerSchema'][]) {
  await saveLocal('VirtualFreezerSchema', containers)
  await matchAlerts()
}

/** What the phone rings until then with the app closed. */
function rung(until: string): string[] {
  // The clock stays there afterwards, so a later match in the same test counts from `until`.
  time = at(until)
  return service.ringUntil(time).map((ring) => formatDate(ring.time, 'DD HH:mm'))
}

// In Zurich, 02:30 does not exist on 29 March 2026, so that day rings at 03:30 and the next at
// 02:30 again. On 25 October the hour from 02:00 comes twice: two hours after the first 02:30 the
// clock shows 03:30.
test.each([
  ['once', '05-10 12:00', '05-10 18:00', {}, '05-20 12:00', ['10 18:00']],
  [
    'every day, also when its first day was chosen before its hour',
    ...(['05-10 08:00', '05-11 09:00', daily, '05-16 12:00'] as const),
    ['11 09:00', '12 09:00', '13 09:00', '14 09:00', '15 09:00', '16 09:00'],
  ],
  [
    'at its hour when the clocks go forward',
    ...(['03-27 12:00', '03-28 02:30', daily, '03-30 12:00'] as const),
    ['28 02:30', '29 03:30', '30 02:30'],
  ],
  [
    'every two hours when the clocks go back',
    ...(['10-24 23:00', '10-25 00:30', everyTwoHours, '10-25 08:00'] as const),
    ['25 00:30', '25 02:30', '25 03:30', '25 05:30', '25 07:30'],
  ],
])('a reminder rings %s', async (_, now, due, changes, until, expected) => {
  time = at(now)
  await remind(due, changes)
  // Only away from the app does a countdown get its later rounds; in front it would ring at 00:30
  // and then once a day.
  await become('background')
  expect(rung(until)).toEqual(expected)
})

test('a daily reminder that begins in three days goes on beyond a week with the app closed', async () => {
  // Now is the 10th at 12:00. The weekdays of the 13th to the 17th can repeat at once, as a week
  // earlier their hour has passed. The 18th and 19th would come too early, on the 11th and 12th,
  // so they ring once.
  await remind('05-13 09:00', daily)
  const days = rung('05-31 12:00').map((ring) => Number(ring.slice(0, 2)))
  expect(days.slice(0, 7)).toEqual([13, 14, 15, 16, 17, 18, 19])
  expect(days.at(-1)).toBeGreaterThan(27)
  // The first day is long past, so this match replaces the weekdays with one daily repeat.
  await become('active')
  expect(rung('06-03 12:00')).toEqual(['01 09:00', '02 09:00', '03 09:00'])
})

test.each([
  ['is away', 'background'],
  ['may end the app in the app switcher of an iPhone', 'inactive'],
] as const)('a countdown rings in rounds only while its owner %s', async (_, state) => {
  await remind('05-10 14:00', { ...everyTwoHours, countdownHours: 6 })
  await remind('05-10 15:00', { ...everyTwoHours, id: '13', userName: 'leyla' })
  const pending = () => [...service.pending.keys()].sort()
  expect(pending()).toEqual(['12', '13'])
  await become(state)
  // Six hours apart, a day holds 14:00, 20:00, 02:00 and 08:00: the alert itself and three rounds.
  // The reminder of the other account keeps its single alert.
  expect(pending()).toEqual(['12', '12/1', '12/2', '12/3', '13'])
  await become('active')
  expect(pending()).toEqual(['12', '13'])
})

test('a countdown that was repeated late from its notification rings its length after the press', async () => {
  // The postponed moment counts only while the stored time equals the one given here, so both
  // lines name 13:30. It rings once, without a daily repeat.
  postponeAlert('12', timestampOf(at('05-10 13:30')), at('05-10 14:10'))
  await remind('05-10 13:30', everyTwoHours)
  expect(rung('05-11 12:00')).toEqual(['10 14:10'])
})

/**
 * The codes decide the wording: this `containerType` reads as a bag, and `location` 2 as the
 * freezer, 1 as the fridge.
 */
function bag(id: string, expireAt: string) {
  return {
    ...{ id, userId: 'nora', isConsumed: false, trackingMethod: 2, amount: 80, unit: 'ml' },
    ...{ containerType: 2, number: 4, location: 2, tray: 1 },
    trackAt: timestampOf(at('05-01 08:00')),
    expireAt: timestampOf(at(expireAt)),
  }
}

describe.each([
  ['Europe/Zurich', 'America/Los_Angeles'],
  ['America/New_York', 'Europe/Zurich'],
  ['Europe/Zurich', 'Asia/Kolkata'],
])('after a flight from %s to %s', (from, to) => {
  test('a daily reminder keeps its hour, milk and a single reminder their moment', async () => {
    arrive(from)
    time = at('05-10 22:00')
    await remind('05-11 21:00', daily)
    await remind('05-13 15:00', { id: '13' })
    await stock(bag('a', '05-14 08:00'))
    // Worked out before the flight, since `at` reads the clock of the current zone. The bag gives
    // two moments, a day before it expires and when it does.
    const moments = [at('05-13 15:00'), at('05-13 08:00'), at('05-14 08:00')]

    time = at('05-11 12:00')
    arrive(to)
    await become('active')
    const rings = service.ringUntil(time + 5 * oneDay)
    const [evenings, others] = [true, false].map((isReminder) =>
      rings.filter(({ notification }) => (notification.id === '12') === isReminder),
    )
    expect(evenings!.map((ring) => formatDate(ring.time, 'HH:mm'))).toEqual(
      Array.from(evenings!, () => '21:00'),
    )
    // An empty list would pass the check above.
    expect(evenings!.length).toBeGreaterThan(3)
    expect(others!.map((ring) => ring.time).sort()).toEqual(moments.sort())
  })
})

const titles = () => [...service.pending.values()].map(({ notification }) => notification.title)

test('the notices of milk follow the stock and the switches, and go with the session', async () => {
  await stock(
    bag('a', '05-20 08:00'),
    bag('until tomorrow', '05-11 09:00'),
    { ...bag('used', '05-20 08:00'), isConsumed: true },
    { ...bag('of another account', '05-20 08:00'), userId: 'leyla' },
    { ...bag('undated', '05-20 08:00'), expireAt: '' },
  )
  // Bag "a" gives both notices. The one until tomorrow gives only the second, as its first was due
  // at 09:00 today, three hours ago. The used, the foreign and the undated one give none.
  expect(titles().sort()).toEqual(['Milk about to expire', 'Milk expired', 'Milk expired'])
  await stock({ id: 'until tomorrow', isConsumed: true }, { id: 'a', location: 1 })
  expect([...service.pending.values()].map(({ notification }) => notification.body).sort()).toEqual(
    [
      'The bag no.4 stored in the fridge is about to expire tomorrow. Make sure to use it today to avoid wasting it!',
      "The bag no.4 stored in the fridge just expired. Please don't use it anymore for feeding. Dispose of or repurpose it.",
    ],
  )
  // A switch is not a record, so no change of storage starts a match and the test asks for one.
  await keyValueStore.setItem('milk_expire_notif', 'false')
  await matchAlerts()
  expect(titles()).toEqual(['Milk about to expire'])

  await remind('05-12 09:00')
  store.dispatch(AppActions.loggedOut())
  await matchAlerts()
  expect(titles()).toEqual(['Reminder'])
  // The store is shared, and the tests that follow need the session again.
  store.dispatch(AppActions.signInSuccess())
})

test('thawed milk that expires in a day keeps no notice from when it was frozen', async () => {
  await stock(bag('thawed', '11-10 12:00'))
  await stock({ id: 'thawed', location: 1, expireAt: timestampOf(at('05-11 12:00')) })
  // The new notice of the day before falls exactly on now. It could pass for one that rings late,
  // but the phone holds it with the old date, so the texts differ and it is withdrawn.
  expect([...service.pending.keys()]).toEqual(['thawed expired'])
})

test('what repeats has room first, then what rings soonest; the rest gets its turn', async () => {
  const room = isIos ? 60 : 200
  await stock(
    ...Array.from({ length: room }, (_, hour) => {
      const expireAt = timestampOf(time + 2 * oneDay + hour * oneHour)
      return { ...bag(`bag ${hour}`, '05-12 12:00'), expireAt }
    }),
  )
  // By now two weekdays can repeat by themselves; the others ring once, and later than much milk.
  await remind('05-16 09:00', daily)
  expect(service.pending.size).toBe(room)
  expect(titles().filter((title) => title === 'Reminder')).toHaveLength(2)
  expect(rung('05-11 14:00')).toEqual(['11 12:00', '11 13:00', '11 14:00'])
  // Three notices have rung and left their places, which this match fills with the next ones.
  await become('background')
  expect(service.pending.size).toBe(room)
})

test('a clock that was wrong for a moment leaves no trace', async () => {
  await remind('05-10 14:00', daily)
  await remind('05-10 13:00', { ...everyTwoHours, id: '13' })
  await stock(bag('a', '05-12 08:00'))
  const times = () => [...service.pending.values()].map((each) => each.time).sort()
  const before = times()
  const right = time
  for (const error of [-400 * oneDay, -oneHour, oneHour, 400 * oneDay]) {
    // The loop assigns the shared `time`: the clock is wrong for one match and right for the next.
    // Whenever it goes back, `matchPhone` forgets what it gave and schedules everything anew,
    // which restores what rang too early.
    for (time of [right + error, right]) {
      service.ringUntil(time)
      await become('active')
    }
    expect(times()).toEqual(before)
  }
})

test('what a backup has brought without its records is withdrawn, and a refusal stops no other', async () => {
  const old = { id: '7', title: '', body: '', data: {}, pressAction: '', channelId: '' }
  // Put straight into the twin, as no reminder with this id is stored. The next match finds it
  // pending but not wanted, and cancels it.
  service.pending.set('7', { notification: old, ring: { hour: 3, minute: 0 }, time })
  service.refused.add('12')
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  await remind('05-11 09:00')
  await remind('05-12 09:00', { id: '13' })
  warning.mockRestore()
  expect([...service.pending.keys()]).toEqual(['13'])
})

test.each(['provisional', 'denied'])(
  'with a %s permission nothing is scheduled until it is granted',
  async (status) => {
    localStorage.setItem('permission:notifications', status)
    await remind('05-11 09:00')
    expect(service.pending.size).toBe(0)
    localStorage.setItem('permission:notifications', 'granted')
    // What was not scheduled is not remembered as given, so any later match tries it again.
    await become('active')
    expect(service.pending.size).toBe(1)
  },
)

test('a phone gets an alert once, and all of them again when they are renewed', async () => {
  const schedule = jest.spyOn(notifications, 'schedule')
  await remind('05-11 09:00')
  await remind('05-12 09:00', { id: '13' })
  await become('background')
  // One for each reminder; coming back to the same alerts adds none.
  expect(schedule).toHaveBeenCalledTimes(2)
  await renewAlerts()
  expect(schedule).toHaveBeenCalledTimes(4)
})

test('an alarm that Android delivers late is neither withdrawn nor put off', async () => {
  await remind('05-10 13:00')
  await remind('05-10 13:05', { id: '13', ...daily })
  time = at('05-10 13:20')
  // Renewing forgets that both were given. They stay because they are 20 and 15 minutes late,
  // within the hour allowed.
  await renewAlerts()
  expect(rung('05-10 13:20')).toEqual(['10 13:00', '10 13:05'])
})

test('an alarm that a forced stop has ended is not taken for a late one for good', async () => {
  await remind('05-10 13:00', daily)
  time = at('05-10 13:20')
  // Android still lists it.
  service.pending.get('12')!.time = Infinity
  await renewAlerts()
  // 61 minutes after its time it can no longer be ringing late, and it was never noted as given
  // since the renewal, so the phone gets it again.
  time = at('05-10 14:01')
  await matchAlerts()
  expect(rung('05-11 14:00')).toEqual(['11 13:00'])
})

test('an alarm that may still ring late is replaced when its reminder gets another time', async () => {
  await remind('05-10 13:00', daily)
  time = at('05-10 13:20')
  await renewAlerts()
  // The new time, 13:10, is itself only ten minutes past and could pass for late. Only the text
  // remembered by the match before shows that the phone still has 13:00.
  await remind('05-11 13:10', daily)
  expect(rung('05-11 14:00')).toEqual(['11 13:10'])
})
