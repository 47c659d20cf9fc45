/*
 * Runs `followLinks` on a plain store with fake timers and test twins for links and extension
 * events, and reads the outcome from navigation calls, told texts and the store. `signIn` starts
 * it, reports the screens ready and lets the timers run out, and `receive` does the same for a
 * later link. The mark for the first attribution link belongs to the module and outlasts `stop`,
 * so the order of tests matters: the second test needs that first link unspent.
 */
import { DeviceEventEmitter } from 'react-native'

import { emitFromExtension } from '#/platform/extensions/index.test-twin'
import { files } from '#/platform/files'
import { receiveLink, startWithLink } from '#/platform/incomingLinks/index.test-twin'
import { isIos } from '#/platform/os'
import { NavigationService } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { plainStore } from '#/testing/plainStore'

import { followLinks } from './followLinks'
import { importSessions } from './importSessions'

// The automatic mock returns undefined, so an accepted file leads to no notice and the last test
// can look at the address alone.
jest.mock('./importSessions')

const store = plainStore()
const tell = jest.fn()
let navigate: jest.SpyInstance
let stop: () => void

async function signIn() {
  stop = followLinks(store, tell)
  NavigationService.noteReady()
  await jest.runAllTimersAsync()
}

async function receive(link: string) {
  receiveLink(link)
  await jest.runAllTimersAsync()
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  navigate = jest.spyOn(NavigationService, 'navigate')
})
afterEach(() => {
  stop()
  jest.useRealTimers()
})

const place = 'ridaredizivi://af?deep_link_value='

test('the start link is followed at the first sign-in only, a later link once', async () => {
  startWithLink('ridareDizivi://open/1')
  await signIn()
  // Link 2 comes while nobody listens. It is dropped, not kept for the next sign-in.
  stop()
  await receive('ridareDizivi://open/2')
  await signIn()
  await receive('ridareDizivi://open/3')
  await receive('talvessa://ongoingsession/sleep/start')
  expect(navigate.mock.calls).toEqual([
    ['ArticleDetailsScreen', { articleId: '1' }],
    ['ArticleDetailsScreen', { articleId: '3' }],
  ])
})

test('only the first attribution link counts, but every one to the pumping list, and a stored place', async () => {
  const heard = jest.fn()
  const listening = DeviceEventEmitter.addListener('event.onDeepLink', heard)
  startWithLink(`${place}PumpInformationScreen&deep_link_sub1=CalyraPliva`)
  await signIn()
  // The start link has used up the first place, so this one is passed over and only the pump page
  // opens.
  await receive(`${place}StatsListScreen`)
  const item = { name: 'Calyra Pliva', isConnected: false, softwareRevision: '', pumpId: '' }
  // The store holds no such pump, so the item is the stand-by one with empty fields. `splice(0)`
  // also empties the record for the second half.
  expect(navigate.mock.calls.splice(0)).toEqual([['BlePumpDetailScreen', { item }]])

  await receive(`${place}StatsListScreen&deep_link_sub1=Pumping`)
  await receive(`${place}StatsListScreen&deep_link_sub1=Pumping`)
  // A stored place skips the first-link rule and wins over the link's own, so the pump link below
  // leads to the statistics. It has no `deep_link_sub1`, hence two events for three visits.
  store.dispatch(
    AppActions.saveDeepLinkData({ is_deep_link: true, deep_link_value: 'StatsListScreen' }),
  )
  await receive(`${place}PumpInformationScreen`)
  listening.remove()
  expect(navigate.mock.calls).toEqual([['Stats'], ['Stats'], ['Stats']])
  expect(heard.mock.calls).toEqual([[{ pumping: true }], [{ pumping: true }]])
  expect(store.getState().app.deepLinkData).toBeNull()
})

test("a file comes by the system's own way, and never from outside the app's folders", async () => {
  startWithLink(`ridareDizivi://dataUrl#${files.ownFolders()[0]}/../etc/passwd`)
  await signIn()
  expect(tell.mock.calls).toEqual([['import_excel_file.unsupported_file']])

  const own = `${files.ownFolders()[0]}/a.xlsx`
  emitFromExtension('onShareClick', '/cache/a #1.xlsx')
  // Each system takes one of these two: iOS the link, Android the event. Either way there is one
  // import.
  await receive(`ridareDizivi://dataUrl#${own}`)
  const address = isIos ? own : 'file:///cache/a%20%231.xlsx'
  expect(importSessions).toHaveBeenCalledTimes(1)
  expect(importSessions).toHaveBeenCalledWith(expect.anything(), address)
})
