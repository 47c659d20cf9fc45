/*
 * Follows `addressOfPicture` through its sources in turn: the unsent photo, the cached file, a
 * download into the cache and, if all else fails, the server's own address. The last tests cover a
 * sign-out during a download and ids that can't be file names.
 */
import { serveDownload } from '#/platform/files/index.test-twin'
import { files } from '#/platform/files'
import { forgetPicture, keepPicture } from '#/services/sync/pictures'
import { Constants } from '#/shell/constants'

import { addressOfPicture, clearAlbumCache, downloadPicture } from './storedPicture'

const onServer = (id: string) => `${Constants.BASE_URL}rest/tracking/picture/${id}`

test('a picture seen once is there without a connection', async () => {
  serveDownload(onServer('a1'), 'picture')
  const address = await addressOfPicture('a1')
  expect(address).toBe(files.addressOf('cache/Album/a1.png'))
  // With the server failing from here on, the same address can only come from the cached copy.
  serveDownload(onServer('a1'), '', 503)
  expect(await addressOfPicture('a1')).toBe(address)
})

test('a photo can be seen before the server has it', async () => {
  const kept = await keepPicture('entry', 'new', { uri: 'data:image/jpeg;base64,/9j/4AAQSkZJRg==' })
  expect(await addressOfPicture('new')).toBe(kept.uri)
  // Once the unsent photo is forgotten, the next lookup finds no copy and downloads one.
  await forgetPicture('entry', 'new', kept)
  serveDownload(onServer('new'), 'the same')
  expect(await addressOfPicture('new')).toBe(files.addressOf('cache/Album/new.png'))
})

test('one that can not be downloaded is shown from the server', async () => {
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  expect(await addressOfPicture('missing')).toBe(onServer('missing'))
  expect(warning).toHaveBeenCalledTimes(1)
  warning.mockRestore()
})

test('a download under way when the account leaves puts nothing back into the cache', async () => {
  serveDownload(onServer('late'), 'picture')
  const { download } = files
  // Clears the cache after `downloadPicture` has taken its account signal but before the real
  // download runs, so that signal is already aborted.
  jest.spyOn(files, 'download').mockImplementationOnce(async (...wanted) => {
    await clearAlbumCache()
    await download(...wanted)
  })
  const path = 'cache/Album/late.jpg'
  await expect(downloadPicture('late', path)).rejects.toThrow()
  expect(await files.exists(path)).toBe(false)
  // The mock worked once only, and clearing put a fresh controller in place, so the same download
  // now succeeds.
  await downloadPicture('late', path)
  expect(await files.exists(path)).toBe(true)
})

test.each([
  ['../../documents/talvessa', '..%2F..%2Fdocuments%2Ftalvessa'],
  ['a/b', 'a%2Fb'],
])('%s is shown from the server and becomes no file', async (id, segment) => {
  // The download would succeed if it were tried, so getting the server's address shows that none
  // was.
  serveDownload(onServer(segment), 'picture')
  expect(await addressOfPicture(id)).toBe(onServer(segment))
})
