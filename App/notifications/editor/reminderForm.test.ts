/*
 * Checks what a form becomes when it is saved: which forms are refused, how the name is derived,
 * and from which moment a countdown is measured. The cases build on one blank form and one
 * countdown of 2 hours 30 minutes. They can share them because the form functions leave their
 * input unchanged.
 */
import { timestampOf, toDate } from '#/shell/dates'

import {
  applyVoicePrefill,
  initReminder,
  loadSavedInfo,
  toReminder,
  withMode,
  withWheel,
} from './reminderForm'

const at = (time: string) => toDate(`2026-05-11T${time}`).getTime()
/**
 * The 20 seconds matter: a fixed time cut to the minute, 12:00, is already past, while a countdown
 * keeps them in its end.
 */
const noon = at('12:00:20')
const blank = initReminder(noon)
const countdown = withWheel(withMode(blank, true), { hours: 2, mins: 30 }, noon)

// The second form has a fixed time ahead, which must not save an empty countdown. The third still
// has 2:30 on its wheel, but its mode makes the fixed time count.
test.each([
  ['the present minute', blank],
  ['an empty countdown', { ...withMode(blank, true), fixedTime: '2026-05-12T09:00' }],
  ['a countdown left for a past fixed time', withMode(countdown, false)],
  ['an unreadable spoken time', applyVoicePrefill(blank, { time: 'soon' })],
])('%s is refused', (_, form) => {
  expect(toReminder(form, noon)).toBeUndefined()
})

test.each([
  [' Vitamin D ', 'Vitamin D'],
  ['  ', 'Pumping'],
])('the description "%s" gives the name "%s"', (description, reminderName) => {
  const form = { ...countdown, type: 'Pumping', description }
  expect(toReminder(form, noon)).toMatchObject({ reminderName, description })
})

test('a countdown runs from the move of the wheel, and an edit leaves its time alone', () => {
  // Saved almost five minutes after the move, it still ends at 14:30:20 and not at 14:35.
  const saved = toReminder(countdown, at('12:05'))!
  expect(saved).toMatchObject({ time: timestampOf(at('14:30:20')), repeatType: true })
  const form = loadSavedInfo({ ...saved, id: '1', userName: 'nora' })
  expect(toReminder(form, at('13:00'))).toEqual(saved)
})

test('a spoken countdown runs from the save', () => {
  const spoken = { reminderType: 'Countdown', countdownMinutes: '90', category: 'none' }
  expect(toReminder(applyVoicePrefill(blank, spoken), at('12:01'))).toMatchObject({
    time: timestampOf(at('13:31')),
    countdownHours: 1,
    countdownMinutes: 30,
    category: 0,
  })
})

test('a spoken fixed time is saved as the user corrected it', () => {
  const time = new Date(at('15:00')).toISOString()
  const form = applyVoicePrefill(blank, { time, repeatType: 'true', category: '3' })
  expect(form.fixedTime).toBe('2026-05-11T15:00')
  expect(toReminder({ ...form, fixedTime: '2026-05-11T16:00' }, noon)).toMatchObject({
    time: timestampOf(at('16:00')),
    repeatType: true,
    category: 3,
  })
})

test('after a look at the fixed time, the countdown that the wheel shows is saved', () => {
  const back = withMode(withMode(countdown, false), true)
  expect(toReminder(back, noon)).toMatchObject({ countdownHours: 2, countdownMinutes: 30 })
})
