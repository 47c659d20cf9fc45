import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { replaceClock } from '#/platform/clock'
import { photos, samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { NavigationService } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { TimerActions } from '#/state/timer'
import { isBackAtTabs, openScreen, patience, press, signInWithBaby } from '#/testing/screens'

import { SleepScreen } from './SleepScreen'

let app: TestApp
let time = Math.floor(Date.now() / 1000) * 1000 - 3_600_000
afterAll(replaceClock(() => time))

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(() => signInWithBaby(app))
afterAll(() => app.stop())

const command = (type: string) =>
  app.store.dispatch(
    AppActions.saveShortcutData({ type: `talvessa://ongoingsession/sleep/${type}` }),
  )
const session = () => app.store.getState().timer.sessions.sleep

async function addNoteAndPicture() {
  fireEvent.changeText(screen.getByLabelText('Add Note'), 'restless')
  photos.next = samplePhoto
  await press('Picture view')
  await press('Choose from Library...')
}

function expectOneEntry(id: string, durationTotal: number) {
  expect(app.requests().filter((request) => request === 'POST rest/tracking')).toHaveLength(1)
  const entry = app.server.store.all('trackings').find((each) => each.id === id)
  expect(entry).toMatchObject({ trackingType: 5, durationTotal })
  expect(session()).toBeNull()
}

test.each([60, 0])('a spoken stop after %d s makes one entry of just that', async (seconds) => {
  app.store.dispatch(TimerActions.startStopwatch('sleep'))
  const { id } = session()!
  time += seconds * 1000
  command('stop')
  await openScreen(app, SleepScreen, 'SleepScreen', {
    isSiriNameReturned: true,
    callTrackingApi: true,
  })
  time += 1000
  await isBackAtTabs()
  expectOneEntry(id, seconds)
})

test('the widget starts a sleep, its second start changes nothing, and its stop saves', async () => {
  command('start')
  await openScreen(app, SleepScreen, 'SleepScreen')
  const { id } = session()!
  time += 20_000
  act(() => void command('start'))
  time += 25_000
  act(() => void command('stop'))
  await isBackAtTabs()
  expectOneEntry(id, 45)
})

test('the note and the picture of a running sleep outlast its screen', async () => {
  app.store.dispatch(TimerActions.setStopwatchDuration('sleep', 60))
  const { id } = session()!
  await openScreen(app, SleepScreen, 'SleepScreen')
  await addNoteAndPicture()
  await waitFor(
    () => expect(app.store.getState().timer.sleepDetails.pictureId).not.toBe(''),
    patience,
  )
  screen.unmount()

  await openScreen(app, SleepScreen, 'SleepScreen')
  await press('SAVE')
  await isBackAtTabs()
  const entry = app.server.store.all('trackings').find((each) => each.id === id)
  expect(entry).toMatchObject({ remark: 'restless', picture: expect.stringMatching(/./) })
})

test('a screen that has stayed open after its save has no note and no picture', async () => {
  app.store.dispatch(TimerActions.setStopwatchDuration('sleep', 60))
  await openScreen(app, SleepScreen, 'SleepScreen')
  await addNoteAndPicture()
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
  await press('SAVE')
  await waitFor(() => expect(navigate).toHaveBeenCalled(), patience)
  navigate.mockRestore()

  expect(screen.getByLabelText('Add Note')).toHaveDisplayValue('')
  await press('Picture view')
  expect(screen.getByText('Choose from Library...')).toBeOnTheScreen()
})

test('a sleep that begins on an open screen is about the baby that the screen shows', async () => {
  const { selected_baby: shown, babies = [] } = app.store.getState().home
  await openScreen(app, SleepScreen, 'SleepScreen')
  await act(async () => void app.store.dispatch(HomeActions.setSelectedBaby(babies.at(-1)!)))
  await press('Start')
  const { id } = session()!
  time += 60_000
  expect(await screen.findByText(shown.name!)).toBeOnTheScreen()
  await press('SAVE')
  await isBackAtTabs()
  const entry = app.server.store.all('trackings').find((each) => each.id === id)
  expect(entry?.babyId).toBe(shown.babyId)
})
