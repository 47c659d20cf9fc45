/*
 * Plays passes of the sync in which the server refuses every unsent entry, and checks what
 * RefusedEntriesDialog tells of them. Entries, refusals and what was already told go through the
 * real storage, while each `start` brings a new store and a new mount.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { noteRefusals } from '#/services/sync/refusedEntries'
import { formatDate } from '#/shell/dates'
import { UserActions } from '#/state/user'
import { getUnsent } from '#/storage/unsent'
import { saveLocal } from '#/storage/writes'
import { plainStore } from '#/testing/plainStore'

import { RefusedEntriesDialog } from './RefusedEntriesDialog'

/**
 * Stands both in the entries' userId and in the store's profile; the dialog finds the refusals
 * only if the two agree.
 */
const account = 'nora@example.com'

function start() {
  const store = plainStore()
  store.dispatch(UserActions.getUserProfileSuccess({ mother: { username: account } }))
  render(
    <Provider store={store}>
      <RefusedEntriesDialog />
    </Provider>,
  )
}

/**
 * Refuses whatever is still unsent, then waits 50 ms for the dialog to load and word it.
 */
const refuseAll = () =>
  act(async () => {
    const entries = await getUnsent('Tracking', account)
    await noteRefusals(
      account,
      entries.map((entry) => ({ entry, reason: 'Too early.' })),
    )
    await new Promise((resolve) => setTimeout(resolve, 50))
  })

test('the refusals of a pass are told in one dialog, once, until an entry is changed', async () => {
  await saveLocal('Tracking', [
    { id: 'a', trackingType: 4, trackAt: '2026-02-01T03:00:00+09:00', userId: account },
    { id: 'b', trackingType: 5, trackAt: '2026-02-01T04:00:00+09:00', userId: account },
  ])
  start()
  await refuseAll()
  const asListed = formatDate('2026-02-01T03:00:00+09:00', 'DD/MM/YYYY HH:mm')
  // The message spans several lines, so the pattern needs the s flag for its dots to match line
  // breaks.
  expect(screen.getByText(new RegExp(`Diaper · ${asListed}.*Too early.*Sleep`, 's'))).toBeVisible()
  fireEvent.press(screen.getByText('OK'))

  screen.unmount()
  start()
  await refuseAll()
  expect(screen.queryByText('OK')).toBeNull()

  // Changing b makes its refusal news again, while a, untouched since it was told, stays out of
  // the dialog.
  await saveLocal('Tracking', [{ id: 'b', remark: 'corrected' }])
  await refuseAll()
  expect(screen.getByText(/Sleep/)).not.toHaveTextContent(/Diaper/)
})
