/*
 * Runs the following against real writes to the storage and waits for the store to catch up, as
 * changes arrive asynchronously.
 */
import { waitFor } from '@testing-library/react-native'

import { createTrackedItem, updateTrackingItem } from '#/storage/trackings'
import { plainStore } from '#/testing/plainStore'

import { followLatestEntries } from './followLatestEntries'

/**
 * `hour` has to be a single digit. `about` replaces the baby instead of adding to it, so the
 * contraction is saved without a babyId.
 */
const save = (id: string, hour: number, about: object = { babyId: 'ida' }) =>
  createTrackedItem({ id, trackingType: 4, trackAt: `2026-01-01T0${hour}:00:00Z`, ...about })

test('shows what is written, hides what is deleted, and leaves other babies out', async () => {
  const store = plainStore()
  const shown = () => store.getState().home.lastThreeTrackings.map(({ id }) => id)
  await save('first', 1)
  await save('contraction', 2, { isMother: true })
  await save('of another baby', 3, { babyId: 'theo' })
  const stop = followLatestEntries(store, 'ida')
  await waitFor(() => expect(shown()).toEqual(['contraction', 'first']))
  await save('third', 4)
  await save('fourth', 5)
  await waitFor(() => expect(shown()).toEqual(['fourth', 'third', 'contraction']))
  // Deleting only sets a flag. The list is read anew, so 'first' moves back into the free third
  // place.
  await updateTrackingItem({ id: 'third', isDeleted: true })
  await waitFor(() => expect(shown()).toEqual(['fourth', 'contraction', 'first']))
  stop()
})
