/*
 * Checks which buttons of the bar answer a press, and that a reason replaces them where changes
 * are barred.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'

import { BottomButtonsView } from '.'

test('what can be pressed while there is nothing to save, and where nothing may be changed', () => {
  const [onPositivePress, onNegativePress] = [jest.fn(), jest.fn()]
  const bar = {
    positiveButtonTitle: 'SAVE',
    negativeButtonTitle: 'DELETE',
    onPositivePress,
    onNegativePress,
    disable: true,
  }
  const { rerender } = render(<BottomButtonsView {...bar} />)
  fireEvent.press(screen.getByText('SAVE'))
  fireEvent.press(screen.getByText('DELETE'))
  // SAVE was never called. DELETE was called once with no arguments: the press event isn't handed
  // on.
  expect([onPositivePress, onNegativePress].map((press) => press.mock.calls)).toEqual([[], [[]]])

  // `showText` wins although the titles and handlers are still passed.
  rerender(<BottomButtonsView {...bar} showText isOwnTracking />)
  expect(screen.queryAllByRole('button')).toEqual([])
  expect(screen.getByText(/within 24 hours/)).toBeVisible()
})
