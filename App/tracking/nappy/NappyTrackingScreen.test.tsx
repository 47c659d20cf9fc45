/*
 * Takes the nappy screen from its opening to what the server has stored, with a test app that has
 * a store and a server of its own. `open` mounts a small stack and goes to the screen, the tests
 * then touch and type as a user would, and `hasClosed` waits until the screen has gone. The app is
 * shared by all tests while the sign-in is repeated before each one, so entries are told apart by
 * their note or their baby.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import {
  act,
  fireEvent,
  render,
  screen,
  waitForElementToBeRemoved,
} from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { ToastHost } from '#/components/toast'
import { photos, samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { keepProfile } from '#/services/profile'
import { startTestApp, type TestApp } from '#/services/testApp'
import { getSendablePictures } from '#/services/sync/pictures'
import { NavigationRoot, NavigationService, type Routes } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { type AddBaby } from '#/storage/records'
import { isBackAtTabs, patience, signInWithBaby } from '#/testing/screens'

import { NappyTrackingScreen } from './NappyTrackingScreen'

const Stack = createNativeStackNavigator()
const saved = 'Your tracking has been successfully saved'

let app: TestApp
let babies: AddBaby[]

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(async () => {
  await signInWithBaby(app)
  // Read after the sign-in, which is what fills the store; the tests rely on at least two babies
  // being there.
  babies = app.store.getState().home.babies ?? []
})
// The server outlives the single test, so a fault left in place could refuse the requests of the
// next one.
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

async function open(parameters?: Routes['NappyTrackingScreen']) {
  render(
    <Provider store={app.store}>
      <NavigationRoot background="white">
        <Stack.Navigator>
          <Stack.Screen name="Tabs">{() => <Text>The tabs</Text>}</Stack.Screen>
          <Stack.Screen name="NappyTrackingScreen" component={NappyTrackingScreen} />
        </Stack.Navigator>
      </NavigationRoot>
      <ToastHost />
    </Provider>,
  )
  // The stack must be mounted before it can be navigated from outside. The tabs stay underneath,
  // as the place that a saved entry leads back to.
  await screen.findByText('The tabs')
  act(() => NavigationService.navigate('NappyTrackingScreen', parameters))
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

/**
 * Must be called while SAVE is still on the screen: the wait fails at once if there is nothing to
 * be removed.
 */
const hasClosed = () => waitForElementToBeRemoved(() => screen.queryByText('SAVE'), patience)

/** The entries on the server with this note. */
const withNote = (note: string) =>
  app.server.store.all('trackings').filter(({ remark }) => remark === note)

test('two quick touches save one entry, with its photo, and lead back to the tabs', async () => {
  photos.next = samplePhoto
  await open()
  fireEvent.press(screen.getByRole('radio', { name: 'Both_icon' }))
  fireEvent.changeText(screen.getByLabelText('Add Note'), 'a rash')
  press('Picture view')
  // The asynchronous `act` lets the picker's answer arrive before the entry is saved; otherwise
  // the photo could be missing from it.
  await act(async () => press('Choose from Library...'))

  // Nothing is awaited between the two touches, so the second one comes while the first save is
  // under way.
  press('SAVE')
  press('SAVE')
  await hasClosed()
  expect(screen.getByText(saved)).toBeOnTheScreen()
  expect(app.requests().filter((request) => request === 'POST rest/tracking')).toHaveLength(1)
  const [entry] = withNote('a rash')
  expect(entry).toMatchObject({ batchType: 3, babyId: babies[0]?.babyId })
  // The picture waiting to be sent must carry the id that the entry refers to, or the two could
  // not be matched.
  expect(await getSendablePictures()).toMatchObject([{ id: entry?.picture }])
})

test('a refused entry stays on the screen with its reason, and can be saved again', async () => {
  // Refuses one request only, so the second touch on SAVE succeeds with the same input.
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: 'refuse', times: 1 })
  await open()
  fireEvent.changeText(screen.getByLabelText('Add Note'), 'twice')
  press('SAVE')
  expect(await screen.findByText('Refused on demand.')).toBeOnTheScreen()
  press('OK')
  press('SAVE')
  await hasClosed()
  // A single entry shows that the refused attempt left nothing behind on the server.
  expect(withNote('twice')).toHaveLength(1)
})

