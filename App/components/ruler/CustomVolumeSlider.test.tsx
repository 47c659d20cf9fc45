/*
 * Moves a rendered slider by simulated pans, a new `value` and accessibility actions, then checks
 * what the caller hears and what a screen reader is told. Fake timers drive the motion, so a pan's
 * outcome is there only once they have been advanced. The writing direction is state that the
 * tests share through `layout`.
 */
import 'react-native-gesture-handler/jestSetup'

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { State } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'

import { layout } from '#/platform/layoutDirection/index.test-twin'

import { CustomVolumeSlider } from '.'

jest.useFakeTimers()

/**
 * At the default height of 160 the marks stand 16 points apart, so 32 points are two marks, or 20
 * ml. The restriction lies between the marks 1000 and 1010.
 */
const ml = {
  maxSliderValue: 1010,
  restrictPoint: 1006,
  multiplicity: 10,
  range: 50,
  decimalPlaces: 0,
  accuracy: true,
  units: 'ml',
}

/** Drags the ruler by so many points and lets go of it. */
function drag(distance: number) {
  fireGestureHandler(getByGestureTestId('ruler'), [
    { state: State.BEGAN },
    { state: State.ACTIVE, translationX: 0 },
    { translationX: distance },
    { state: State.END, translationX: distance, velocityX: 0 },
  ])
  // Letting go starts a glide even at speed 0, and `onScrollEnd` waits for its end.
  act(() => jest.advanceTimersByTime(500))
}

afterEach(() => {
  layout.rtl = false
})

test.each([
  [false, -32, 120],
  [true, 32, 120],
  [false, -5000, 1006],
  [true, 5000, 1006],
  [true, -5000, 0],
])('right to left %s, a drag by %d comes to %d', (isRtl, distance, value) => {
  // Comes before rendering, because the ruler takes its turn from the direction while it renders.
  layout.rtl = isRtl
  const caller = { changeValue: jest.fn(), onScrollBeginDrag: jest.fn(), onScrollEnd: jest.fn() }
  render(<CustomVolumeSlider {...ml} {...caller} value={100} />)
  drag(distance)
  // The starting 100 is reported on mount too, so the last call is the one that tells of the drag.
  expect(caller.changeValue).toHaveBeenLastCalledWith(value)
  expect(caller.onScrollBeginDrag).toHaveBeenCalledTimes(1)
  expect(caller.onScrollEnd).toHaveBeenCalledTimes(1)
  expect(screen.getByRole('slider')).toHaveAccessibilityValue({ text: `${value} ml` })
})

test.each([
  ['at once', true, 10],
  ['after standing still', false, 100],
])('let go of %s, a ruler that was fast glides on: %p', (_, glides, pause) => {
  let time = 0
  // Each look at the clock moves it on by `pause`: 10 stays below the 80 ms that count as standing
  // still, 100 exceeds them.
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => (time += pause))
  const changeValue = jest.fn()
  render(<CustomVolumeSlider {...ml} changeValue={changeValue} value={100} />)
  fireGestureHandler(getByGestureTestId('ruler'), [
    { state: State.BEGAN },
    { state: State.ACTIVE, translationX: 0 },
    { translationX: -32 },
    { state: State.END, translationX: -32, velocityX: -2000 },
  ])
  clock.mockRestore()
  act(() => jest.advanceTimersByTime(5000))
  // The drag alone comes to 120, so anything above it is the glide's.
  expect(changeValue.mock.lastCall[0] > 120).toBe(glides)
})

test('an amount from outside moves the ruler and is reported once, as far as the ruler goes', () => {
  const caller = { changeValue: jest.fn(), onScrollBeginDrag: jest.fn(), onScrollEnd: jest.fn() }
  const { rerender } = render(<CustomVolumeSlider {...ml} {...caller} maxSliderValue={0} />)
  expect(screen.queryByRole('slider')).toBeNull()
  rerender(<CustomVolumeSlider {...ml} {...caller} />)
  // A value of 0 on an untouched ruler is no news for the caller.
  expect(caller.changeValue).not.toHaveBeenCalled()
  rerender(<CustomVolumeSlider {...ml} {...caller} value={1200} />)
  act(() => jest.advanceTimersByTime(500))
  expect(caller.changeValue.mock.calls).toEqual([[1006]])
  expect(caller.onScrollEnd).not.toHaveBeenCalled()
})

test('a screen reader moves it from mark to mark', () => {
  const changeValue = jest.fn()
  render(<CustomVolumeSlider {...ml} changeValue={changeValue} value={123} />)
  const ruler = screen.getByRole('slider')
  fireEvent(ruler, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } })
  expect(ruler).toHaveAccessibilityValue({ text: '130 ml' })
  fireEvent(ruler, 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } })
  // The 123 comes from mounting; 130 and 120 are the two steps.
  expect(changeValue.mock.calls).toEqual([[123], [130], [120]])
})
