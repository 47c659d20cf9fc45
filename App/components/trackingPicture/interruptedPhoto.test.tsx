/*
 * Plays through a photo that is taken while the app is ended. Each test opens a screen, stores
 * what `askerInFront` says about it beside the photo in the picker's twin, and goes back to the
 * tabs as a new start would. Then `returnToInterruptedPhoto` opens the screen again, and the hook
 * inside `WithPhoto` hands the photo to `onPick`.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { type PickedPicture } from '#/platform/photoPicker'
import { photos } from '#/platform/photoPicker/index.test-twin'
import { NavigationRoot, NavigationService } from '#/shell/navigation'

import { askerInFront, returnToInterruptedPhoto, useInterruptedPhoto } from './interruptedPhoto'

const Stack = createNativeStackNavigator()
const photo: PickedPicture = { uri: 'a', type: 'image/jpeg', name: 'a.jpg', path: 'documents/a' }
const onPick = jest.fn()

function WithPhoto() {
  useInterruptedPhoto(onPick)
  return null
}

/**
 * While this is false the nappy screen shows without the hook, so nothing there can take the
 * photo.
 */
let hasPlace = false
const WithPlaceLater = () => hasPlace && <WithPhoto />

/** What the screen that is in front now is opened with, once the app has been ended behind its camera. */
async function reopened() {
  // The asker has to be noted before the stack is popped: afterwards the route in front is the
  // tabs.
  photos.interrupted = { asker: askerInFront(), photo }
  act(() => NavigationService.popToTopStack())
  await act(returnToInterruptedPhoto)
  // Exactly one call, with the photo alone: a second delivery would fail here too.
  expect(onPick.mock.calls).toEqual([[photo]])
  return NavigationService.getNavigator()?.getCurrentRoute()
}

beforeEach(async () => {
  onPick.mockClear()
  render(
    <NavigationRoot background="white">
      <Stack.Navigator>
        <Stack.Screen name="Tabs">{() => <Text>The tabs</Text>}</Stack.Screen>
        <Stack.Screen name="SleepScreen" component={WithPhoto} />
        <Stack.Screen name="BreastFeedingPumpingScreen" component={WithPhoto} />
        <Stack.Screen name="BabyInfoScreen" component={WithPhoto} />
        <Stack.Screen name="NappyTrackingScreen" component={WithPlaceLater} />
      </Stack.Navigator>
    </NavigationRoot>,
  )
  await screen.findByText('The tabs')
})

test('a record that was being edited gets its photo', async () => {
  // A name that ends in "InfoScreen" counts as editing a record, so all its parameters survive,
  // nested ones included.
  const names = { babyId: 'ida', username: 'nora', birthday: '2026-01-01' }
  const selectedBabyData = { ...names, isSync: true, isDeleted: false }
  act(() => NavigationService.navigate('BabyInfoScreen', { selectedBabyData }))
  expect(await reopened()).toMatchObject({ name: 'BabyInfoScreen', params: { selectedBabyData } })
})

test('a new entry gets its photo, and a spoken command is not carried out again', async () => {
  // `callTrackingApi` is not among the harmless keys. With nothing kept, the parameters come back
  // as undefined and not as an empty object.
  act(() => NavigationService.navigate('SleepScreen', { callTrackingApi: true }))
  expect(await reopened()).toMatchObject({ name: 'SleepScreen', params: undefined })
})

test("a pump's session gets its photo, not the session that the stopwatch times", async () => {
  const opening = { isFrom: 'bluetooth', isLeftPress: true } as const
  act(() => NavigationService.navigate('BreastFeedingPumpingScreen', opening))
  expect((await reopened())?.params).toEqual({ isFrom: 'bluetooth' })
})

test('a photo for which its screen had no place goes to no later entry', async () => {
  act(() => NavigationService.navigate('NappyTrackingScreen'))
  photos.interrupted = { asker: askerInFront(), photo }
  act(() => NavigationService.popToTopStack())
  await act(returnToInterruptedPhoto)
  // Ends the visit that the photo was waiting for. Opening the screen again gives its route a new
  // key, which no longer matches.
  act(() => NavigationService.popToTopStack())
  hasPlace = true
  act(() => NavigationService.navigate('NappyTrackingScreen'))
  expect(onPick).not.toHaveBeenCalled()
})
