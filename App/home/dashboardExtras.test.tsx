/** The banner, the release notes, the rating question and the shop, with the real store and server. */
import { type ReactNode } from 'react'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { openedAddresses } from '#/platform/links/index.test-twin'
import { appStore } from '#/platform/storeReview/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { doubleTap } from '#/shell/doubleTap'
import { NavigationRoot } from '#/shell/navigation'
import { getStoredText } from '#/shell/storedValues'
import { getPackageVersion } from '#/shell/utilities'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { type ReleaseNote } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { countEntriesUpTo } from '#/storage/entries'
import { saveLocal } from '#/storage/writes'

import { NewsCommunicationHandler } from './news/NewsCommunicationHandler'
import { notesFor } from './news/releaseNotes'
import { PromoBanner } from './promo/PromoBanner'
import { FeedbackHandler } from './rating/FeedbackHandler'
import { ShopScreen } from './shop/ShopScreen'

const Stack = createNativeStackNavigator()
/**
 * One app serves all the tests below, so store contents and stored values carry over from one to
 * the next.
 */
let app: TestApp

// Signing in has to come before the profile is asked for. Both are awaited, so the tests start
// with the account loaded.
beforeAll(async () => {
  app = await startTestApp()
  await app.signIn()
  await app.send(UserActions.getUserProfile())
})
afterAll(() => app.stop())

/**
 * The void drops what dispatch returns, so act receives no promise and stays synchronous.
 */
const dispatch = (action: { type: string }) => act(() => void app.store.dispatch(action))
/**
 * Waits until the button exists, so callers must await it before they look at the result.
 */
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }))

/**
 * The second screen is there for the rating test, whose last press navigates to 'Feedback'.
 */
