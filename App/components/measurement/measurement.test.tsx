/*
 * Renders `AmountEntry` and `CustomMeasurementsView` with a plain store around them, types as a
 * user would, and checks both the number reported and the text left in the field. The helpers
 * build on each other: `show` mounts a view, `field` finds its number field, and `type` sends keys
 * to it.
 */
import 'react-native-gesture-handler/jestSetup'

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { type ReactElement } from 'react'
import { Provider } from 'react-redux'

import { keyValueStore } from '#/platform/keyValueStore'
import { plainStore } from '#/testing/plainStore'

import { AmountEntry, CustomMeasurementsView } from '.'

const store = plainStore()

const show = (view: ReactElement) => render(<Provider store={store}>{view}</Provider>)

/**
 * The pattern also matches an empty text, so the field is found after `type` has cleared it.
 */
const field = () => screen.getByDisplayValue(/^[\d.,]*$/)

/** Key by key, as a person does; a key can change what stands there. */
async function type(text: string) {
  fireEvent(field(), 'focus')
  fireEvent.changeText(field(), '')
  for (const key of text) {
    // Each key goes behind what the field shows now, not behind what was sent before. For "3.0.5"
    // the second point is refused, the field returns to "3.0", and the 5 then makes "3.05".
    fireEvent.changeText(field(), field().props.value + key)
    // A refused text stands until a timer without delay clears it. Without this wait the next key
    // would be added to the refused text.
    await act(() => new Promise((resolve) => setTimeout(resolve, 5)))
  }
}

test.each([
  ['ml', 1006, '900', 900, '900'],
  ['ml', 1006, '1100', 1006, '1006'],
  ['ml', 1006, '1006', 1006, '1006'],
  ['Kg', 20.5, '3,05', 3.05, '3,05'],
  ['Kg', 20.5, '3.0.5', 3.05, '3.05'],
  ['oz', 34, '4,3', 4.3, '4,3'],
] as const)(
  '%s up to %d: %j typed is %d and shown as %j',
  async (unit, maximum, text, value, shown) => {
    const onChange = jest.fn()
    show(<AmountEntry unit={unit} maximum={maximum} onChange={onChange} label="Amount" />)
    await type(text)
    expect(onChange).toHaveBeenLastCalledWith(value)
    expect(field()).toHaveProp('value', shown)
  },
)

test('an amount follows what is stored until the user enters another one', async () => {
  const onChange = jest.fn()
  const entry = (start: number) => (
    <Provider store={store}>
      <AmountEntry unit="ml" maximum={1006} start={start} onChange={onChange} label="Amount" />
    </Provider>
  )
  const { rerender } = render(entry(100))
  rerender(entry(90))
  expect(onChange).toHaveBeenLastCalledWith(90)
  await type('75')
  // Typing has marked the entry as touched, so this new `start` must move neither the ruler nor
  // the field.
  rerender(entry(60))
  expect(onChange).toHaveBeenLastCalledWith(75)
  expect(field()).toHaveProp('value', '75')
})

test.each([
  ['metrical', 3.45, undefined, 3.45, 'Kg'],
  ['metrical', 0, undefined, 0, 'Kg'],
  ['imperial', 7, '50', 45, 'lb'],
])(
  'a %s weight of %p with %p typed is handed back as %p',
  async (units, value, text, result, unit) => {
    // This must be stored before the sheet is rendered, because the sheet reads its unit when it
    // opens and then keeps it.
    await keyValueStore.setItem('units', units)
    const getMeasurement = jest.fn()
    show(
      <CustomMeasurementsView
        measurement="Weight"
        value={value}
        headerText="Weight"
        getMeasurement={getMeasurement}
      />,
    )
    expect(await screen.findByText(unit)).toBeOnTheScreen()
    if (text) await type(text)
    fireEvent.press(screen.getByRole('button', { name: 'Back' }))
    // Comparing the whole list of calls also proves that the amount is handed back once, on
    // leaving, and not with each key.
    expect(getMeasurement.mock.calls).toEqual([[result]])
  },
)
