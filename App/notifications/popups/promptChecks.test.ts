/*
 * Moves a replaced clock past the limits at which the prompts appear, are put off and come back.
 * Each check may store an entry for a baby, and postponing changes the time of an entry that is
 * there, so the tests check before they postpone. The store is read directly where an answer has
 * to leave a trace.
 */
import { addDays } from '#/components/calendar/days'
import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { toDate } from '#/shell/dates'

import {
  checkBCAPopup,
  checkBirthdayPopup,
  checkCPPopup,
  postponeBCAPopup,
  postponeBirthdayPopup,
  postponeCPPopup,
  switchOffBirthdayPopup,
} from './promptChecks'

let time = ''
afterAll(replaceClock(() => toDate(`2026-05-${time}`).getTime()))
beforeEach(() => {
  time = '11 11:30'
  localStorage.clear()
})

const baby = (days: number, babyId = 'ida') => ({ babyId, birthday: addDays('2026-05-11', days) })

test.each([
  [15, []],
  [14, ['birthday', 'before']],
  [1, ['birthday']],
  [0, []],
  [-14, ['after']],
  [-15, []],
])('a birthday in %i days brings up %j', async (days, expected) => {
  const babies = [baby(days)]
  const shown = [
    (await checkBirthdayPopup(babies)) && 'birthday',
    (await checkBCAPopup('preBca', babies)) && 'before',
    (await checkBCAPopup('postBca', babies)) && 'after',
  ]
  expect(shown.filter(Boolean)).toEqual(expected)
})

test('the birthday prompt is put off for two hours, or for good', async () => {
  // List items that are no entries must not break the search for the baby's own entry.
  await keyValueStore.setItem('scheduled_notifications', '[null, 7]')
  const babies = [baby(10)]
  await checkBirthdayPopup(babies)
  await postponeBirthdayPopup('ida')
  // Put off at 11:30, the prompt is due again at 13:30 sharp: a time equal to now no longer counts
  // as ahead.
  time = '11 13:29'
  expect(await checkBirthdayPopup(babies)).toBeUndefined()
  time = '11 13:30'
  expect(await checkBirthdayPopup(babies)).toBe(babies[0])
  await switchOffBirthdayPopup('ida')
  expect(await checkBirthdayPopup([baby(3, 'another')])).toBeUndefined()
})

test('what was put off while the clock was wrong comes back once it is right', async () => {
  const babies = [baby(10)]
  time = '13 11:30'
  await checkBirthdayPopup(babies)
  await postponeBirthdayPopup('ida')
  await postponeCPPopup()
  // The stored 13:30 of the 13th is more than two hours ahead, so it no longer holds the prompt
  // back. The content date, the 15th, is four days away, more than the pause of two.
  time = '11 11:30'
  expect(await checkBirthdayPopup(babies)).toBe(babies[0])
  expect(await checkCPPopup()).toBe(true)
})

test('twins are each put off by themselves, and their offers end the day after', async () => {
  const twins = [baby(-14, 'ida'), baby(-14, 'theo')]
  // The check returns the last baby that is due, so theo comes first, and ida once theo is put
  // off.
  for (const babyId of ['theo', 'ida']) {
    expect(await checkBCAPopup('postBca', twins)).toBe(babyId)
    await postponeBCAPopup('postBca', babyId)
  }
  time = '11 13:29'
  expect(await checkBCAPopup('postBca', twins)).toBeUndefined()
  time = '11 13:30'
  expect(await checkBCAPopup('postBca', twins)).toBe('theo')
  // The birthday is now 15 days past, beyond the 14 of the offer, so the check completes both
  // entries instead of offering them.
  time = '12 09:00'
  await checkBCAPopup('postBca', twins)
  const stored = await keyValueStore.getItem('bca_after_birth_notification')
  expect(JSON.parse(stored ?? '')).toMatchObject([{ completed: 'true' }, { completed: 'true' }])
})

test('the content prompt shows from its date on, unless it is switched off', async () => {
  expect(await checkCPPopup()).toBe(false)
  await postponeCPPopup()
  // Put off on the 11th, the prompt starts with the calendar day of the 13th, whatever the hour
  // was.
  time = '12 23:59'
  expect(await checkCPPopup()).toBe(false)
  time = '13 00:00'
  expect(await checkCPPopup()).toBe(true)
  await keyValueStore.setItem('cp_popup_notif', 'false')
  expect(await checkCPPopup()).toBe(false)
})
