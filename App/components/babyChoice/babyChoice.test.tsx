/*
 * Runs the baby sheets inside a real navigator and store, against babies written to the database
 * before the first test. `open` does the common set-up and waits for the list, and `show` adds the
 * callbacks of `BabySelectionModal`. The tests share one database, so the baby added by the last
 * one would be listed in any test placed after it.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { type ReactNode, useState } from 'react'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { addBaby, getBabiesList } from '#/storage/babies'
import { withDatabase } from '#/storage/database'
import { plainStore } from '#/testing/plainStore'

import { BabySelectionModal, EntryBabyModal } from '.'

const Stack = createNativeStackNavigator()

async function open(store: ReturnType<typeof plainStore>, Screen: () => ReactNode) {
  store.dispatch(HomeActions.setSelectedBaby({ babyId: 'mia' }))
  // Spied on only after Mia has been selected, so that the set-up isn't among the recorded
  // actions.
  const dispatch = jest.spyOn(store, 'dispatch')
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Screen} />
          <Stack.Screen name="AddBabyScreen">
            {({ navigation }) => <Text onPress={navigation.goBack}>A new baby</Text>}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  await screen.findByText('Mia')
  return dispatch
}

async function show(store = plainStore()) {
  const caller = { onBabyListPress: jest.fn(), cancelBabyPress: jest.fn() }
  const dispatch = await open(store, () => <BabySelectionModal {...caller} />)
  return { dispatch, ...caller }
}

beforeAll(async () => {
  for (const [babyId, isDeleted] of [
    ['mia', false],
    ['ben', false],
    ['old', true],
  ] as const) {
    // Makes the shown name from the id: "mia" becomes "Mia".
    const name = babyId[0]?.toUpperCase() + babyId.slice(1)
    await addBaby({
      babyId,
      name,
      isDeleted,
      birthday: '2026-01-02',
      username: 'nora',
    })
  }
})

test('a chosen baby becomes the selected one, here and on the server', async () => {
  const { dispatch, onBabyListPress, cancelBabyPress } = await show()
  expect(screen.queryByText('Old')).toBeNull()
  expect(screen.getByRole('button', { name: 'Mia', selected: true })).toBeOnTheScreen()

  fireEvent.press(screen.getByRole('button', { name: 'Ben' }))
  // The sheet reports a choice from a timer, so this has to wait. `onBabyListPress` is called
  // earlier in that same timer and can be read right after.
  await waitFor(() => expect(cancelBabyPress.mock.calls).toEqual([[false]]))
  const [[ben]] = onBabyListPress.mock.calls
  expect(ben).toMatchObject({ babyId: 'ben' })
  expect(dispatch.mock.calls).toEqual([
    [HomeActions.setSelectedBaby(ben)],
    [expect.objectContaining(UserActions.switchBaby('ben'))],
  ])
})

test.each([
  ['CANCEL', undefined],
  ['Add New Baby', 'A new baby'],
])('%s leaves without a choice', async (button, next) => {
  const { dispatch, onBabyListPress, cancelBabyPress } = await show()
  fireEvent.press(screen.getByRole('button', { name: button }))
  // No waiting here: without a choice, the sheet calls back during the press itself.
  expect(cancelBabyPress.mock.calls).toEqual([[false]])
  expect(onBabyListPress).not.toHaveBeenCalled()
  expect(dispatch).not.toHaveBeenCalled()
  if (next) expect(await screen.findByText(next)).toBeOnTheScreen()
})

test('the babies of last time show while the database is busy, and then give way to its own', async () => {
  const store = plainStore()
  // Read before the database is blocked below, as this read would otherwise have to wait too. Ben
  // is left out so that his appearance proves that the stored list has arrived.
  const mia = (await getBabiesList()).filter(({ babyId }) => babyId === 'mia')
  store.dispatch(HomeActions.rememberStoredBabies(mia))
  let release = () => {}
  // Keeps the database occupied until `release` resolves the promise.
  void withDatabase(() => new Promise<void>((resolve) => (release = resolve)))

  await show(store)
  expect(screen.queryByText('Ben')).toBeNull()
  release()
  expect(await screen.findByText('Ben')).toBeOnTheScreen()
})

test('for an entry, the baby that is added from the choice is chosen, also for the app', async () => {
  const choose = jest.fn()
  function Entry() {
    const [isOpen, setOpen] = useState(true)
    const baby = { babyId: 'mia', choose }
    // Closing unmounts the modal as soon as the button is pressed. The listener for the return is
    // on the navigation object, so it still has to choose the baby afterwards.
    return isOpen && <EntryBabyModal baby={baby} onClose={() => setOpen(false)} />
  }
  const store = plainStore()
  await open(store, Entry)
  fireEvent.press(screen.getByRole('button', { name: 'Add New Baby' }))
  const added = await screen.findByText('A new baby')
  // Stored while the other screen is open: after the list of known babies was requested, and
  // before the return on which the lists are compared. "eva" is then the only id that wasn't
  // known.
  await addBaby({ babyId: 'eva', name: 'Eva', birthday: '2026-01-02', username: 'nora' })
  fireEvent.press(added)
  await waitFor(() => expect(choose.mock.calls).toEqual([['eva']]))
  expect(store.getState().home.selected_baby.babyId).toBe('eva')
})
