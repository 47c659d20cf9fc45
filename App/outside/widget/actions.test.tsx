/*
 * Takes actions from outside the app along their whole path: the payload is parsed, receiveActions
 * puts the action in the store, and followActions reads it there and navigates. Test twins play
 * the launcher and the widget, while the reducers are the app's own. Waiting is done with
 * timeouts, so the clock is fake and moved by hand. A test that starts a receiver also ends it, or
 * its listeners would hear the next test's actions.
 */
import { legacy_createStore as createStore } from '@reduxjs/toolkit'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render } from '@testing-library/react-native'

import { emitFromExtension } from '#/platform/extensions/index.test-twin'
import { launcher, pressShortcut } from '#/platform/shortcuts/index.test-twin'
import { countAsSave } from '#/services/sync/saveAndSend'
import { NavigationRoot, NavigationService } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { reducers } from '#/state/reducers'

import { parseWidgetAction } from './parseWidgetAction'
import { followActions } from './performActions'
import { receiveActions } from './receiveActions'

const Stack = createNativeStackNavigator()
const Empty = () => null
const routes = ['Tabs', 'BreastFeedingScreen', 'BreastFeedingPumpingScreen', 'BottleTrackingScreen']
const inFront = () => NavigationService.getNavigator()?.getCurrentRoute()

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

// The first fails to parse, and so does undefined, which JSON.stringify doesn't turn into text.
// The others parse, but to null, to a type that is a number and to a list without a type.
test.each([['{'], ['null'], ['{"type":7}'], [undefined], [[]]])('%p is no action', (payload) => {
  expect(parseWidgetAction(payload)).toBeUndefined()
})

test('the shortcut that started the app is stored, also before a sign-in', async () => {
  const store = createStore(reducers)
  // This has to be set before receiveActions, which asks for the initial shortcut as soon as it is
  // called.
  launcher.initial = { type: 'diaper', title: 'Diaper', icon: '', userInfo: { url: '' } }
  const end = receiveActions(store)
  await jest.advanceTimersByTimeAsync(700)
  expect(store.getState().app.shortcutData?.type).toBe('diaper')
  end()
})

// The type is tried both as the initial shortcut and as a press. The 700 ms must pass, or the
// initial one would not have been looked at yet.
test('a shortcut that the app never offered carries no command in', async () => {
  const store = createStore(reducers)
  const forged = { type: 'ongoingsession/sleep/stop', title: '', icon: '', userInfo: { url: '' } }
  launcher.initial = forged
  const end = receiveActions(store)
  pressShortcut(forged)
  await jest.advanceTimersByTimeAsync(700)
  expect(store.getState().app.shortcutData).toBeNull()
  end()
})

test('a start waits for the save that would clear it', async () => {
  const store = createStore(reducers)
  const end = receiveActions(store)
  const type = 'ongoingsession/sleep/start'
  await countAsSave(async () => {
    emitFromExtension('onWidgetClick', { type })
    await jest.advanceTimersByTimeAsync(8000)
    expect(store.getState().app.shortcutData).toBeNull()
  })
  // Looks come every 300 ms. The one at 8100 ms finds the save finished but waits once more, and
  // the one at 8400 ms stores the action.
  await jest.advanceTimersByTimeAsync(600)
  expect(store.getState().app.shortcutData).toEqual({ type })
  end()
})

test('of the actions that wait for a save none is lost, and a repeated tap counts once', async () => {
  const store = createStore(reducers)
  const end = receiveActions(store)
  const stored: unknown[] = []
  store.subscribe(() => stored.push(store.getState().app.shortcutData?.type))
  const [pause, start] = ['ongoingsession/sleep/pause', 'lockscreen/breastfeeding_left']
  await countAsSave(async () => {
    // The second pause is dropped because the last one waiting has the same type. The start
    // differs and queues behind it.
    for (const type of [pause, pause, start]) emitFromExtension('onWidgetClick', { type })
  })
  await jest.advanceTimersByTimeAsync(3000)
  expect(stored).toEqual([pause, start])
  end()
})

test('an action waits for the screens, and each opens its own', async () => {
  const store = createStore(reducers)
  // Sent before anything listens and before there is a screen, as when a tap starts the app.
  emitFromExtension('onWidgetClick', '{"type":"lockscreen/breastfeeding_right"}')
  store.dispatch(AppActions.signInSuccess())
  const ends = [receiveActions(store), followActions(store)]
  render(
    <NavigationRoot background="white">
      <Stack.Navigator>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationRoot>,
  )
  await act(() => jest.advanceTimersByTimeAsync(0))
  const feed = { name: 'BreastFeedingScreen', params: { isLeftPress: false, isRightPress: true } }
  expect(inFront()).toMatchObject(feed)

  const [breastfeeding, , bottle] = launcher.items
  act(() => pressShortcut(breastfeeding!))
  // The feed screen is already in front, so the shortcut leaves it and its parameters alone.
  expect(inFront()).toMatchObject(feed)
  act(() => pressShortcut(bottle!))
  expect(inFront()?.name).toBe('BottleTrackingScreen')
  act(() => emitFromExtension('onWidgetClick', { type: 'onNotificationSession/pumping/pause' }))
  expect(inFront()).toMatchObject({
    name: 'BreastFeedingPumpingScreen',
    params: { isLeftPress: false, isFrom: 'ble_manual' },
  })
  ends.forEach((end) => end())
})
