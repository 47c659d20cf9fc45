/*
 * Follows toasts through the store and the host on fake timers, so seconds pass at once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AccessibilityInfo } from 'react-native'

import { ToastHost, ToastMessage } from '.'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const later = (time: number) => act(() => jest.advanceTimersByTime(time))

test('a message leaves by itself, when pressed, or for the next one, which has its full time', () => {
  // Nothing is mounted yet: the store keeps the toast, and the host reads it when it first
  // renders.
  ToastMessage('before the host')
  render(<ToastHost />)
  expect(screen.getByText('before the host')).toBeVisible()

  later(3000)
  act(() => void ToastMessage('next'))
  later(3000)
  expect(screen.queryByText('before the host')).toBeNull()
  expect(screen.getByText('next')).toBeVisible()
  expect(AccessibilityInfo.announceForAccessibility).toHaveBeenLastCalledWith('next')
  // 3000 ms and these 1000 make 4000, past the 3500 that the toast has.
  later(1000)
  expect(screen.queryByText('next')).toBeNull()

  act(() => void ToastMessage('pressed'))
  fireEvent.press(screen.getByText('pressed'))
  expect(screen.queryByText('pressed')).toBeNull()
})
