import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { addBaby, getBabiesList } from '#/storage/babies'
import { withDatabase } from '#/storage/database'
import { plainStore } from '#/testing/plainStore'

import { BabySelectionModal } from '.'

const Stack = createNativeStackNavigator()

async function show(store = plainStore()) {
  store.dispatch(HomeActions.setSelectedBaby({ babyId: 'mia' }))
  const dispatch = jest.spyOn(store, 'dispatch')
  const caller = { onBabyListPress: jest.fn(), cancelBabyPress: jest.fn() }
  const Screen = () => <BabySelectionModal {...caller} />
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Screen} />
          <Stack.Screen name="AddBabyScreen">{() => <Text>A new baby</Text>}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  await screen.findByText('Mia')
  return { dispatch, ...caller }
}

beforeAll(async () => {
  for (const [babyId, isDeleted] of [
    ['mia', false],
    ['ben', false],
    ['old', true],
  ] as const) {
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
  await waitFor(() => expect(cancelBabyPress.mock.calls).toEqual([[false]]))
  const [[ben]] = onBabyListPress.mock.calls
  expect(ben).toMatchObject({ babyId: 'ben' })
  expect(dispatch.mock.calls).toEqual([
    [HomeActions.setSelectedBaby(ben)],
    [UserActions.switchBaby('ben')],
  ])
})

test.each([
  ['CANCEL', undefined],
  ['Add New Baby', 'A new baby'],
])('%s leaves without a choice', async (button, next) => {
  const { dispatch, onBabyListPress, cancelBabyPress } = await show()
  fireEvent.press(screen.getByRole('button', { name: button }))
  expect(cancelBabyPress.mock.calls).toEqual([[false]])
  expect(onBabyListPress).not.toHaveBeenCalled()
  expect(dispatch).not.toHaveBeenCalled()
  if (next) expect(await screen.findByText(next)).toBeOnTheScreen()
})

test('the babies of last time show while the database is busy, and then give way to its own', async () => {
  const store = plainStore()
  const mia = (await getBabiesList()).filter(({ babyId }) => babyId === 'mia')
  store.dispatch(HomeActions.rememberStoredBabies(mia))
  let release = () => {}
  void withDatabase(() => new Promise<void>((resolve) => (release = resolve)))

  await show(store)
  expect(screen.queryByText('Ben')).toBeNull()
  release()
  expect(await screen.findByText('Ben')).toBeOnTheScreen()
})
