/*
 * Drives `Slider` with fake timers and simulated gestures, in both layout directions, and reads
 * the slide in view through its heading role. Turns and swipes share one position, so the tests
 * also check how one goes on after the other.
 */
import 'react-native-gesture-handler/jestSetup'

import { act, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { State } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'

import { layout } from '#/platform/layoutDirection/index.test-twin'

import { Slider } from './Slider'

jest.useFakeTimers()

const data = ['1', '2', '3'].map((title) => ({ title, desc: '' }))

/** Hidden slides have no role. */
const shown = () => screen.getByRole('heading').props.children

function swipe(distance: number) {
  fireGestureHandler(getByGestureTestId('slider'), [
    { state: State.BEGAN },
    { state: State.ACTIVE, translationX: 0 },
    { translationX: distance },
    { state: State.END, translationX: distance },
  ])
  // Runs the timers that are already due, so that the new slide is rendered before the test looks.
  act(() => jest.advanceTimersByTime(0))
}

afterEach(() => {
  // The direction is shared state and would leak into the next test.
  layout.rtl = false
})

test.each([
  [false, ['2', '3', '1', '2']],
  [true, ['3', '2', '1', '3']],
])('mirrored %s, the slides take turns: %j', (isRtl, order) => {
  layout.rtl = isRtl
  render(<Slider data={data} timer={6000} />)
  expect(shown()).toBe('1')
  const seen = order.map(() => {
    act(() => jest.advanceTimersByTime(6000))
    return shown()
  })
  expect(seen).toEqual(order)
})

test.each([
  [false, -1],
  [true, 1],
])('mirrored %s, a swipe brings the next slide, and the turns go on from there', (isRtl, side) => {
  layout.rtl = isRtl
  render(<Slider data={data} timer={6000} />)
  // Unmirrored, `side` is -1: a drag of +100 finds no slide before the first, and one of -20 is
  // too short. Two drags of -100 then lead to slide 3, from which the turn wraps to 1. Mirrored,
  // turns run downwards, so 3 is followed by 2.
  swipe(-100 * side)
  swipe(20 * side)
  expect(shown()).toBe('1')
  swipe(100 * side)
  swipe(100 * side)
  expect(shown()).toBe('3')
  act(() => jest.advanceTimersByTime(6000))
  expect(shown()).toBe(isRtl ? '2' : '1')
})

test('a slide stays while a finger holds it, and has its full time afterwards', () => {
  render(<Slider data={data} timer={6000} />)
  // `fireGestureHandler` would lift the finger at once.
  function touch(oldState: State, state: State) {
    const { handlerTag } = getByGestureTestId('slider')
    act(() => {
      DeviceEventEmitter.emit('onGestureHandlerStateChange', { handlerTag, oldState, state })
      jest.advanceTimersByTime(0)
    })
  }
  // The finger rests for 10 seconds, longer than a turn of 6. Its release starts a full 6000 ms
  // again: nothing moves at 5999.
  touch(State.UNDETERMINED, State.BEGAN)
  act(() => jest.advanceTimersByTime(10_000))
  touch(State.BEGAN, State.FAILED)
  act(() => jest.advanceTimersByTime(5999))
  expect(shown()).toBe('1')
  act(() => jest.advanceTimersByTime(1))
  expect(shown()).toBe('2')
})
