import { createRef } from 'react'
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import {
  CustomOptionGridSelector,
  CustomOptionSelector,
  SwitchButton,
  type SwitchHandle,
  type SwitchPosition,
} from '.'

const data = [
  { label: 'Bottle', label2: '12.5 OZ', value: 'a' },
  { label: 'Bag', value: 'b' },
]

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

test('the switch reports what the user does, and nothing else', () => {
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
  const on = (name: string) => screen.getByRole('button', { name })

  fireEvent.press(on('PM'))
  expect(onValueChange.mock.calls).toEqual([[1]])
  act(() => ref.current?._switchThump('ltr', true))
  rerender(amPm(null))
  expect(on('PM')).toBeVisible()
  rerender(amPm(1, true))
  fireEvent.press(on('AM'))
  expect(on('AM')).toBeVisible()
  expect(onValueChange).toHaveBeenCalledTimes(1)
})
