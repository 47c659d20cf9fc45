import { type Action } from '@reduxjs/toolkit'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationRoot } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { plainStore } from '#/testing/plainStore'

import { BabyImageSection } from './BabyImageSection'

jest.setTimeout(60_000)

test.each<[string, Action, RegExp]>([
  ['lists none', HomeActions.getMyBabiesSuccess({ babies: [] }), /No Child Found/],
  ['has not answered', HomeActions.getMyBabiesFailure(), /Something went wrong/],
])('SWITCH without a baby, when the server %s', async (_case, answer, said) => {
  const store = plainStore()
  store.dispatch(AppActions.checkInternetConnection(true))
  store.dispatch(answer)
  render(
    <Provider store={store}>
      <NavigationRoot background="white">
        <BabyImageSection now={0} />
      </NavigationRoot>
    </Provider>,
  )
  fireEvent.press(await screen.findByText('SWITCH'))
  expect(await screen.findByText(said)).toBeVisible()
})
