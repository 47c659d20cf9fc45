import { withDatabase } from '#/storage/database'
import { saveLocal } from '#/storage/writes'

import { getLastTrackingData } from './entries'

const entry = (id: string, trackingType: number, trackAt: string, lastBreast: number) => ({
  id,
  trackingType,
  trackAt,
  lastBreast,
  babyId: 'mia',
  isDeleted: false,
})

test('the hint names the side of the last entry that still stands', async () => {
  expect(await getLastTrackingData('mia', 1)).toBe('')
  await saveLocal('Tracking', [
    entry('older', 1, '2026-03-05T09:00:00+01:00', 1),
    // Later on the wall, earlier in time.
    entry('abroad', 1, '2026-03-05T14:30:00+09:00', 3),
    entry('latest', 1, '2026-03-05T10:00:00+01:00', 2),
    entry('pumping', 2, '2026-03-05T11:00:00+01:00', 0),
    { ...entry('other', 1, '2026-03-05T12:00:00+01:00', 3), babyId: 'tom' },
  ])
  expect(await getLastTrackingData('mia', 1)).toBe('Right')
  expect([await getLastTrackingData('mia', 2), await getLastTrackingData('mia', 5)]).toEqual([
    '',
    '',
  ])
  await saveLocal('Tracking', [{ id: 'latest', isDeleted: true }])
  expect(await getLastTrackingData('mia', 1)).toBe('Left')
})

test('the hint reads one row, however many feeds there are', async () => {
  const feeds = ['a', 'b', 'c'].map((id) => entry(id, 1, '2026-04-01T09:00:00+01:00', 1))
  await saveLocal('Tracking', feeds)
  const query = await withDatabase(async (database) => jest.spyOn(database, 'all'))
  await getLastTrackingData('mia', 1)
  const rows = await Promise.all(query.mock.results.map(({ value }) => value))
  expect(rows.flat()).toHaveLength(1)
})