test('a spoken entry for another baby is saved by itself', async () => {
  const [, other] = babies
  // No touch follows: the screen has to save and close without one.
  await open({ type: 'poo', baby: other, isSiriNameReturned: true })
  await hasClosed()
  // Looked up by baby, as the entry has no note; the last one is taken because the baby may have
  // others.
  const entries = app.server.store.all('trackings').filter(({ babyId }) => babyId === other?.babyId)
  expect(entries.at(-1)).toMatchObject({ batchType: 2, trackingType: 4, remark: '' })
})

test('opened once more without a kind, it keeps the one that is chosen', async () => {
  await open({ diaper: 'poo' })
  // Brings no `diaper` this time, and the missing value must not replace the 'poo' of the first
  // opening.
  await act(async () => NavigationService.navigate('NappyTrackingScreen'))
  expect(screen.getByRole('radio', { name: 'Poo_icon' })).toBeChecked()
})

describe('whom the entry is about', () => {
  const select = (baby: AddBaby | undefined) =>
    act(async () => void app.store.dispatch(HomeActions.setSelectedBaby(baby ?? {})))
  const choose = async (name: string) =>
    fireEvent.press(await screen.findByRole('button', { name }, patience))
  const note = (text: string) => fireEvent.changeText(screen.getByLabelText('Add Note'), text)

  test('the baby of the opening, though another one is selected meanwhile', async () => {
    await open()
    note('for the first')
    // Changes the selection in the store while the form is open. The first name must still be
    // shown, and the entry must go to that baby.
    await select(babies[1])
    expect(await screen.findByText(babies[0]!.name!)).toBeOnTheScreen()
    press('SAVE')
    await hasClosed()
    expect(withNote('for the first')).toMatchObject([{ babyId: babies[0]?.babyId }])
  })

  // The first column is both the title and the note, so `withNote` finds the entry of its own row.
  test.each([
    ['another baby that the server refuses to make the current one', 'refuse'],
    ['another baby that is chosen in the header, as the next one will be', undefined],
  ] as const)('%s', async (remark, reply) => {
    const [first, second] = babies
    await keepProfile(app.store.getState())
    // Gives both rows the same start, with the first baby as the current one, so that the last
    // check can tell whether the switch took effect.
    await app.send(UserActions.switchBaby(first!.babyId))
    if (reply) app.server.faults.add({ matching: 'POST /api/rest/profile/baby', reply })
    await open()
    note(remark)
    press('Baby Image')
    await choose(second!.name!)
    expect(await screen.findByText(second!.name!)).toBeOnTheScreen()
    press('SAVE')
    await hasClosed()
    expect(withNote(remark)).toMatchObject([{ babyId: second?.babyId }])
    // The entry goes to the second baby in both rows, but the selection follows only if the server
    // agreed: after 'refuse' it is still the first.
    expect(app.store.getState().home.selected_baby).toMatchObject({
      babyId: (reply ? first : second)?.babyId,
    })
  })

  test('a baby that another phone has deleted is asked for, also if only one is left', async () => {
    await open()
    note('whose?')
    const [gone, left] = babies
    // Removed on the server alone; the phone isn't told, so the form still holds this baby when
    // SAVE is touched.
    app.server.store.remove('babies', gone!.babyId)
    press('SAVE')
    expect(await screen.findByText('Select Baby', {}, patience)).toBeOnTheScreen()
    expect(withNote('whose?')).toEqual([])
    await act(async () => fireEvent.press(screen.getAllByText('CANCEL')[0]!))
    // Calling off the question keeps the form open with its note, ready for another try.
    expect(screen.getByLabelText('Add Note')).toHaveDisplayValue('whose?')

    press('SAVE')
    // Asked again although one baby is left: the entry isn't given to that one without a choice.
    await screen.findByText('Select Baby', {}, patience)
    await choose(left!.name!)
    await isBackAtTabs()
    expect(withNote('whose?')).toMatchObject([{ babyId: left?.babyId }])
  })
})
