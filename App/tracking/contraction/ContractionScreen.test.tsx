/*
 * Plays a series of contractions through the real screen and store against the test server, on a
 * clock that moves only when the test moves it. `contraction` goes through one round of start,
 * stop and answer, then returns the stored record. The rounds share the clock and the store, so
 * their order matters.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native'

import { replaceClock } from '#/platform/clock'
import { startTestApp, type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { readRecords } from '#/storage/reads'
import { openScreen, patience, press, signInWithBaby } from '#/testing/screens'

import { ContractionScreen } from './ContractionScreen'

let app: TestApp
/**
 * Whole seconds, an hour back: the steps add up to 420 s, so the replaced clock stays behind the
 * real one.
 */
let time = Math.floor(Date.now() / 1000) * 1000 - 3_600_000
afterAll(replaceClock(() => time))

beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
  // Takes back the baby that `signInWithBaby` selected, hence the empty `babyId` below.
  app.store.dispatch(HomeActions.setSelectedBaby({}))
})
afterAll(() => app.stop())

const stopped = () => app.store.getState().timer.stoppedContraction

/** Times one, answers 20 s after its end, and resolves to what the phone has stored. */
async function contraction(seconds: number, pain: string, note = '') {
  await press('Start')
  time += seconds * 1000
  await press('Stop')
  // Read before submitting, because a successful save empties `stoppedContraction`.
  const { id } = stopped()!
  // The wait must not count: 45 s stays 45, not 65.
  time += 20_000
  expect(screen.getByRole('button', { name: 'SUBMIT' })).toBeDisabled()
  await press(pain, 'radio')
  fireEvent.changeText(screen.getByLabelText('Add Note'), note)
  await press('SUBMIT')
  await waitFor(() => expect(stopped()).toBeNull(), patience)
  return (await readRecords('Tracking', { id }))[0]!
}

test('each contraction of a series is kept, without a baby and whatever the server says', async () => {
  await openScreen(app, ContractionScreen, 'ContractionScreen')
  expect(screen.getByRole('button', { name: 'RESET' })).toBeDisabled()
  const start = time
  const first = await contraction(45, 'None', ' first ')
  const userId = app.store.getState().user.userProfile?.mother?.username
  expect(first).toMatchObject({ isMother: true, isSync: true, userId, babyId: '', remark: 'first' })
  expect(first).toMatchObject({ durationTotal: 45, frequency: 0, painLevel: 0, confirmed: false })
  expect(Date.parse(first.trackAt)).toBe(start)
  expect(screen.getByText('00:00:45')).toBeOnTheScreen()

  time = start + 300_000
  app.server.faults.add({ matching: 'POST /api/rest/mother/tracking', reply: 'refuse', times: 1 })
  const second = await contraction(50, 'Strong')
  // Refused by the server, yet stored as unsent; 300 s lie between the two starts.
  expect(second).toMatchObject({ isSync: false, frequency: 300, painLevel: 4, createdAt: '' })

  await press('RESET')
  await press(/^yes/i)
  // Without the reset, this start would come 70 s after the last one (50 + 20).
  expect(await contraction(30, 'Mild')).toMatchObject({ isSync: true, frequency: 0 })
})
