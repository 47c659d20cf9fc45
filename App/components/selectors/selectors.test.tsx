/*
 * Presses the selectors as a user would and reads the result from the roles and checked states
 * that screen readers get. The cases settle who owns the selection: the row obeys a changed prop,
 * the grid ignores it, and the switch takes a new position but keeps its own when given null. They
 * also tell touches from the presses of screen readers.
 */
import { createRef } from 'react'
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import {
  CustomOptionGridSelector,
  CustomOptionSelector,
  SwitchButton,
  type SwitchHandle,
  type SwitchPosition,
} from '.'

/**
 * The unit is in capitals here and is expected on screen as "oz". Bag has no second line.
 */
const data = [
  { label: 'Bottle', label2: '12.5 OZ', value: 'a' },
  { label: 'Bag', value: 'b' },
]

/**
 * The places of the checked options among all radios; an empty list means that none is selected.
 */
const selected = () => {
  const options = screen.getAllByRole('radio')
  return screen.queryAllByRole('radio', { checked: true }).map((option) => options.indexOf(option))
}

test('the row follows its caller and, in between, the user', () => {
  const onChange = jest.fn()
  const { rerender } = render(<CustomOptionSelector data={data} onChange={onChange} />)
  expect(selected()).toEqual([])
  expect(screen.getByText('12.5 oz')).toBeVisible()

  fireEvent.press(screen.getByText('Bag'))
  fireEvent.press(screen.getByText('Bag'))
  expect(onChange.mock.calls).toEqual([
    [data[1], 1],
    [data[1], 1],
  ])
  expect(selected()).toEqual([1])

  // The default goes from undefined to 0, which moves the selection from 1 to 0. The lock then
  // keeps the press on Bag from moving it back.
  rerender(
    <CustomOptionSelector isTappable data={data} onChange={onChange} defaultSelectedIndex={0} />,
  )
  fireEvent.press(screen.getByText('Bag'))
  expect(selected()).toEqual([0])
  expect(onChange).toHaveBeenCalledTimes(2)
})

test('the grid belongs to the user from its first drawing on', () => {
  const onChange = jest.fn()
  const grid = (index: number) => (
    <CustomOptionGridSelector data={data} onChange={onChange} defaultSelectedIndex={index} />
  )
  render(grid(0)).rerender(grid(1))
  expect(selected()).toEqual([0])
  fireEvent.press(screen.getByText('Bag'))
  expect(onChange).toHaveBeenCalledWith({ item: data[1], index: 1 })
  expect(selected()).toEqual([1])
})

/**
 * A `pageX` other than 0 is how the switch knows a finger.
 */
const touch = { nativeEvent: { pageX: 80 } }

test('a finger switches over wherever it presses, and nothing else is reported', () => {
  const onValueChange = jest.fn()
  const ref = createRef<SwitchHandle>()
  const amPm = (position?: SwitchPosition | null, isLocked = false) => (
    <SwitchButton
      ref={ref}
      text1="AM"
      text2="PM"
      activeSwitch={position}
      ableToOpen={isLocked}
      onValueChange={onValueChange}
    />
  )
  const { rerender } = render(amPm(2))

  // PM holds already, yet a touch on it switches to AM, and the next one back to PM.
  fireEvent.press(screen.getByText('PM'), touch)
  expect(selected()).toEqual([0])
  fireEvent.press(screen.getByText('PM'), touch)
  expect(onValueChange.mock.calls).toEqual([[1], [2]])
  // Moves from PM to AM unreported. The null that follows is a changed prop without a position, so
  // AM stays.
  act(() => ref.current?._switchThump('ltr', true))
  rerender(amPm(null))
  expect(selected()).toEqual([0])
  rerender(amPm(1, true))
  fireEvent.press(screen.getByText('PM'), touch)
  fireEvent(screen.getByRole('radio', { name: 'PM' }), 'accessibilityTap')
  expect(selected()).toEqual([0])
  expect(onValueChange).toHaveBeenCalledTimes(2)
})

test.each([
  ['TalkBack', 'press', { nativeEvent: {} }],
  ['VoiceOver', 'accessibilityTap', undefined],
])('%s chooses a side of the switch, and the one that holds stays', (_reader, event, details) => {
  render(<SwitchButton text1="Mom" text2="Caregiver" accessibilityLabel="Role" />)
  const choose = (name: string) => fireEvent(screen.getByRole('radio', { name }), event, details)
  choose('Role Mom')
  expect(selected()).toEqual([0])
  // The second choice must change nothing; a plain toggle would end at Mom.
  choose('Role Caregiver')
  choose('Role Caregiver')
  expect(selected()).toEqual([1])
})
