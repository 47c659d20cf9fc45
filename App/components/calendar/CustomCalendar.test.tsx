/*
 * Drives the calendar through its buttons, as a user would, and checks what it reports for days,
 * times and periods. Clock and time zone are fixed, because the expected texts contain both.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { type ComponentProps } from 'react'
import { Provider } from 'react-redux'

import { replaceClock } from '#/platform/clock'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'
import { plainStore } from '#/testing/plainStore'

import { CustomCalendar } from './CustomCalendar'

// Gives the offset +01:00 in the expected times, whatever the machine's own zone.
setPhoneTimeZone('Europe/Zurich')
const now = Date.parse('2024-03-05T14:20:00+01:00')
beforeEach(() => replaceClock(() => now))

const positiveOnPress = jest.fn()
const onDateChange = jest.fn()
// The mocks are shared by all tests, so calls left over from one would count in the next.
beforeEach(() => jest.clearAllMocks())

type Props = Partial<ComponentProps<typeof CustomCalendar>>

/**
 * `props` come last and can replace each default, such as the last day, which is now. The cast is
 * needed because a partial set of props fits neither form of the calendar.
 */
function show(props: Props) {
  const all = { maxDate: now, positiveOnPress, onDateChange, negativeOnPress: jest.fn(), ...props }
  render(
    <Provider store={plainStore()}>
      <CustomCalendar {...(all as ComponentProps<typeof CustomCalendar>)} />
    </Provider>,
  )
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test('a day picked keeps the time of day, and no later day than the last can be', () => {
  // Written with slashes to show that such dates work as limits too.
  const maxDate = '2024/03/05'
  show({ notShowTime: true, selectedDate: '2024-03-01T18:00:00+01:00', maxDate })
  // Lies after the last day, so its button is disabled and adds no call below.
  press('6 March 2024')
  press('4 March 2024')
  press('5 March 2024')
  expect(onDateChange.mock.calls).toEqual([
    ['2024-03-04T18:00:00+01:00'],
    ['2024-03-05T18:00:00+01:00'],
  ])
  press('OK')
  expect(positiveOnPress).toHaveBeenCalledWith('2024-03-05T18:00:00+01:00', undefined)
})

test('a date without a time comes back as it is; without a date OK waits for one', () => {
  show({ notShowTime: true, selectedDate: '2024-02-28' })
  press('OK')
  expect(positiveOnPress).toHaveBeenCalledWith('2024-02-28', undefined)
  screen.unmount()

  positiveOnPress.mockClear()
  show({ notShowTime: true, selectedDate: '' })
  press('OK')
  expect(positiveOnPress).not.toHaveBeenCalled()
  // Without a date the calendar opens on the current month, March, so one step back shows
  // February.
  press('Last month')
  press('29 February 2024')
  press('OK')
  expect(positiveOnPress.mock.lastCall[0]).toMatch(/^2024-02-29T/)
})

test('a time of today that lies ahead is refused', async () => {
  // The time is kept when the day changes: 18:00 on 5 March is later than the clock's 14:20.
  show({ selectedDate: '2024-03-04T18:00:00+01:00' })
  press('5 March 2024')
  press('OK')
  expect(await screen.findByText('Please enter valid date and time')).toBeOnTheScreen()
  expect(positiveOnPress).not.toHaveBeenCalled()
})

test('a year is chosen without going through its months', () => {
  show({ notShowTime: true, selectedDate: '2024-02-28' })
  press('February 2024')
  // The month stays: 36 months back from February 2024 is February 2021.
  press('2021')
  press('3 February 2021')
  press('OK')
  expect(positiveOnPress.mock.lastCall[0]).toMatch(/^2021-02-03T/)
})

test('a period is handed over with its label', () => {
  show({ showStatsBtn: true, selectedCustomDates: ['2024-02-01', '2024-02-02'] })
  press('Last Week')
  press('OK')
  // Seven days, today included: 28 and 29 February and 1 to 5 March.
  expect(positiveOnPress).toHaveBeenLastCalledWith('2024-02-28', '2024-03-05', 'Last Week')
  // A day pressed after a whole period begins a new one, whose end is null until a second day is
  // pressed.
  press('27 February 2024')
  press('OK')
  expect(positiveOnPress).toHaveBeenLastCalledWith('2024-02-27', null, 'Custom')
  press('29 February 2024')
  press('OK')
  expect(positiveOnPress).toHaveBeenLastCalledWith('2024-02-27', '2024-02-29', 'Custom')
  // Only a new start is reported; the day that completes the period and the presses on OK add no
  // call.
  expect(onDateChange.mock.calls).toEqual([['2024-02-28'], ['2024-02-27']])
})
