import { type Action } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationRoot } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { deleteRecords, saveAccepted } from '#/storage/writes'
import { plainStore } from '#/testing/plainStore'

import { BabyImageSection } from './BabyImageSection'

function show(store: ReturnType<typeof plainStore>) {
  render(
    <Provider store={store}>
      <NavigationRoot background="white">
        <BabyImageSection now={0} />
      </NavigationRoot>
    </Provider>,
  )
}

test('what is stored of the selected baby shows at once, whoever has changed it', async () => {
  const store = plainStore()
  const ida = { babyId: 'ida', username: 'nora', birthday: '2026-01-01', name: 'Ida' }
  await saveAccepted('AddBaby', [ida])
  store.dispatch(HomeActions.setSelectedBaby(ida))
  show(store)
  expect(await screen.findByText('Ida')).toBeVisible()
  await act(() => saveAccepted('AddBaby', [{ ...ida, name: 'Ida Maria', gender: 2 }]))
  expect(await screen.findByText('Ida Maria')).toBeVisible()
  expect(store.getState().home.selected_baby.gender).toBe(2)
  await act(() => deleteRecords('AddBaby', {}))
})

test.each<[string, Action, RegExp]>([
  ['lists none', HomeActions.getMyBabiesSuccess({ babies: [] }), /No Child Found/],
  ['has not answered', HomeActions.getMyBabiesFailure(), /Something went wrong/],
])('SWITCH without a baby, when the server %s', async (_case, answer, said) => {
  const store = plainStore()
  store.dispatch(AppActions.checkInternetConnection(true))
  store.dispatch(answer)
  show(store)
  fireEvent.press(await screen.findByText('SWITCH'))
  expect(await screen.findByText(said)).toBeVisible()
})
