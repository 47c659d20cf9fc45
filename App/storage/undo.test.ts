/*
 * Takes one entry through a download, a local correction and its refusal, to check that the
 * server's values come back and the row counts as sent again.
 */
import { withDatabase } from './database'
import { mergeFromServer } from './merge'
import { deleteAllData } from './profile'
import { readRecords } from './reads'
import { restoreFromServer } from './undo'
import { markMoment } from './underway'
import { saveLocal } from './writes'

beforeEach(deleteAllData)

test('a refused correction from before an update that dropped a column is taken back', async () => {
  const entry = { id: 'entry', trackingType: 4, trackAt: '2026-03-01T10:00:00Z', remark: 'old' }
  await mergeFromServer('Tracking', [entry], markMoment())
  await saveLocal('Tracking', [{ id: 'entry', remark: 'refused' }])
  // Puts a key into the kept copy that the table has no field for. Unless setCells skips it, the
  // restoring UPDATE names a missing column and fails.
  const sql = `UPDATE "Versions" SET "known" = json_set("known", '$.gone', 'x')`
  await withDatabase((database) => database.batch([{ sql, params: [] }]))

  const [corrected] = await readRecords('Tracking')
  expect(await restoreFromServer('Tracking', corrected!)).toBe(true)
  expect(await readRecords('Tracking')).toMatchObject([{ remark: 'old', isSync: true }])
})
