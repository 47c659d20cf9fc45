/*
 * Runs the statistics screen inside a test app with its own server, store and storage, and works
 * it as a user would, by pressing and by looking at labels. One app serves all the tests, so
 * entries saved in one are still there in the next, and each session therefore has its own length
 * in minutes by which its row is found. Before each test the screen is opened afresh and the
 * 11-minute row awaited. Tests that expect no change let pending work finish before they look.
 */
import { RefreshControl } from 'react-native'
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { keepProfile } from '#/services/profile'
import { announceCatchUp } from '#/services/catchUp'
import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { NavigationActions } from '#/state/navigation'
import { getEntriesById } from '#/storage/entries'
import { saveAccepted } from '#/storage/writes'
import { openOneOf, patience, press, signInWithBaby } from '#/testing/screens'

import { localTime } from '../../dev/server/times'

import { StatsScreen } from './StatsScreen'

// The long list draws no row without a layout.
jest.mock('@shopify/flash-list', () => ({ FlashList: jest.requireActual('react-native').FlatList }))
// Replaced by a mock so that a test can ask with which text a toast was called.
jest.mock('#/components/toast/ToastMessage')

let app: TestApp

/**
 * Needs a signed-in user, as it takes the baby selected at the time of the call. The length is
 * stored in seconds, so 11 minutes become 660. The member and, by spreading, the type can be
 * varied.
 */
function session(id: string, minutes: number, memberId = 'nora') {
  const { babyId } = app.store.getState().home.selected_baby
  const trackAt = localTime(now())
  return {
    id,
    babyId,
    memberId,
    trackAt,
    createdAt: trackAt,
    trackingType: 2,
    durationTotal: minutes * 60,
  }
}

/**
 * The comma and the space before the number keep 1 from matching inside 11. A search without a
 * match gives an empty list, so tests can count down to 0.
 */
const rowsOf = (minutes: number) => screen.queryAllByLabelText(new RegExp(`, ${minutes} min,`))

// Signing in comes first because session reads the selected baby. The two entries differ in member
// and in type, so one can test the member filter and the other the type filter.
beforeAll(async () => {
  app = await startTestApp({ sampleDays: 0 })
  await signInWithBaby(app)
  await keepProfile(app.store.getState())
  await saveAccepted('Tracking', [
    session('by a caregiver who has left', 11, 'left'),
    { ...session('a nap', 12), trackingType: 5 },
  ])
})
// With the answer "true" stored, BadgePopup does not open over the screen.
beforeEach(async () => {
  await keyValueStore.setItem(GlobalConstants.FANCY_POPUP_SHOWN, 'true')
  // Its own route leads into the tabs, which are only a stand-in here.
  const screens = { StatsExportListScreen: StatsScreen, TrackingScreen: () => null }
  await openOneOf(app, screens, 'StatsExportListScreen')
  // The row proves that the entries have been loaded, so each test can begin at once.
  await waitFor(() => expect(rowsOf(11)).toHaveLength(1), patience)
})
afterAll(() => app.stop())

test('a session that a pump hands over shows once, also outside the filter', async () => {
  // Dispatches the same action for any entry id, here for one outside the filter and then for one
  // inside it.
  const handOver = (id: string) =>
    act(async () => app.store.dispatch(NavigationActions.sessionNavigation('StatsScreen', id)))
  await press('Pumping Trackings')
  // The nap has another type than the filter lets through. Its disappearance shows that the filter
  // is at work before the nap is handed over.
  await waitFor(() => expect(rowsOf(12)).toHaveLength(0), patience)

  await handOver('a nap')
  await waitFor(() => expect(rowsOf(12)).toHaveLength(1), patience)

  await handOver('by a caregiver who has left')
  // Asks for no entries. Awaiting it gives work under way time to finish, because the 11-minute
  // row was already there and waiting for it would prove nothing.
  await act(() => getEntriesById([]))
  // The 11-minute session is handed over and also passes the filter, yet must have one row, not
  // two. The nap is gone because it is no longer the one handed over.
  expect([rowsOf(11).length, rowsOf(12).length]).toEqual([1, 0])
})

