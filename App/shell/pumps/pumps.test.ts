/*
 * Covers the pump helpers through their index: ids from advertisements, model names, size texts,
 * the companion app's address and the tutorial files. The pure helpers are checked with tables and
 * literals, the others against test twins for files and links. File tests write under `documents/`
 * and read back through the same paths that `checkData` returns.
 */
import { files } from '#/platform/files'
import { serveDownload } from '#/platform/files/index.test-twin'
import { installAppFor } from '#/platform/links/index.test-twin'
import { isIos } from '#/platform/os'

import {
  bits,
  checkData,
  formatSizeUnits,
  getActualName,
  getManufacturerData,
  glimraDeepLink,
  imageDownload,
  pumpExitInPairedDevices,
  removeDuplicates,
  stopDownloadingTutorials,
  toHexString,
} from '.'

const base64 = (...bytes: number[]) => Buffer.from(bytes).toString('base64')
/**
 * Eight bytes make 12 base64 characters, the longest that still counts as short: two bytes are
 * skipped and six kept. The 12 bytes of `long` make 16 characters, of which five bytes are skipped
 * and seven kept.
 */
const short = base64(0xaa, 0xbb, 1, 2, 3, 4, 5, 0xf6)
const long = base64(9, 9, 9, 9, 9, 1, 2, 3, 4, 5, 6, 0xf7)

test.each([
  ['short data', short, undefined, '0102030405f6'],
  ['longer data, backwards', long, 'Verdane', 'f7060504030201'],
  ['longer data of a Calyra', long, 'My CALYRA pump', '010203040506f7'],
  ['the end of very long data', base64(7, 7, 7) + long, 'Verdane', 'f7060504030201'],
  ['no data', null, 'Verdane', undefined],
])('a pump is known by %s', (_, data, name, pumpId) => {
  expect(getManufacturerData(data, name)).toBe(pumpId)
})

test('a manual pump has a steady id of its own, made from its model', () => {
  // The names are decoded as if they were base64; they have to stay distinct after the leading
  // bytes are cut off.
  const ids = ['Verdane', 'OrrinTavlo', 'OrrinTavloHF', 'CalyraPliva', 'CalyraHands-free'].map(
    (model) => getManufacturerData(model, model),
  )
  expect(ids.every((id) => id && /^[\da-f]+$/.test(id))).toBe(true)
  expect(new Set(ids).size).toBe(5)
})

test('bytes and bits', () => {
  expect(toHexString([171, 1, 256])).toBe('0xab0100')
  // Shifting 10110 right by one leaves 1011, whose low two bits are 3. The 32-bit case must come
  // out unsigned, not as -1.
  expect([bits(0b10110, 1, 2), bits(-1, 0, 32), bits(-1, 31, 1)]).toEqual([3, 2 ** 32 - 1, 1])
})

test('a paired pump is found by its model', () => {
  const pumps = [{ name: 'Orrin Tavlo Hands-free' }, { name: 'Orrin Tavlo' }, {}]
  // Without blanks the first name is "OrrinTavloHands-free", so only a whole match finds the
  // second; the pump without a name is passed over.
  expect(pumpExitInPairedDevices(pumps, 'OrrinTavlo')).toBe(pumps[1])
})

test('a model that a link names is shown by its name, an unknown one as the link has it', () => {
  // "constructor" would find an inherited member on a plain object; the lookup must give the key
  // back instead.
  expect(['OrrinTavloHF', 'Verdane', 'constructor'].map(getActualName)).toEqual([
    'Orrin Tavlo Hands-free',
    'Verdane',
    'constructor',
  ])
})

test.each([
  [0, '0 B'],
  [NaN, '0 B'],
  [500, '500 B'],
  [1000, '1000 B'],
  [1536, '1.5 KB'],
  [1048576, '1 MB'],
  [1234567, '1.18 MB'],
])('%d bytes are %s', (bytes, text) => {
  expect(formatSizeUnits(bytes)).toBe(text)
})

test('without the companion app, the store is opened', async () => {
  expect(await glimraDeepLink()).toContain(isIos ? 'apps.apple.com' : 'play.google.com')
  installAppFor('zoruvuvezivorareza:')
  expect(await glimraDeepLink()).toBe('zoruvuvezivorareza://rod')
})

const texts = { title: 'Cleaning', content: '', cover: 'https://cover', videoLink: 'https://video' }
const scene = (chaptersId: string, scenesId: string) => ({ ...texts, chaptersId, scenesId })

test('a chapter is found once downloaded, and gone once stopped', async () => {
  jest.spyOn(console, 'log').mockReturnValue()
  const [first] = await checkData([scene('1', '2')], 'Verdane', 'en_US')
  expect(first).toMatchObject({
    downloaded: false,
    localDir: 'documents/Verdane1/Verdaneen_US12.mp4',
    localImageDir: 'documents/Verdane1/Verdaneen_US12.jpg',
  })
  if (!first) return
  await imageDownload(first)
  // No download is served yet: the failure is swallowed and leaves no cover behind.
  expect(await files.exists(first.localImageDir)).toBe(false)
  serveDownload(first.cover, 'picture')
  await imageDownload(first)
  await files.write(first.localDir, 'video')
  expect(await files.exists(first.localImageDir)).toBe(true)
  expect((await checkData([first], 'Verdane', 'en_US'))[0]?.downloaded).toBe(true)
  await stopDownloadingTutorials('Verdane', '1')
  expect((await checkData([first], 'Verdane', 'en_US'))[0]?.downloaded).toBe(false)
})

test.each(['', '../1', '1/2', '..'])('the id %j of a server never names a file', async (id) => {
  const scenes = await checkData([scene(id, '1'), scene('1', id)], 'Verdane', 'en_US')
  expect(scenes.map(({ localDir, localImageDir }) => localDir + localImageDir)).toEqual(['', ''])
  await files.write('documents/Verdane', 'something else')
  // With an empty id the folder's path would be `documents/Verdane` itself, the very file written
  // above, so the removal has to stop before it.
  await stopDownloadingTutorials('Verdane', id)
  expect(await files.exists('documents/Verdane')).toBe(true)
})

test('each chapter shows once', () => {
  const scenes = [scene('1', '1'), scene('1', '2'), scene('2', '1')]
  expect(removeDuplicates(scenes)).toEqual([scenes[0], scenes[2]])
})
