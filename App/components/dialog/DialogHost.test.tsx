/*
 * Checks how `DialogHost` and its stack behave through what is drawn in the one `Modal`: which
 * dialog is on top, when presses count, which notices wait or close each other, and how the window
 * takes turns with system views. The tests open and close dialogs by drawing the same tree again
 * with other props, and play the native side by firing `requestClose`, `show` and `onDismiss`
 * themselves.
 */
import { createRef, type ReactNode, useState } from 'react'
import { Modal } from 'react-native'
import {
  type NavigationContainerRef,
  NavigationContainer,
  useRoute,
} from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { AppText } from '#/components/AppText'
import { presentSystemView } from '#/platform/systemViews'
import { doubleTap } from '#/shell/doubleTap'

import { Dialog } from './Dialog'
import { DialogHost } from './DialogHost'
import { DialogLayer } from './DialogLayer'
import { Overlay } from './Overlay'

// Jest lifts this above the imports, so every module loaded below sees iOS.
jest.mock('#/platform/os', () => ({ isIos: true, isAndroid: false }))

const inHost = (children: ReactNode) => (
  <DialogHost above={<AppText>Toast</AppText>}>{children}</DialogHost>
)
/**
 * Finds the window while it is closed, too, so that `visible` can be read after the last dialog
 * has gone. A second `Modal` would make it throw.
 */
const modal = () => screen.UNSAFE_getByType(Modal)

test('the dialog that opened last is on top: it alone is read out and gets the back key', () => {
  const [early, late] = [jest.fn(), jest.fn()]
  // "Late" stands first in the tree but opens second, so only the order of opening can put it on
  // top.
  const both = (isLateOpen: boolean, title = 'Early') =>
    inHost(
      <>
        <Dialog visible={isLateOpen} title="Late" cancelable onDismiss={late} />
        <Dialog title={title} cancelable onDismiss={early} />
      </>,
    )
  render(both(false))
  screen.rerender(both(true))
  screen.rerender(both(true, 'Changed'))
  // The covered dialog is still drawn, but `aria-hidden`, which this query passes over. Its new
  // title has to replace the old layer in place, without lifting it to the top.
  expect(screen.queryByText('Changed')).toBeNull()
  expect(modal().props['aria-label']).toBe('Late')
  expect(modal().findAllByProps({ children: 'Toast' })).not.toHaveLength(0)
  fireEvent(modal(), 'requestClose')
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([0, 1])

  screen.rerender(both(false, 'Changed'))
  expect(screen.getByText('Changed')).toBeOnTheScreen()
})

test('a dialog that comes by itself takes no press at first, but at once when it is back on top', () => {
  jest.useFakeTimers()
  const withAnswer = (isAsking: boolean) =>
    inHost(
      <>
        <Dialog title="Reminder" comesByItself />
        <Dialog visible={isAsking} title="Sure?" />
      </>,
    )
  const isCovered = () => doubleTap.covered() === 'window'
  render(withAnswer(false))
  expect(isCovered()).toBe(true)
  act(() => jest.advanceTimersByTime(400))
  expect(isCovered()).toBe(false)

  // No time passes between these two drawings, so a wait begun anew on the way back would still be
  // running at the check.
  screen.rerender(withAnswer(true))
  screen.rerender(withAnswer(false))
  expect(isCovered()).toBe(false)
  jest.useRealTimers()
})

test('notices come one at a time, and one is enough about the same', () => {
  const closed: string[] = []
  function Notice({ id, message, isQuestion }: { id: string; message: string; isQuestion?: true }) {
    const [isOpen, setOpen] = useState(true)
    const close = () => {
      closed.push(id)
      setOpen(false)
    }
    // A second button makes it a question, which no other notice may close.
    const more = isQuestion && { negative: 'Leave' }
    const props = { ...more, message, positive: `Close ${id}`, positiveOnPress: close }
    return isOpen && <Dialog {...props} />
  }
  render(
    inHost(
      <>
        <Notice id="first" message="No server" />
        <Notice id="other" message="No photo" />
        <Notice id="equal" message="No server" />
        <Notice id="question" message="No server" isQuestion />
      </>,
    ),
  )
  const press = (name: string) => fireEvent.press(screen.getByText(name))
  // The question opened last and doesn't wait, so it is on top. Its removal closes the other two
  // about "No server" in the order they opened, while "other" is about something else and stays.
  press('Close question')
  expect(closed).toEqual(['question', 'first', 'equal'])
  press('Close other')
  expect(modal().props.visible).toBe(false)
})

test('a cause is told only until what came of it is', () => {
  const close = jest.fn()
  const both = (hasFailed: boolean) =>
    inHost(
      <>
        <Overlay label="No server" notice={{ about: 'No server', close, isCause: true }}>
          {null}
        </Overlay>
        <Dialog visible={hasFailed} message="The milk is still there" positiveOnPress={jest.fn()} />
      </>,
    )
  render(both(false))
  expect(close).not.toHaveBeenCalled()
  // The stack drops the cause's layer itself and then calls `close`, so the overlay goes although
  // this mock changes nothing in the tree.
  screen.rerender(both(true))
  expect(close).toHaveBeenCalledTimes(1)
  expect(screen.getByText('The milk is still there')).toBeOnTheScreen()
})

test('a dialog knows its screen, and goes with it', () => {
  const Stack = createNativeStackNavigator()
  const navigator = createRef<NavigationContainerRef<{ Second: undefined }>>()
  // Drawn by the host, outside the `NavigationContainer`: `useRoute` finds a route only because
  // the layer carries the navigation contexts along.
  const RouteName = () => <AppText>{useRoute().name}</AppText>
  render(
    inHost(
      <NavigationContainer ref={navigator}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="First">{() => null}</Stack.Screen>
          <Stack.Screen name="Second">
            {() => (
              <DialogLayer label="Question">
                <RouteName />
              </DialogLayer>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>,
    ),
  )
  act(() => navigator.current?.navigate('Second'))
  expect(screen.getByText('Second')).toBeOnTheScreen()
  // Going back unmounts the screen, and the layer's cleanup takes it off the stack.
  act(() => navigator.current?.goBack())
  expect(modal().props.visible).toBe(false)
})

test("on iOS the system's views and the dialogs' window take turns", async () => {
  render(inHost(<Dialog title="Share?" />))
  fireEvent(modal(), 'show')
  screen.rerender(inHost(null))

  // Does nothing until `present` runs and puts its promise's `resolve` here. Until that is called
  // the sheet counts as open.
  let closeSheet = () => {}
  const present = jest.fn(() => new Promise<void>((resolve) => (closeSheet = resolve)))
  // `void` keeps `act` from waiting for what the call returns, as the sheet is closed only further
  // down.
  await act(async () => void presentSystemView(present))
  expect(present).not.toHaveBeenCalled()
  await act(async () => modal().props.onDismiss())
  expect(present).toHaveBeenCalled()

  screen.rerender(inHost(<Dialog title="No server" />))
  // The dialog is on the stack already, but its window has to wait for the sheet to close.
  expect(modal().props.visible).toBe(false)
  await act(async () => closeSheet())
  expect(screen.getByText('No server')).toBeOnTheScreen()
})