test('a filter without a member lets everybody pass, and says so', async () => {
  // Opens the filters, waits until the members are listed, and presses the given rows. A press
  // toggles, so the same name selects the first time and deselects the second.
  const filter = async (...rows: string[]) => {
    await press('Filters')
    await screen.findByRole('checkbox', { name: /^Jonas/ }, patience)
    for (const row of rows) fireEvent.press(screen.getByRole('checkbox', { name: row }))
  }
  await filter('Jonas Selector')
  await press('SAVE')
  // The 11-minute session belongs to a member who is not Jonas, so choosing only him hides it.
  await waitFor(() => expect(rowsOf(11)).toHaveLength(0), patience)
  await filter('Jonas Selector')
  await press('SAVE')
  // Now no member is chosen, and the session shows again instead of the list being empty.
  await waitFor(() => expect(rowsOf(11)).toHaveLength(1), patience)
  // Without a name it only opens the filters, to read the state of the checkbox for everybody.
  await filter()
  expect(
    screen.getByRole('checkbox', { name: t('accessibility_labels.checkbox_all_caregiver') }),
  ).toBeChecked()
})

test('rows stay where they are while one is marked', async () => {
  // Gives the lengths that are on the screen, out of the two used here, so one comparison covers
  // both rows.
  const shown = () => [21, 22].filter((minutes) => rowsOf(minutes).length > 0)
  await act(() => saveAccepted('Tracking', [session('marked', 21)]))
  await waitFor(() => expect(shown()).toEqual([21]), patience)
  // The long press marks the row, and from here on the list must not change.
  await act(async () => fireEvent(rowsOf(21)[0]!, 'longPress'))
  await act(() => saveAccepted('Tracking', [session('of the partner', 22)]))
  // Lets a possible redraw happen first; without it the next line could pass merely because the
  // screen had not yet caught up.
  await act(() => getEntriesById([]))
  expect(shown()).toEqual([21])

  await press('Delete')
  // Deleting ends the marking. The marked row goes and the one that was held back appears.
  await waitFor(() => expect(shown()).toEqual([22]), patience)
})

test('an entry that is added on another screen while one is marked shows afterwards', async () => {
  await act(async () => fireEvent(rowsOf(11)[0]!, 'longPress'))
  // Leaves with the row still marked, so the entry is saved while the list is both held and out of
  // sight.
  await act(async () => NavigationService.navigate('TrackingScreen'))
  await act(() => saveAccepted('Tracking', [session('added', 23)]))
  await act(async () => NavigationService.navigate('StatsExportListScreen'))
  await waitFor(() => expect(rowsOf(23)).toHaveLength(1), patience)
})

test('a pull that the server does not answer says so', async () => {
  // The fault makes the server answer the request for entries with 503.
  app.server.faults.add({ matching: 'GET /api/rest/tracking', reply: { status: 503 } })
  // Calls the handler of the pull directly, as there is no layout here in which to drag the list.
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh())
  await waitFor(
    () => expect(ToastMessage).toHaveBeenCalledWith(t('generic.error_message')),
    patience,
  )
  // The server is shared, so the fault has to go before the next test asks for entries.
  app.server.faults.clear()
})

test('an open WHO chart asks for the weights of other phones again when the user returns', async () => {
  await press('Dashboard', 'radio')
  await press('Weight Trackings')
  const asked = () => app.requests().length
  // The first requests of the chart must be out before counting, or they could be taken for the
  // ones that follow the announcement.
  await waitFor(() => expect(asked()).toBeGreaterThan(0), patience)
  const before = asked()
  act(announceCatchUp)
  // Compares with the count before, since the number of requests that opening the chart causes
  // does not matter.
  await waitFor(() => expect(asked()).toBeGreaterThan(before), patience)
  screen.unmount()
})

test("after an upload, the dashboard's day is asked for again", async () => {
  await press('Dashboard', 'radio')
  // The entry is put on the server only, so the phone can get it by no other way than asking
  // again.
  app.server.store.put('trackings', session('from another phone', 13))

  // Reports an upload as accepted without making one; the new request must follow from this
  // action.
  await act(async () => app.store.dispatch(HomeActions.trackingApiSuccess({ code: '00' })))
  // Looks in the phone's storage and not on the screen, because it is the download that is tested
  // here, not the drawing.
  await waitFor(
    async () => expect(await getEntriesById(['from another phone'])).toHaveLength(1),
    patience,
  )
})
