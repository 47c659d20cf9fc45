/*
 * Checks the text made from a count of seconds, which starts again at 100 hours, and how the timer
 * answers new counts and its parent's commands.
 */
import { createRef } from 'react'
import { act, render, screen } from '@testing-library/react-native'

import { CustomTimerOnly, type TimerCommand, type TimerHandle, timerText } from '.'

test.each([
  [0, '00:00:00'],
  [59, '00:00:59'],
  [60, '00:01:00'],
  [3725, '01:02:05'],
  [359_999, '99:59:59'],
  [360_000, '00:00:00'],
])('%i seconds show as %s', (seconds, text) => {
  expect(timerText(seconds)).toBe(text)
})

test('follows a rising count, and one that fell to 0 only when told to', () => {
  const ref = createRef<TimerHandle>()
  const report = jest.fn()
  const timer = (count: number) => (
    <CustomTimerOnly ref={ref} _timer={count} getTimeValues={report} />
  )
  const tell = (command: TimerCommand) => act(() => ref.current?.handleTimerFromParent(command))
  const { rerender } = render(timer(41))
  // The count present at mounting isn't shown; 42 is the first to appear and be reported. The
  // later 0 changes nothing until `reset`.
  expect(screen.getByText('00:00:00')).toBeVisible()

  rerender(timer(42))
  rerender(timer(0))
  tell('stop')
  expect(screen.getByText('00:00:42')).toBeVisible()
  tell('reset')
  expect(screen.getByText('00:00:00')).toBeVisible()
  expect(report.mock.calls).toEqual([[42], [0]])
})
