/*
 * Mounts a screen in a native stack of two routes and checks what it does as another screen covers
 * and uncovers it: how often it reports a screen view, and whether its back key handler is asked.
 * The state view is rendered without a navigator, as it needs none.
 */
import { BackHandler } from 'react-native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { Analytics } from '#/shell/analytics'

import { Screen, type ScreenProps, StateView } from '.'

type Routes = { First: undefined; Second: undefined }
const Stack = createNativeStackNavigator<Routes>()

/**
 * First gets the props. Second is a bare screen with neither a name nor `onBack`, so the calls
 * that the mocks count stem from First.
 */
function open(props: ScreenProps) {
  const navigator = createNavigationContainerRef<Routes>()
  render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="First">{() => <Screen {...props} />}</Stack.Screen>
        <Stack.Screen name="Second">{() => <Screen />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  )
  return {
    cover: () => act(() => navigator.navigate('Second')),
    uncover: () => act(() => navigator.goBack()),
  }
}

afterEach(() => jest.restoreAllMocks())

test.each([
  [false, 1],
  [true, 2],
])('with logsEveryVisit %s, two visits are %i screen views', (logsEveryVisit, views) => {
  // The hook makes a new Analytics for every report, so the spy has to sit on the prototype.
  const log = jest.spyOn(Analytics.prototype, 'logScreenView').mockResolvedValue()
  const { cover, uncover } = open({ name: 'first_screen', logsEveryVisit })
  cover()
  uncover()
  expect(log.mock.calls).toEqual(Array(views).fill(['first_screen']))
})

test('the back key is answered by the screen in front, and by none that it covers', () => {
  type Handler = Parameters<typeof BackHandler.addEventListener>[1]
  const handlers = new Set<Handler>()
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    handlers.add(handler)
    return { remove: () => handlers.delete(handler) }
  })
  // The newest handler is asked first, and the first to return true ends the search, as React
  // Native does on Android.
  const pressBack = () =>
    act(() => void [...handlers].reverse().some((handler) => Reflect.apply(handler, null, [])))
  const onBack = jest.fn()
  const { cover } = open({ onBack })
  cover()
  pressBack()
  // That press closed Second, which puts First in front for the next one.
  expect(onBack).not.toHaveBeenCalled()
  pressBack()
  expect(onBack).toHaveBeenCalledTimes(1)
})

test('a failure says so and can be tried again', () => {
  const onRetry = jest.fn()
  render(<StateView state="failed" onRetry={onRetry} />)
  expect(screen.getByRole('alert')).toHaveTextContent(/Something went wrong/)
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }))
  expect(onRetry).toHaveBeenCalledTimes(1)
})
