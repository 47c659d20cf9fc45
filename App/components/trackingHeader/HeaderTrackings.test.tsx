/*
 * Drives the header by presses and accessibility actions inside a small screen that keeps the
 * entry's time. A time goes round: the header reports a `Date`, the screen stores it and gives it
 * back as `timeCalendarDate`. The time zone, the clock and the device's locale are set here, so
 * that the expected times hold on any machine. Those are written in UTC, one hour behind Zurich on
 * these dates, so a local midnight falls on the day before.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { type ComponentProps, useState } from 'react'
import { Provider } from 'react-redux'

import { replaceClock } from '#/platform/clock'
import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { type Moment } from '#/shell/dates'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'
import { plainStore } from '#/testing/plainStore'

import { HeaderTrackings } from './HeaderTrackings'

setPhoneTimeZone('Europe/Zurich')
// Both the present against which a time is judged and the last day that can be chosen come from
// this clock.
beforeEach(() => replaceClock(() => Date.parse('2024-03-05T14:20:00+01:00')))

const updateTimeCalendarUIPress = jest.fn()
const updateValidation = jest.fn()
beforeEach(() => jest.clearAllMocks())

/** An entry screen: it holds the time that the header hands over. */
function Screen(props: Partial<ComponentProps<typeof HeaderTrackings>>) {
  // The prop gives only the first value. From then on the state rules, and it holds a `Date` where
  // the test passed a string.
  const [time, setTime] = useState<Moment | null | undefined>(props.timeCalendarDate)
  return (
    <HeaderTrackings
      title="Sleep"
      onBackPress={() => {}}
      hideCalendarIcon
      updateValidation={updateValidation}
      {...props}
      timeCalendarDate={time}
      updateTimeCalendarUIPress={(date) => {
        updateTimeCalendarUIPress(date)
        setTime(date)
      }}
    />
  )
}

async function show(props: Partial<ComponentProps<typeof HeaderTrackings>>) {
  render(<Screen {...props} />, {
    wrapper: ({ children }) => <Provider store={plainStore()}>{children}</Provider>,
  })
  await screen.findByText(/\d\d\.\d\d\.\d\d/)
}

/**
 * Moves each named wheel back by one step, then confirms them together.
 */
function turnBack(...wheels: string[]) {
  for (const wheel of wheels) {
    const event = { nativeEvent: { actionName: 'decrement' } }
    fireEvent(screen.getByLabelText(wheel), 'accessibilityAction', event)
  }
  fireEvent.press(screen.getByText('Confirm'))
}

const lastTime = () => updateTimeCalendarUIPress.mock.lastCall[0].toISOString()

test('midnight is a time like any other', async () => {
  setDeviceLocale({ uses24HourClock: true })
  await show({ timeCalendarDate: '2024-03-05T01:01:00+01:00' })
  fireEvent.press(screen.getByText('01  :  01'))
  turnBack('hours', 'mins')
  // Two wheels moved, but the screen hears of it once, on confirming.
  expect(updateTimeCalendarUIPress).toHaveBeenCalledTimes(1)
  // 01:01 less an hour and a minute is 00:00 on 5 March in Zurich.
  expect(lastTime()).toBe('2024-03-04T23:00:00.000Z')
  expect(screen.getByText('00  :  00')).toBeOnTheScreen()
})

test('a 12-hour clock has its midnight at 12 AM', async () => {
  setDeviceLocale({ uses24HourClock: false })
  await show({ timeCalendarDate: '2024-03-05T13:00:00+01:00' })
  fireEvent.press(screen.getByText('01  :  00'))
  turnBack('hours')
  // One hour back from 1 PM is 12 PM, which is noon and not midnight.
  expect(lastTime()).toBe('2024-03-05T11:00:00.000Z')
  fireEvent.press(screen.getByRole('radio', { name: 'Time AM' }))
  // 12 AM is 00:00 of the same local day. The switch reports at once, without a confirmation.
  expect(lastTime()).toBe('2024-03-04T23:00:00.000Z')
})

test('a time ahead is shown as such and reported, until another is picked', async () => {
  setDeviceLocale({ uses24HourClock: true })
  await show({ timeCalendarDate: '2024-03-05T14:20:00+01:00' })
  // The time equals the clock's. Only a later one counts as ahead, so the first report is false.
  expect(updateValidation.mock.calls).toEqual([[false]])
  fireEvent.press(screen.getByText('14  :  20'))
  fireEvent(screen.getByLabelText('mins'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  })
  fireEvent.press(screen.getByText('Confirm'))
  // 14:21 is one minute ahead. It is still handed to the screen, and the row shows the message
  // beside it.
  expect(screen.getByText('Please enter valid time')).toBeOnTheScreen()

  fireEvent.press(screen.getByText('05.03.24'))
  fireEvent.press(screen.getByRole('button', { name: '4 March 2024' }))
  fireEvent.press(screen.getByText('OK'))
  // Picking a day keeps the time of day, 14:21.
  expect(lastTime()).toBe('2024-03-04T13:21:00.000Z')
  // One report at first and one for each change of the answer, not one for each time set.
  expect(updateValidation.mock.calls).toEqual([[false], [true], [false]])
  expect(await screen.findByText('04.03.24')).toBeOnTheScreen()
})

test('a screen left open over midnight has the new day to choose', async () => {
  setDeviceLocale({ uses24HourClock: true })
  await show({ timeCalendarDate: '2024-03-05T14:20:00+01:00' })
  // The clock moves on while the header stays mounted. The day picker reads it at each opening, so
  // 6 March can now be chosen.
  replaceClock(() => Date.parse('2024-03-06T15:00:00+01:00'))
  fireEvent.press(screen.getByText('05.03.24'))
  fireEvent.press(screen.getByRole('button', { name: '6 March 2024' }))
  fireEvent.press(screen.getByText('OK'))
  expect(lastTime()).toBe('2024-03-06T13:20:00.000Z')
  expect(await screen.findByText('06.03.24')).toBeOnTheScreen()
})

test('a locked header only leads back', async () => {
  setDeviceLocale({ uses24HourClock: false })
  const onBackPress = jest.fn()
  const touch = { nativeEvent: { pageX: 80 } }
  await show({ timeCalendarDate: '2024-03-05T01:01:00+01:00', ableToOpen: true, onBackPress })
  const controls = () => screen.getAllByRole(/^(button|radio)$/)
  controls().forEach((control) => fireEvent.press(control, touch))
  // Counted after the presses: locked controls stay in place, and no press has opened a dialog
  // with further buttons.
  expect(controls()).toHaveLength(6)
  expect(onBackPress).toHaveBeenCalledTimes(1)
  expect(updateTimeCalendarUIPress).not.toHaveBeenCalled()
})
