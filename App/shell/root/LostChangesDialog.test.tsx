/*
 * Runs LostChangesDialog against the real storage functions: entries arrive by a merge, one is
 * corrected locally, then both are removed as gone from the server. The dialog may appear only for
 * the corrected one, and after OK not even a fresh mount may bring it back.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { formatDate } from '#/shell/dates'
import { UserActions } from '#/state/user'
import { mergeFromServer, removeGone } from '#/storage/merge'
import { markMoment } from '#/storage/underway'
import { saveLocal } from '#/storage/writes'
import { plainStore } from '#/testing/plainStore'

import { LostChangesDialog } from './LostChangesDialog'

const username = 'nora@example.com'

test('a correction of an entry that somebody else deletes is told once, a deleted entry alone is not', async () => {
  await mergeFromServer('UserMotherProfile', [{ username }], markMoment())
  const entry = { trackingType: 4, trackAt: '2026-02-01T03:00:00+09:00' }
  await mergeFromServer(
    'Tracking',
    ['corrected', 'read'].map((id) => ({ ...entry, id })),
    markMoment(),
  )
  // Only this entry carries a change of the user's own, so only its removal loses something.
  await saveLocal('Tracking', [{ id: 'corrected', remark: 'slept after it' }])

  const store = plainStore()
  store.dispatch(UserActions.getUserProfileSuccess({ mother: { username } }))
  const show = () =>
    render(
      <Provider store={store}>
        <LostChangesDialog />
      </Provider>,
    )
  show()
  // The dialog reads storage and words its lines asynchronously, so the test waits 50 ms of real
  // time before it looks.
  const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)))
  await act(() => removeGone('Tracking', ['read']))
  await settle()
  expect(screen.queryByText('OK')).toBeNull()
  await act(() => removeGone('Tracking', ['corrected']))
  await settle()
  const asListed = formatDate(entry.trackAt, 'DD/MM/YYYY HH:mm')
  expect(screen.getByText(new RegExp(`Diaper · ${asListed}`))).toBeVisible()
  fireEvent.press(screen.getByText('OK'))

  // Gives the forgetting, which OK starts without waiting for it, time to finish; otherwise the
  // second mount could still find the change.
  await settle()
  screen.unmount()
  show()
  await settle()
  expect(screen.queryByText('OK')).toBeNull()
})
