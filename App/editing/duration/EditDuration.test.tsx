/*
 * Checks that a missing duration is shown as translated units instead of numbers.
 */
import { render, screen } from '@testing-library/react-native'

import { setLocale } from '#/i18n'

import { EditDuration } from './EditDuration'

// The locale outlives a single test, so English is set again at the end.
afterAll(() => setLocale('en'))

test.each([
  ['en', '00 h : 00 m : 00 s'],
  ['ru', '00 ч : 00 мин : 00 с'],
])('an entry without a duration shows its units in the language %s', (language, text) => {
  setLocale(language)
  render(<EditDuration seconds={undefined} pickerEnd={3600} onChange={jest.fn()} isLocked />)
  expect(screen.getByText(text)).toBeTruthy()
})
