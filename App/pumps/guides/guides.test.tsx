import { screen } from '@testing-library/react-native'

import { currentToast } from '#/components/toast/ToastMessage'
import { files } from '#/platform/files'
import { serveDownload, stored } from '#/platform/files/index.test-twin'
import { startTestApp } from '#/services/testApp'
import { checkData } from '#/shell/pumps'
import { deleteTutorialsItem, getStoredTutorials } from '#/storage/tutorialsStore'
import { openOneOf, patience, press, signInWithBaby } from '#/testing/screens'

import { BleQuickStartScreen } from './BleQuickStartScreen'
import { cancelDownload, downloadChapter, progressOf } from './chapterDownloads'
import { chaptersOf, openingParameters, type Tutorial } from './chapters'
import { Tutorials } from './Tutorials'

const scene = (chaptersId: string, scenesId: string) => ({
  ...{ chaptersId, scenesId, title: `${chaptersId}.${scenesId}`, content: '', cover: 'cover' },
  videoLink: `video ${chaptersId}.${scenesId}`,
})

const locale = 'de_DE'

async function chapterOf({ pumpName }: Tutorial, ...scenes: ReturnType<typeof scene>[]) {
  const [chapter] = chaptersOf(await checkData(scenes, pumpName, locale))
  if (!chapter) throw new Error('No chapter')
  return chapter
}

const filesOf = ({ pumpName }: Tutorial) =>
  [...stored.keys()].filter((path) => path.includes(pumpName))

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}))
afterEach(() => jest.restoreAllMocks())

test('chapters and scenes are ordered as numbers', async () => {
  const scenes = [scene('2', '10'), scene('10', '1'), scene('2', '2'), scene('1', '1')]
  const chapters = chaptersOf(await checkData(scenes, 'Verdane', locale))
  expect(chapters.map((chapter) => chapter.scenes.map(({ title }) => title))).toEqual([
    ['1.1'],
    ['2.2', '2.10'],
    ['10.1'],
  ])
})

test.each([
  ['Strideo Pro', { strideo: 'chapter2' }],
  ['Orrin Tavlo Hands-free', { strideo: 'chapter2' }],
  ['Bivra Hands-free', { unarohandsfree: 'chapter2' }],
  ['Calyra Hands-free', { hands_free: 'chapter2' }],
  ['Verdane', {}],
])('opening a chapter of %s is logged with %j', (name, parameters) => {
  expect(openingParameters(name, '2')).toEqual(parameters)
})

test('a chapter with a missing video is not downloaded, offline either, and only that video is fetched again', async () => {
  const tutorial = { pumpName: 'Glimra', locale }
  const scenes = [scene('3', '1'), scene('3', '2')]
  serveDownload('video 3.1', 'first')
  const chapter = await chapterOf(tutorial, ...scenes)
  expect(await downloadChapter(tutorial, chapter)).toBe('failed')
  expect(progressOf(tutorial, chapter)).toBeUndefined()
  const offline = await chapterOf(tutorial, ...(await getStoredTutorials(tutorial)))
  expect(offline.isDownloaded).toBe(false)

  serveDownload('video 3.1', '', 500)
  serveDownload('video 3.2', 'second')
  expect(await downloadChapter(tutorial, offline)).toBe('complete')
  expect((await chapterOf(tutorial, ...scenes)).isDownloaded).toBe(true)
})

test('a cancel stops every video and removes that chapter of that model alone', async () => {
  const kept = { pumpName: 'Strideo', locale }
  const cancelled = { pumpName: 'Handsfree', locale }
  const scenes = [scene('4', '1'), scene('4', '2'), scene('4', '3')]
  scenes.forEach(({ videoLink }) => serveDownload(videoLink, 'video'))
  await downloadChapter(kept, await chapterOf(kept, ...scenes))

  const chapter = await chapterOf(cancelled, ...scenes)
  const { download } = files
  const progress: unknown[] = []
  jest.spyOn(files, 'download').mockImplementation(async (address, path, options) => {
    if (!/4\.[23]/.test(address)) return download(address, path)
    options?.onProgress?.(10, 100)
    progress.push(progressOf(cancelled, chapter))
    await new Promise((_, reject) => {
      options?.signal?.addEventListener('abort', reject)
      if (progress.length === 2) cancelDownload(cancelled, chapter)
    })
  })
  expect(await downloadChapter(cancelled, chapter)).toBe('cancelled')

  expect(progress.at(-1)).toEqual({ received: 20, expected: 200 })
  expect([filesOf(cancelled), await getStoredTutorials(cancelled)]).toEqual([[], []])
  expect(filesOf(kept)).toHaveLength(3)
  expect(await getStoredTutorials(kept)).toHaveLength(3)
})

test('an id that is no plain name stores nothing', async () => {
  const tutorial = { pumpName: 'Kinvo', locale }
  serveDownload('video ../5.1', 'video')
  const chapter = await chapterOf(tutorial, scene('../5', '1'))
  expect(await downloadChapter(tutorial, chapter)).toBe('failed')
  expect([filesOf(tutorial), await getStoredTutorials(tutorial)]).toEqual([[], []])
})

test('a failed download is told, the next press gets the chapter, and the one after plays it, even without its rows', async () => {
  const app = await startTestApp()
  await signInWithBaby(app)
  const BlePumpDetailScreen = () => <Tutorials modelKey="Verdane" deviceName="Verdane" />
  await openOneOf(app, { BlePumpDetailScreen, BleQuickStartScreen }, 'BlePumpDetailScreen', {})
  const userLocale = app.store.getState().user.userLocale ?? 'en_INT'
  const offered = (name: string) => screen.findByRole('button', { name }, patience)

  await offered('Download: After pumping')
  await press('Download: After pumping')
  await offered('Download: After pumping')
  expect(currentToast()?.message).toMatch(/could not be downloaded/)

  serveDownload(`${app.server.address}api/videos/label-milk`, 'video')
  await press('Download: After pumping')
  await offered('Play: After pumping')
  // Another account's sign-in empties the database and leaves the videos.
  const [row] = await getStoredTutorials({ pumpName: 'Verdane', locale: userLocale })
  expect(row).toBeDefined()
  await deleteTutorialsItem('Verdane', row?.chaptersId ?? '')
  await press('Play: After pumping')
  await screen.findByText('Close the bottle, write the date on it and cool it soon.')
  screen.unmount()
  await app.stop()
})
