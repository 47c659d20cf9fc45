/*
 * Publishes minimum versions through the web twin of the remote settings, mounts RemoteConfig and
 * checks which of two notices appears: the forced update, the offer or none. `start` does this
 * with a new store each time, so what lasts from one start to the next, such as an offer put off,
 * does not come from the store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { replaceClock } from '#/platform/clock'
import { openedAddresses } from '#/platform/links/index.test-twin'
import { isIos } from '#/platform/os'
import { publishedSettings } from '#/platform/remoteSettings/index.web'
import { AppActions } from '#/state/app'
import { plainStore } from '#/testing/plainStore'

import { RemoteConfig } from './RemoteConfig'

const forced = 'Important update available'
const offered = 'A new update is available!'
/**
 * Named from the view of the settings: 99.0.0 is a minimum that the app does not reach, 0.0.1 one
 * that it already fulfils.
 */
const [newer, current] = ['99.0.0', '0.0.1']

/**
 * Only ever moves forward, also between tests, by the tests' own steps and by one millisecond per
 * start.
 */
let time = Date.parse('2026-03-01T03:00:00Z')
const restoreClock = replaceClock(() => time)
afterAll(restoreClock)

async function start(force: string, offer: string) {
  // A service that has nothing new to say keeps an iPhone from asking.
  const changed = String(time++)
  Object.assign(publishedSettings, { min_app_version: force, min_app_version_info: offer, changed })
  const store = plainStore()
  store.dispatch(AppActions.rehydrationComplete())
  const view = render(
    <Provider store={store}>
      <RemoteConfig />
    </Provider>,
  )
  // An empty act lets the promises begun by the mount settle before a test looks at the screen.
  await act(async () => {})
  return { store, ...view }
}

const title = () => [forced, offered].find((text) => screen.queryByText(text))

// With both minimums out of reach the forced notice wins over the offer.
test.each([
  [newer, newer, forced],
  [current, newer, offered],
  [current, current, undefined],
  ['', '', undefined],
])('minimums %p and %p: %p', async (force, offer, expected) => {
  await start(force, offer)
  expect(title()).toBe(expected)
})

test('a forced update leads to the store, and stays', async () => {
  await start(newer, newer)
  await act(async () => fireEvent.press(screen.getByText('Update now')))
  // The list of opened addresses is shared, so only the last one is looked at.
  expect(openedAddresses.at(-1)).toContain(isIos ? 'apps.apple.com' : 'play.google.com')
  expect(title()).toBe(forced)
  expect(screen.queryByText('REMIND ME LATER')).toBeNull()
})

// The offer is put off once. After 6 days it is still away, a sign-in brings it back regardless,
// and 6 + 1 days after the press a new start without a sign-in shows it too.
test('an offer that is put off comes back after a week, or with the next sign-in', async () => {
  const day = 24 * 60 * 60_000
  const first = await start(current, newer)
  await act(async () => fireEvent.press(screen.getByText('REMIND ME LATER')))
  expect(title()).toBeUndefined()
  first.unmount()

  time += 6 * day
  const { store, unmount } = await start(current, newer)
  expect(title()).toBeUndefined()
  // The sign-in asks again within the same mount, where `start` has not published a new value, so
  // the test does it by hand.
  publishedSettings.changed = 'once more'
  await act(async () => void store.dispatch(AppActions.signInSuccess()))
  expect(title()).toBe(offered)
  unmount()

  time += day
  await start(current, newer)
  expect(title()).toBe(offered)
})
