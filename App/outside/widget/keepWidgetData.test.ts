/*
 * Checks what keepWidgetData sends to the widget when local storage or the signed-in user changes.
 * Entries are written through the real storage functions, and the records are then collected from
 * the extension's test twin. Each test starts with empty storage, imperial units and a signed-in
 * user with a selected baby. Refreshes are delayed and merged, so records are read only after the
 * fake clock has moved.
 */
import { legacy_createStore as createStore } from '@reduxjs/toolkit'

import { widgetRecords } from '#/platform/extensions/index.test-twin'
import { isIos } from '#/platform/os'
import { widgets } from '#/platform/widgets'
import { storeUnits } from '#/shell/units/unitSystem'
import { AppActions } from '#/state/app'
import { reducers } from '#/state/reducers'
import { deleteAllData } from '#/storage/profile'
import { saveLocal } from '#/storage/writes'

import { keepWidgetData } from './keepWidgetData'

const showHome = jest.spyOn(widgets, 'showHome')
const at = (hour: number) => `2026-03-01T0${hour}:00:00+01:00`

function signedInStore() {
  const state = reducers(undefined, AppActions.signInSuccess())
  return createStore(reducers, {
    ...state,
    user: { ...state.user, userProfile: { mother: { username: 'nora' } } },
    home: { ...state.home, selected_baby: { babyId: 'baby' } },
  })
}

/** The two records that were sent since the last call, if any. */
async function nextRecords() {
  // Long enough for a delayed refresh to run, and the async form also lets its promises settle.
  await jest.advanceTimersByTimeAsync(700)
  const sent = widgetRecords.splice(0)
  // iOS gets the two records one by one, other systems get them as a pair. Both end up as a flat
  // list with the milk first.
  return isIos ? sent : sent.flatMap((pair) => Object.values(pair))
}

let store: ReturnType<typeof signedInStore>
let end: () => void

beforeEach(async () => {
  await deleteAllData()
  await storeUnits('imperial')
  jest.useFakeTimers()
  store = signedInStore()
  end = keepWidgetData(store)
})

afterEach(() => {
  end()
  jest.useRealTimers()
})

test('the widget follows what is written on the phone, without what is deleted or expired', async () => {
  const entry = (id: string, hour: number, fields: object) => ({
    id,
    trackAt: at(hour),
    babyId: 'baby',
    trackingType: 2,
    ...fields,
  })
  // An entry of the mother's own, of a type that the widget doesn't show, must leave the data
  // empty.
  await saveLocal('Tracking', [entry('contraction', 1, { trackingType: 8, isMother: true })])
  const [noMilk, noEntries] = await nextRecords()
  expect([noMilk.data, noEntries.data]).toEqual([{ metric: 'oz', amount: 0 }, {}])

  const label = { location: 1, tray: 1, containerType: 1, number: 1 }
  const milk = { ...label, userId: 'nora', trackAt: at(1), amount: 100, unit: 'ml' }
  // Only the first two count: 100 ml is about 3.4 oz and is shown as 3.5, and 2 oz more make 5.5.
  // Milk without an expiry date is kept.
  await saveLocal('VirtualFreezerSchema', [
    { ...milk, id: 'fresh', expireAt: '2999-01-01T00:00:00Z' },
    { ...milk, id: 'undated', amount: 2, unit: 'oz' },
    { ...milk, id: 'expired', expireAt: '2020-01-01T00:00:00Z' },
    { ...milk, id: 'deleted', isDeleted: true },
    { ...milk, id: 'of another', userId: 'tessa' },
  ])
  // Four pumping entries are saved to show that the widget gets the newest three, latest first.
  // The deleted one is later than all of them and would lead the list if it counted.
  await saveLocal('Tracking', [
    ...[1, 2, 3, 4].map((hour) =>
      entry(`${hour}`, hour, { amountTotal: 100, amountTotalUnit: 'ml' }),
    ),
    entry('deleted', 5, { isDeleted: true }),
    entry('feed', 2, { trackingType: 1, durationRight: 300, durationTotal: 300 }),
    entry('nappy', 3, { trackingType: 4, batchType: 2 }),
  ])
  const [stock, entries] = await nextRecords()
  expect(stock).toEqual({ type: 'milk_storage', error: '', data: { metric: 'oz', amount: 5.5 } })
  expect(entries.data).toEqual({
    session_state: 1,
    breast_feeding: [{ created_date: at(2), total_time: 300, side: 'R' }],
    pumping: [4, 3, 2].map((hour) => ({ created_date: at(hour), total_amount: 3.5, metric: 'oz' })),
    diaper: [{ created_date: at(3), type: 'Poo' }],
  })
  // No bottle was saved, so the third tile shows its plus sign.
  expect(showHome.mock.lastCall?.[0]).toMatchObject({
    headline: 'Virtual Milk Storage: 5.5 oz',
    tiles: [{ value: '5 min\nRight' }, { value: '3.5 oz' }, { value: '+' }, { value: 'Poo' }],
  })
})

test('after a log-out it gets no data, not even of a reading that was under way', async () => {
  // This starts the first refresh but doesn't let its promises settle, so the log-out falls in the
  // middle of it. It then finds a different user and sends nothing.
  jest.advanceTimersByTime(700)
  store.dispatch(AppActions.loggedOut())
  const error = 'User not logged In'
  const loggedOut = [
    { error, data: {} },
    { error, data: { session_state: 2 } },
  ].map((record) => expect.objectContaining(record))
  expect(await nextRecords()).toEqual(loggedOut)

  // A write still causes a refresh after the log-out, but the records stay those of a signed-out
  // user.
  await saveLocal('Tracking', [{ id: 'late', trackAt: at(1), trackingType: 4, babyId: 'baby' }])
  expect(await nextRecords()).toEqual(loggedOut)
})
