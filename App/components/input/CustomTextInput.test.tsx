/*
 * Tests the shared text input as its callers use it: number entry, opening a picker, hiding a
 * password, the iOS keyboard bar and spoken errors. Expectations that differ between phones branch
 * on `os`, so the same tests hold on both platforms.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { AccessibilityInfo, InputAccessoryView } from 'react-native'
import { Provider } from 'react-redux'

import { os } from '#/platform/os'
import { plainStore } from '#/testing/plainStore'

import { CustomTextInput, readNumber } from '.'

/**
 * Keeps only the number, as a real caller may. After "3," it passes back "3", so the input itself
 * has to remember the comma.
 */
function AmountField({ onAmount }: { onAmount: (amount: number) => void }) {
  const [amount, setAmount] = useState(0)
  return (
    <CustomTextInput
      aria-label="amount"
      isSecChange
      value={String(amount)}
      onChangeText={(_, text) => {
        // A text that can't be read as a number counts as 0 here.
        const typed = readNumber(text) ?? 0
        setAmount(typed)
        onAmount(typed)
      }}
    />
  )
}

test('an amount typed key by key reaches a caller that keeps a number', () => {
  const onAmount = jest.fn()
  render(<AmountField onAmount={onAmount} />)
  const field = screen.getByLabelText('amount')
  // Every key is added to what the field shows at that moment. Were the comma lost on the way, the
  // amount would end as 305 instead of 3.05.
  for (const key of '3,05') fireEvent.changeText(field, field.props.value + key)
  expect(onAmount).toHaveBeenLastCalledWith(3.05)
  expect(field).toHaveProp('value', '3,05')
})

test('a field that only opens a picker is one button, named and with its value', () => {
  const open = jest.fn()
  render(
    <CustomTextInput
      editable={false}
      ableToOpen
      placeholder="Country"
      value="Chad"
      onPress={open}
    />,
  )
  // The button's name joins placeholder and value with a comma, so one query checks both.
  fireEvent.press(screen.getByRole('button', { name: 'Country, Chad' }))
  expect(open).toHaveBeenCalledTimes(1)
})

test('a password is hidden until the user asks to see it, and in the plain text of a busy screen', () => {
  const field = { textContentType: 'password', 'aria-label': 'password', value: 'a b' } as const
  const { rerender } = render(<CustomTextInput {...field} />, {
    // The wrapper stays in place for each `rerender`, so the store is there throughout.
    wrapper: (page) => <Provider store={plainStore()} {...page} />,
  })
  rerender(<CustomTextInput {...field} showInput={false} />)
  // With `showInput` off, Android shows a plain text with one dot for each character, the space in
  // "a b" included. On iOS no such text is expected.
  expect(screen.queryByText('•••') !== null).toBe(os === 'android')
  rerender(<CustomTextInput {...field} />)
  fireEvent.press(screen.getByText('Show'))
  expect(screen.getByLabelText('password')).toHaveProp('secureTextEntry', false)
  fireEvent.changeText(screen.getByLabelText('password'), '  ')
  // Once the text is nothing but spaces, the button for hiding it is gone.
  expect(screen.queryByText('Hide')).toBeNull()
})

test('each number field selects its value on focus, and on iOS has a Done bar of its own', () => {
  render(
    <>
      <CustomTextInput aria-label="number" keyboardType="decimal-pad" />
      <CustomTextInput aria-label="number" keyboardType="number-pad" />
      <CustomTextInput aria-label="name" />
    </>,
  )
  // The two number fields share a label on purpose, so that one query finds both and leaves out
  // the name field.
  const numbers = screen.getAllByLabelText('number')
  for (const field of numbers) expect(field).toHaveProp('selectTextOnFocus', true)
  expect(screen.getByLabelText('name')).toHaveProp('selectTextOnFocus', false)
  // A field without a bar adds nothing to the list, so off iOS both lists must be empty.
  const named = numbers.flatMap((field) => field.props.inputAccessoryViewID ?? [])
  const bars = screen.UNSAFE_queryAllByType(InputAccessoryView).map((bar) => bar.props.nativeID)
  expect(bars).toEqual(named)
  // Equal lists alone would allow one id used twice; the set proves that the two bars have
  // different ids.
  expect(new Set(bars).size).toBe(os === 'ios' ? 2 : 0)
})

test('an error is said when it appears, not with each key, and again when it comes back', () => {
  const field = (value: string, error: boolean) => (
    <CustomTextInput value={value} error={error} errorMessage="No such address" />
  )
  const { rerender } = render(field('a', true))
  const said = jest.mocked(AccessibilityInfo.announceForAccessibility)
  rerender(field('a@', true))
  // The error was there from the first render, and the second key adds no further announcement.
  expect(said.mock.calls).toEqual([['No such address']])
  rerender(field('a@b.ch', false))
  rerender(field('a@b', true))
  // The error went away for one render, so its return counts as new: one announcement before, one
  // now.
  expect(said).toHaveBeenCalledTimes(2)
})
