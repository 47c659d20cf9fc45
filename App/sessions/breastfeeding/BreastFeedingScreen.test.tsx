/*
 * Runs the feeding screen against the real store and a local server, with a clock that moves only
 * when a test adds to `time`. The app, its sign-in and its server are shared by all cases, so each
 * case starts by resetting the stopwatches. Most cases open the screen, let time pass, press Save
 * and then look up the entry on the server by the id that the session had.
 */
import {
  act,
  fireEvent,
  screen,
  waitFor,
  waitForElementToBeRemoved,
} from '@testing-library/react-native'

import { shownAlerts } from '#/platform/alert/index.test-twin'
import { replaceClock } from '#/platform/clock'
import { photos, samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { NavigationService, type Routes } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { TimerActions } from '#/state/timer'
import { saveAccepted } from '#/storage/writes'
import { openScreen, patience, signInWithBaby } from '#/testing/screens'

import { BreastFeedingScreen } from './BreastFeedingScreen'

let app: TestApp
/**
 * An hour back leaves room to move forward: the cases together add about 26 minutes, so the test's
 * time stays behind the real one.
 */
let time = Math.floor(Date.now() / 1000) * 1000 - 3_600_000
// The clock is replaced at once, while this line is evaluated; `afterAll` only receives the
// function that `replaceClock` returns.
afterAll(replaceClock(() => time))

beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
})
beforeEach(() => void app.store.dispatch(TimerActions.resetStopwatches()))
afterAll(() => app.stop())

const open = (parameters?: Routes['BreastFeedingScreen']) =>
  openScreen(app, BreastFeedingScreen, 'BreastFeedingScreen', parameters)

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const session = () => app.store.getState().timer.sessions.breastfeeding
/**
 * A list rather than the first match, so that a feed saved twice under one id shows up as two
 * entries.
 */
const onServer = (id?: string) => app.server.store.all('trackings').filter((each) => each.id === id)
/**
 * The Save button must still be on the screen when this is called, because the wait rejects if
 * there is nothing to remove.
 */
const hasClosed = () => waitForElementToBeRemoved(() => screen.queryByText('SAVE'), patience)

test('after a refusal all is still there, and the next Save makes the one entry', async () => {
  await open({ isLeftPress: true })
  const { id, start } = session()!
  // 750.4 seconds are saved as a `durationLeft` of 750: the fraction is dropped.
  time += 750_400
  act(() => void app.store.dispatch(TimerActions.countTime()))
  await act(async () => fireEvent.press(screen.getByRole('radio', { name: 'Difficult' })))
  press('NEVER SHOW AGAIN')
  fireEvent.changeText(screen.getByLabelText('Add Note'), ' sore ')

  const body = { code: '10', label: 'Not today' }
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: { status: 400, body } })
  press('SAVE')
  await screen.findByText('Not today', {}, patience)
  app.server.faults.clear()
  press('OK')
  expect(screen.getByText('Breastfeeding Paused')).toBeVisible()

  // This minute passes after the refused Save has paused the feed, so the entry must still say 750
  // and not 810.
  time += 60_000
  press('SAVE')
  await hasClosed()
  const entries = onServer(id)
  expect(entries).toMatchObject([
    { durationLeft: 750, durationRight: 0, remark: 'sore', isBadSession: true, lastBreast: 1 },
  ])
  expect(Date.parse(String(entries[0]?.trackAt))).toBe(start)
  expect(session()).toBeNull()
})

test('Save says what a feed without a time lacks', async () => {
  await open()
  press('SAVE')
  expect(shownAlerts.at(-1)).toEqual({ message: 'Please enter valid time' })
})

test('a spoken stop saves what had run at that moment', async () => {
  app.store.dispatch(TimerActions.startStopwatch('right'))
  const { id } = session()!
  // The ten minutes before the opening count and the five seconds after it don't: the entry has
  // 600, not 605.
  time += 600_000
  await open({ callTrackingApi: true, isSiriNameReturned: true })
  time += 5000
  await hasClosed()
  expect(onServer(id)).toMatchObject([{ durationRight: 600, durationTotal: 600, lastBreast: 2 }])
})

test('a command that comes with the opening starts its side once', async () => {
  // The same start arrives twice, as a stored shortcut and as `isLeftPress`. The left side must be
  // running afterwards, which its button shows by offering Pause, and the shortcut must be used
  // up.
  app.store.dispatch(
    AppActions.saveShortcutData({ type: 'ongoingsession/breastfeeding_left/start' }),
  )
  await open({ isLeftPress: true })
  expect(screen.getByRole('button', { name: 'Left Timer, Pause' })).toBeOnTheScreen()
  expect(app.store.getState().app.shortcutData).toBeNull()
})

test('a picked 0:0:0 changes nothing, and Cancel drops the session only after asking', async () => {
  await open({ isLeftPress: true })
  fireEvent.press(screen.getByHintText('Right Hrs Separator'))
  press('Confirm')
  expect(screen.queryByText('Confirm')).toBeNull()
  // The left side still runs, and the right one is as if never started.
  expect(app.store.getState().timer).toMatchObject({ bfLeftState: 'true', bfRightState: null })

  press('CANCEL')
  press('No')
  expect(session()).not.toBeNull()
  press('CANCEL')
  press('Yes')
  await hasClosed()
  expect(session()).toBeNull()
})

test('a screen that has stayed open after its save saves the next feed without the details of the last', async () => {
  await open()
  fireEvent.changeText(screen.getByLabelText('Add Note'), 'sore')
  photos.next = samplePhoto
  press('Picture view')
  await act(async () => press('Choose from Library...'))
  // With navigation replaced the screen stays mounted after a save, so the second feed meets
  // whatever state the first one left in it.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
  const feeds = [
    { durationLeft: 60, remark: 'sore', hasPicture: true },
    { durationLeft: 90, remark: '', hasPicture: false },
  ]
  for (const feed of feeds) {
    press('Left Timer, Start')
    // Read before Save, since a saved session is null in the store and its id could no longer be
    // looked up.
    const { id } = session()!
    time += feed.durationLeft * 1000
    press('Left Timer, Pause')
    navigate.mockClear()
    press('SAVE')
    await waitFor(() => expect(navigate).toHaveBeenCalled(), patience)
    const saved = onServer(id).map(({ durationLeft, remark, picture }) => ({
      durationLeft,
      remark: remark ?? '',
      hasPicture: Boolean(picture),
    }))
    expect(saved).toEqual([feed])
  }
  // The picture view offers the choice of a source again, as it did before the first picture was
  // chosen.
  press('Picture view')
  expect(screen.getByText('Choose from Library...')).toBeOnTheScreen()
  navigate.mockRestore()
})

test("the last feed's side follows a download that ends while the screen is open", async () => {
  await open()
  const { babyId } = app.store.getState().home.selected_baby
  // The date in 2099 makes this the latest feed, whatever the earlier cases have saved.
  const feed = { id: 'downloaded', babyId, trackingType: 1, trackAt: '2099-01-01T03:00:00+01:00' }
  for (const [lastBreast, side] of [
    [1, 'Left'],
    [2, 'Right'],
  ] as const) {
    // Both rounds use one id, so only `lastBreast` differs, and the open screen has to follow it
    // without being opened again.
    await act(() => saveAccepted('Tracking', [{ ...feed, lastBreast }]))
    await screen.findByText(`Last tracking ended with: ${side}`, {}, patience)
  }
})
