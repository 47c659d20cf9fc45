/*
 * Renders the address dialog and the state list under a plain store and presses them as a user
 * would. The dialog is checked for its first choice and for what it reports at each change, the
 * list for its mark and the entry it hands back.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { type ReactElement } from 'react'
import { Provider } from 'react-redux'

import { plainStore } from '#/testing/plainStore'

import { CustomMeasurementListView, DialogSelectAddress, StatesList } from '.'

const store = plainStore()
const show = (view: ReactElement) => render(<Provider store={store}>{view}</Provider>)

const address = { AddressLineOne: '12 Elm St', City: 'Reno', State: 'NV', PostalCode: '89501' }
const addresses = {
  suggestedAddress: { ...address, AddressLineTwo: 'Apt 3' },
  submittedAddress: { ...address, AddressLineTwo: '' },
}

test('the suggested address is chosen until the user chooses otherwise', () => {
  const onPressRadioButton = jest.fn()
  show(<DialogSelectAddress addresses={addresses} onPressRadioButton={onPressRadioButton} />)
  // The label breaks the line after its heading, so the pattern needs the `s` flag for `.` to
  // match across it.
  const suggested = screen.getByRole('radio', { name: /US Mail.*Apt 3 Reno, NV 89501/s })
  const entered = screen.getByRole('radio', { name: /Keep as-is/ })
  expect(suggested).toBeChecked()
  // Pressing the option that is already chosen must not count as a choice.
  fireEvent.press(suggested)
  expect(onPressRadioButton).not.toHaveBeenCalled()
  fireEvent.press(entered)
  fireEvent.press(suggested)
  // Each call gets both options, so only the selected one of each is kept: first "2", then "1".
  const chosen = onPressRadioButton.mock.calls.map(([options]) =>
    options.filter((option: { selected: boolean }) => option.selected),
  )
  expect(chosen).toMatchObject([[{ id: '2' }], [{ id: '1' }]])
})

test('a pressed state is handed on with its id', async () => {
  const getItem = jest.fn()
  jest.useFakeTimers()
  show(
    <CustomMeasurementListView
      headerText="Select State"
      data={StatesList}
      getItem={getItem}
      selectedValue="9"
    />,
  )
  // The list takes some frames to measure its rows.
  await act(() => jest.runAllTimersAsync())
  jest.useRealTimers()
  expect(StatesList).toHaveLength(62)
  // "CA" is the ninth code, at position 8, and so has the id 9. The string "9" has to find it.
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent('CA')
  fireEvent.press(screen.getByText('AL'))
  expect(getItem).toHaveBeenCalledWith({ id: 0, value: 'AL' })
})