const inApp = (view: ReactNode) => (
  <Provider store={app.store}>
    <NavigationRoot background="white">
      <Stack.Navigator>
        <Stack.Screen name="Tabs">{() => view}</Stack.Screen>
        <Stack.Screen name="Feedback">{() => <Text>The feedback form</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationRoot>
  </Provider>
)

test('a note counts if it names the version and has something to read', () => {
  // Neither version equals '1.2.3' exactly, yet both notes are expected back: one has a letter in
  // front, the other a further digit. Each lacks either the title or the content, so one of the
  // two is enough.
  const prefixed = { version: 'V1.2.3', title: 'Without content' }
  const longer = { version: '1.2.34', content: 'Without a title' }
  // Left out in turn for having no version, for having a shorter one, and for having neither title
  // nor content.
  const others = [{ title: 'No version' }, { version: '1.2', title: 'Older' }, { version: '1.2.3' }]
  expect(notesFor('1.2.3', [...others, prefixed, longer])).toEqual([prefixed, longer])
})

test('new notes start at their first, and only the last OK stores the version', async () => {
  const showing = (notes: ReleaseNote[]) => inApp(<NewsCommunicationHandler notes={notes} />)
  // Counts the notes that appear without a press. The spy must be in place before the first render
  // to catch the first one.
  const comesByItself = jest.spyOn(doubleTap, 'changedByItself')
  render(showing([{ title: 'One' }, { title: 'Two' }]))
  await press('OK')
  expect(screen.getByText('Two')).toBeOnTheScreen()
  // The second follows her press.
  expect(comesByItself).toHaveBeenCalledTimes(1)

  // A new list begins again at its own first note, although 'Two' was never confirmed. The script
  // in the content must not show up as text.
  screen.rerender(showing([{ title: 'Only', content: '<p>Text</p><script>steal()</script>' }]))
  expect(await screen.findByText('Text')).toBeOnTheScreen()
  expect(screen.queryByText(/steal/)).toBeNull()
  // Pressing OK on 'One' was not the last OK of its list, so nothing is stored yet.
  expect(await getStoredText('notified_version')).toBeNull()

  await press('OK')
  expect(screen.queryByText('Only')).toBeNull()
  expect(await getStoredText('notified_version')).toBe(getPackageVersion())
})

test('the banner keeps its cards until its own request fails, and opens no script', async () => {
  // The empty article in front checks that an entry without a title or videos does no harm to the
  // one after it.
  const answer = (url: string) =>
    HomeActions.getPromoBannerApiSuccess({ articles: [{}, { title: 'Offer', videos: [{ url }] }] })
  dispatch(answer('javascript:steal()'))
  render(inApp(<PromoBanner />))
  await press('Offer')

  // The address from the first press must be missing at the end: openedAddresses is expected to
  // hold only this one.
  dispatch(answer('https://video.example/?v=1&t=2'))
  // Neither an empty promo answer nor the success of another request may remove the card, so
  // 'Offer' can still be pressed.
  dispatch(HomeActions.getPromoBannerApiSuccess({ articles: [] }))
  dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await press('Offer')
  await waitFor(() => expect(openedAddresses).toEqual(['https://video.example/?v=1&t=2']))

  dispatch(HomeActions.getPromoBannerApiFailure())
  expect(screen.queryByText('Offer')).toBeNull()
})

test('the 50th entry that is not deleted brings the rating question; no leads to feedback', async () => {
  // The extra fields are spread last, so they replace the defaults, as babyId does for the
  // brother's entry.
  const entry = (id: string, more = {}) => ({
    ...{ id, babyId: 'lotta', trackingType: 4, trackAt: '2026-03-10T10:00:00+00:00' },
    ...{ confirmed: true, quickTracking: false, ...more },
  })
  // 51 records, of which 49 count: the deleted one and the one of another baby are left out.
  await saveLocal('Tracking', [
    ...Array.from({ length: 49 }, (_, number) => entry(`entry ${number}`)),
    entry('deleted', { isDeleted: true }),
    entry('of her brother', { babyId: 'theo' }),
  ])
  expect(await countEntriesUpTo('lotta', 50)).toBe(49)

  // The entry that reaches the limit is saved before the handler is rendered, so the count is
  // already 50 when it first looks.
  await saveLocal('Tracking', [entry('the fiftieth')])
  dispatch(HomeActions.setSelectedBaby({ babyId: 'lotta' }))
  render(inApp(<FeedbackHandler endedDownloads={0} />))
  // The first NO answers the rating question and brings up the one about feedback; YES then opens
  // the form. The refusal is stored as '1', and no store review is requested.
  await press('NO')
  expect(screen.getByText('Would you like to send us feedback?')).toBeOnTheScreen()
  await press('YES')
  expect(await screen.findByText('The feedback form')).toBeOnTheScreen()
  expect(await getStoredText('negativeFeedbackCount')).toBe('1')
  expect(appStore.requests).toBe(0)
})

test('a shop that fails says why and tries again at the next press; it follows the account', async () => {
  // Set before the error is fired, so that the message blames the connection.
  dispatch(AppActions.checkInternetConnection(false))
  render(inApp(<ShopScreen />))
  fireEvent(await screen.findByLabelText('SHOP'), 'error')
  expect(screen.getByText('The internet connection seems to be down')).toBeOnTheScreen()

  // Selecting the shop again replaces the error with the shop view, and the flag is back to false
  // afterwards, so a later press is a change again.
  dispatch(HomeActions.shopSelected(true))
  expect(screen.getByLabelText('SHOP')).toBeOnTheScreen()
  expect(app.store.getState().home.isShopSelected).toBe(false)

  // Only the market of the account changes on the server, and the other fields are copied. Once
  // the profile is loaded again, the shop gives way to an error that offers no 'Retry'.
  const nora = app.server.store.get('accounts', 'nora')!
  app.server.store.put('accounts', { ...nora, mother: { ...nora.mother, market: 'LNZ_B2C' } })
  await act(() => app.send(UserActions.getUserProfile()))
  expect(screen.getByText(/Something went wrong/)).toBeOnTheScreen()
  expect(screen.queryByLabelText('SHOP')).toBeNull()
  expect(screen.queryByText('Retry')).toBeNull()
})
