import * as reads from '#/storage/reads'

import * as saves from './savesUnderWay'

const nappy = { id: 'a1', trackingType: 4, trackAt: '2026-02-01T03:00:00+01:00', remark: 'a rash' }

/** The next run of the app, which knows only what the phone has stored. */
async function startAgain() {
  jest.resetModules()
  await jest.requireActual<typeof saves>('./savesUnderWay').takeOverSaves()
  return jest.requireActual<typeof reads>('#/storage/reads').readRecords('Tracking')
}

test('an entry is left to the next start when the app ends during its save', async () => {
  let end = () => {}
  const saving = saves.withNoteOf(nappy, () => new Promise<void>((resolve) => (end = resolve)))
  await saves.takeOverSaves()
  expect(await reads.readRecords('Tracking')).toEqual([])
  expect(await startAgain()).toMatchObject([{ ...nappy, isSync: false }])
  expect(await startAgain()).toEqual([])
  end()
  await saving
})
