import { files } from '#/platform/files'
import { samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { updateBaby } from '#/storage/babies'
import { readRecords } from '#/storage/reads'

import { setBabyPicture } from './babyPictures'

const diary = 'documents/SQLite/records.db'

let app: TestApp
let babyId: string
beforeAll(async () => {
  app = await startTestApp()
  babyId = app.babyIdOf('Ida')
  await files.write(diary, 'All that she has entered')
})
afterAll(() => app.stop())

test("the server's records name no file of this phone, whatever a member of the family saves", async () => {
  const { store } = app.server
  const ida = store.get('babies', babyId)
  if (!ida) throw new Error('There is no such baby')
  const named = { image: { uri: 'file:///data/records.db' }, imagePath: diary }
  store.put('babies', { ...ida, name: 'Ida M.', ...named })
  await enterAs(app)
  const [baby] = await readRecords('AddBaby', { babyId })
  expect(baby).toMatchObject({ name: 'Ida M.' })
  expect(Object.keys(baby ?? {})).not.toContain('imagePath')
  expect(app.store.getState().home.babies?.map(({ imagePath }) => imagePath)).not.toContain(diary)
})

test('only a photo of a baby is removed when another takes its place', async () => {
  await updateBaby(undefined, { babyId, imagePath: diary })
  await setBabyPicture(babyId, samplePhoto)
  const [first] = await readRecords('AddBaby', { babyId })
  await setBabyPicture(babyId, samplePhoto)
  expect(await files.exists(diary)).toBe(true)
  expect(await files.exists(first?.imagePath ?? '')).toBe(false)
})
