/*
 * Sends app state changes to the background rounds and reads the effect from the notification
 * twin's pending list. The clock stands still at 09:00, so going away twice has to hand over the
 * same three rounds. Steps run in a queue that the listener doesn't await, which is why each
 * expectation waits for the list to settle.
 */
import { AppState, type AppStateStatus } from 'react-native'
import { waitFor } from '@testing-library/react-native'

import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { formatDate, timestampOf, toDate } from '#/shell/dates'
import { saveLocal } from '#/storage/writes'

import { startBackgroundRounds } from './backgroundRounds'

const at = (time: string) => toDate(`2026-05-${time}`).getTime()
afterAll(replaceClock(() => at('11 09:00')))

/**
 * The latest subscription gets the state. After the second start that is the new listener, though
 * the first was not removed.
 */
const become = (state: AppStateStatus) =>
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1](state)

const expectPending = (times: string[]) =>
  waitFor(() => {
    const pending = [...service.pending.values()]
    expect(pending.map(({ time }) => formatDate(time, 'DD HH:mm'))).toEqual(times)
  })

test('a countdown goes on ringing while the app is away, and only then', async () => {
  jest.spyOn(console, 'log').mockImplementation()
  localStorage.setItem('permission:notifications', 'granted')
  await keyValueStore.setItem('user_name', 'nora')
  const common = { time: timestampOf(at('11 10:00')), repeatType: true, userName: 'nora' }
  // Six hours give ceil(24 / 6) - 1 = 3 later rounds; the fixed time has none and must add
  // nothing.
  await saveLocal('ReminderSchema', [
    { ...common, id: '1', reminderType: 'Countdown', countdownHours: 6 },
    { ...common, id: '2', reminderType: 'FixedTime' },
  ])
  // Both days' 10:00 belong to the reminder's own notification.
  const rounds = ['11 16:00', '11 22:00', '12 04:00']

  startBackgroundRounds()
  become('background')
  await expectPending(rounds)
  become('active')
  await expectPending([])
  become('background')
  await expectPending(rounds)

  // The app was ended in the background, and starts again.
  const end = startBackgroundRounds()
  // The new start has handed over nothing itself, so it cancels by the numbered ids, because a
  // countdown is stored.
  await expectPending([])
  become('background')
  await expectPending(rounds)
  end()
  await expectPending([])
})
