/*
 * Plays a restart in the middle of a deletion: the profile is still stored and the state already
 * says "confirmed" when the handler is first drawn. Mounting alone must then sign the user out,
 * clear the profile and show the dialog.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { AppActions } from '#/state/app'
import { getMotherProfile } from '#/storage/profile'
import { saveLocal } from '#/storage/writes'
import { plainStore } from '#/testing/plainStore'

import { AccountDeletionHandler } from './AccountDeletionHandler'

test('a deletion that the end of the app has interrupted is finished at the next start, and told', async () => {
  await saveLocal('UserMotherProfile', [{ username: 'nora' }])
  const store = plainStore()
  store.dispatch(AppActions.signInSuccess())
  store.dispatch(AppActions.noteDeletion({ step: 'confirmed', account: 'nora' }))
  render(
    <Provider store={store}>
      <AccountDeletionHandler />
    </Provider>,
  )
  expect(await screen.findByText('Done!', {}, { timeout: 10_000 })).toBeVisible()
  expect(store.getState().app.signedIn).toBe(false)
  expect(await getMotherProfile()).toBeUndefined()

  // Pressing OK clears the noted deletion, and with it the step that keeps the dialog open.
  fireEvent.press(screen.getByText('OK'))
  expect(screen.queryByText('Done!')).toBeNull()
})
