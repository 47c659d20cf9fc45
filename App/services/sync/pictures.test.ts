import { replaceClock } from '#/platform/clock'
import { files } from '#/platform/files'
import { saveDownloaded } from '#/storage/downloads'
import { saveAccepted } from '#/storage/writes'

import { findPicture, getSendablePictures, keepPicture } from './pictures'

test('an old photo without an entry is dropped only after a complete download', async () => {
  await keepPicture('entry', 'photo', { uri: 'data:image/jpeg;base64,/9j/4AAQSkZJRg==' })
  const later = Date.now() + 2 * 24 * 60 * 60_000
  const restoreClock = replaceClock(() => later)
  async function isKept() {
    await getSendablePictures()
    return (await findPicture({ of: 'entry', id: 'photo' })) !== undefined
  }

  await saveAccepted('AddBaby', [{ babyId: 'ida', birthday: '2026-01-01', username: 'nora' }])
  expect(await isKept()).toBe(true)
  await saveDownloaded({ recentAt: later })
  expect(await isKept()).toBe(true)
  await saveDownloaded({ wholeAt: later })
  expect(await isKept()).toBe(false)
  restoreClock()
})

test('a photo that replaces another at the same moment keeps its file', async () => {
  const restoreClock = replaceClock(() => 1_800_000_000_000)
  await keepPicture('baby', 'ida', { uri: 'data:image/jpeg;base64,/9j/AAAA' })
  await keepPicture('baby', 'ida', { uri: 'data:image/jpeg;base64,/9j/BBBB' })
  restoreClock()

  const kept = await findPicture({ of: 'baby', id: 'ida' })
  expect(kept && (await files.exists(kept.path))).toBe(true)
})
