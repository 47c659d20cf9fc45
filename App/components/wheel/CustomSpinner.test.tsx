/*
 * Drives the spinner the way a screen reader does, with increment and decrement actions on its
 * labelled wheels, and reads the outcome from what `closeSpinner` was called with. The cases
 * circle around limits: wrapping, columns that shrink while the wheels turn, and starting values
 * that are out of range. The last test takes a single `Wheel` and looks at its scrolling.
 */
import { configureStore } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen, within } from '@testing-library/react-native'
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { Provider } from 'react-redux'

import { Overlay } from '#/components/dialog'
import { getArrayFromHMS } from '#/shell/dates'

import { CustomSpinner } from './CustomSpinner'
import { rowHeight, Wheel } from './Wheel'

const store = configureStore({ reducer: { app: () => ({ themeSelected: 'light' }) } })
const closeSpinner = jest.fn()

/** As a stopwatch uses it: its minutes run to 39 only, once an hour is chosen. */
function Duration() {
  // The columns are computed from these values at each drawing, so a turned wheel can change the
  // range of another.
  const [values, setValues] = useState({ hours: 0, mins: 58, sec: 0 })
  return (
    <Provider store={store}>
      <CustomSpinner
        showSpinner
        pickerArray={getArrayFromHMS(values)}
        initialTimer={values}
        onSelect={setValues}
        closeSpinner={closeSpinner}
      />
    </Provider>
  )
}

const turn = (wheel: string, actionName: 'increment' | 'decrement') =>
  fireEvent(screen.getByLabelText(wheel), 'accessibilityAction', { nativeEvent: { actionName } })

const confirmed = () => {
  fireEvent.press(screen.getByText('Confirm'))
  // The mock is shared by all tests, so only its latest call counts. Confirming doesn't hide the
  // spinner here, and a test can go on turning.
  return closeSpinner.mock.lastCall
}

test('a wheel turns past its last number and is confirmed as it stands', () => {
  render(<Duration />)
  turn('mins', 'increment')
  expect(confirmed()).toEqual(['confirm', { hours: 0, mins: 59, sec: 0 }])
  // From 59 on to 0, and the hours stay at 0: wrapping carries nothing over.
  turn('mins', 'increment')
  expect(confirmed()).toEqual(['confirm', { hours: 0, mins: 0, sec: 0 }])
})

test('never confirms minutes that the chosen hour has no room for', () => {
  render(<Duration />)
  // The minutes stood at 58. With one hour chosen their column ends at 39, so 58 is cut to 39.
  turn('hours', 'increment')
  expect(confirmed()).toEqual(['confirm', { hours: 1, mins: 39, sec: 0 }])
})

test('a value beyond the wheels is confirmed unchanged unless one is turned', () => {
  const long = { hours: 2, mins: 10, sec: 5 }
  render(
    <Provider store={store}>
      <CustomSpinner
        showSpinner
        pickerArray={getArrayFromHMS(long)}
        initialTimer={long}
        closeSpinner={closeSpinner}
      />
    </Provider>,
  )
  // Nothing has turned, so the opening values are handed back as they are, 2 hours included.
  expect(confirmed()).toEqual(['confirm', long])
  // Any turn brings every wheel into range: the hours drop from 2 to 1 although only the seconds
  // moved, from 5 to 6.
  turn('sec', 'increment')
  expect(confirmed()).toEqual(['confirm', { hours: 1, mins: 10, sec: 6 }])
})

test('wheels that turn at the same time leave each other alone', () => {
  render(<Duration />)
  // No drawing happens between the three turns, so each has to build on the one before and not on
  // the values last drawn. Otherwise the hour or one of the two seconds would be lost.
  act(() => {
    turn('hours', 'increment')
    turn('sec', 'increment')
    turn('sec', 'increment')
  })
  expect(confirmed()).toEqual(['confirm', { hours: 1, mins: 39, sec: 2 }])
})

test('a tap on a number beside the middle chooses it', () => {
  render(<Duration />)
  const minutes = within(screen.getByLabelText('mins'))
  // The wheel stands on 58, so 00 is two rows further on, past 59. The numbers are hidden from
  // accessibility, hence the option.
  fireEvent.press(minutes.getByText('00', { includeHiddenElements: true }))
  expect(confirmed()).toEqual(['confirm', { hours: 0, mins: 0, sec: 0 }])
})

test('a wheel in a dialog does not jump back when its number is held outside', () => {
  function Outside() {
    const [value, setValue] = useState(1)
    return (
      <Overlay label="Count">
        <Wheel label="count" min={0} max={3} value={value} onChange={setValue} />
      </Overlay>
    )
  }
  render(
    <Provider store={store}>
      <Outside />
    </Provider>,
  )
  const scroll = screen.UNSAFE_getByType(ScrollView)
  turn('count', 'increment')
  // `contentOffset` still holds the place of the first value, 1, so the number 2 lies one row
  // below it. Scrolling anywhere else would be the jump back.
  const y = scroll.props.contentOffset.y + rowHeight
  expect(scroll.instance.scrollTo).toHaveBeenLastCalledWith({ y, animated: false })
})
