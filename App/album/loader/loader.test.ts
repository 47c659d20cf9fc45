import { clearAlbumCache, serverAddressOf } from '#/components/trackingPicture'
import { files } from '#/platform/files'
import { serveDownload, stored as storedFiles } from '#/platform/files/index.test-twin'
import { dropPicture, keepPicture } from '#/services/sync/pictures'
import { startTestApp, type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { getEntriesWithPicture } from '#/storage/album'
import { getTotalsOfType } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { deleteAllData } from '#/storage/profile'
import { createTrackedItem } from '#/storage/trackings'

import { addAlbumFamily, picturesOfFinn } from '../../../dev/server/samples/album'

import { type AlbumFilter, loadMore, loadPage } from './albumPages'
import { cachedPicture, downloadImages, getImagePath } from './pictureCache'

/**
 * Its controller isn't kept, so this signal never aborts and no request here ends early because of
 * it.
 */
const { signal } = new AbortController()

beforeEach(async () => {
  await orThrow(deleteAllData())
  storedFiles.clear()
})

test('newest first is by moment, after what the server has yet to date; deleted entries neither show nor count', async () => {
  const entry = {
    babyId: 'ida',
    memberId: 'nora',
    trackingType: 1,
    picture: 'p',
    durationTotal: 60,
  }
  // Each row overrides the shared values, since it is spread last.
  for (const own of [
    { id: 'unsent' },
    { id: 'later', createdAt: '2026-03-01T06:00:00-05:00' },
    { id: 'earlier', createdAt: '2026-03-01T12:00:00+02:00' },
    { id: 'unreadable', createdAt: 'yesterday' },
    { id: 'deleted', isDeleted: true },
    { id: 'bare', picture: '' },
    { id: 'of Jonas', memberId: 'jonas' },
    { id: 'of Theo', babyId: 'theo' },
  ]) {
    await orThrow(createTrackedItem({ ...entry, trackAt: '2026-03-01T03:00:00Z', ...own }))
  }
  const ids = async (count?: number) =>
    (await getEntriesWithPicture('ida', ['nora'], count)).map(({ id }) => id)
  // In UTC "later" is 11:00 and "earlier" 10:00, although their clock times, 06:00 and 12:00,
  // would sort the other way round as text. The entry without createdAt leads, and the one whose
  // date can't be parsed goes last.
  expect(await ids()).toEqual(['unsent', 'later', 'earlier', 'unreadable'])
  expect(await ids(2)).toEqual(['unsent', 'later'])
  // Of the eight entries only the deleted one and Theo's are left out. The total, unlike the
  // album, includes the one without a picture and the one by Jonas: 6 times 60 seconds.
  expect(await getTotalsOfType('ida', 1)).toEqual({ count: 6, seconds: 360 })
})

describe.each(['helpful', 'bare'] as const)('the pages of a %s server', (temper) => {
  let app: TestApp
  let filter: AlbumFilter
  // Reads the filter when called, because beforeEach assigns a new one for each test.
  const shown = () => getEntriesWithPicture(filter.babyId, filter.memberIds)

  beforeEach(async () => {
    app = await startTestApp({ sampleDays: 0, temper })
    addAlbumFamily(app.server.store)
    await app.signIn('hanna')
    const babyId = app.babyIdOf('Finn')
    filter = { babyId, memberIds: ['hanna', 'paul'] }
  })
  afterEach(() => app.stop())

  test('bring their entries, to the last page and no further', async () => {
    await loadPage(app.store, filter, 1)
    expect(await shown()).toHaveLength(50)
    await loadMore(app.store, filter, 50, signal)
    expect(await shown()).toHaveLength(100)
    // The user has come back to the album, which still shows two pages.
    await loadPage(app.store, filter, 1)
    // 100 are shown although page 1 was the last one loaded, so the next page has to follow from
    // the number shown.
    await loadMore(app.store, filter, 100, signal)
    expect(await shown()).toHaveLength(picturesOfFinn)
    // Everything is on the phone by now, so asking for more must not send a single request.
    const asked = app.requests().length
    await loadMore(app.store, filter, picturesOfFinn, signal)
    expect(app.requests()).toHaveLength(asked)
  })

  test("leave the phone's pictures showing while other entries can't be had, and bring a replaced one", async () => {
    await loadPage(app.store, filter, 1)
    const [newest] = await shown()
    const onServer = app.server.store.get('trackings', newest?.id ?? '')
    // Changes the record on the server only; the phone still holds the old picture name until page
    // 1 is loaded again.
    if (onServer) app.server.store.put('trackings', { ...onServer, picture: 'replaced' })
    // Fails one request only. Page 2 uses it up, so the later load of page 1 gets through.
    app.server.faults.add({ matching: 'by-ids', times: 1, reply: { status: 500 } })
    expect(await loadPage(app.store, filter, 2)).toBe(false)
    expect(await shown()).toHaveLength(50)
    expect(await loadPage(app.store, filter, 1)).toBe(true)
    expect((await shown())[0]?.picture).toBe('replaced')
  })

  test('are forgotten with the filter when another baby is selected, and only then', async () => {
    const { dispatch, getState } = app.store
    dispatch(HomeActions.setSelectedBaby({ babyId: filter.babyId }))
    await loadPage(app.store, filter, 1)
    dispatch(HomeActions.updatePictureList(await shown()))
    dispatch(HomeActions.updatePictureFilteredMemberList(['paul']))
    // The same baby under a new name: only a different babyId may reset the filter.
    dispatch(HomeActions.setSelectedBaby({ babyId: filter.babyId, name: 'Finnian' }))
    expect(getState().home.pictureFilteredMemberList).toEqual(['paul'])
    dispatch(HomeActions.setSelectedBaby({ babyId: 'other' }))
    expect(getState().home).toMatchObject({
      pictureList: [],
      pictureFilteredMemberList: [],
      metaDataPicture: undefined,
    })
  })
})

describe('the file of a picture', () => {
  // Reading goes through cachedPicture, so it also fills the cache when the picture isn't there
  // yet.
  const contentOf = async (id: string) =>
    Buffer.from(await files.read(await cachedPicture(id))).toString()

  test("is the phone's own copy where there is one, also after an unsent photo has been sent", async () => {
    // A ".png", while the cache looks for a ".jpg" first, so this one has to be found as a copy.
    // No download is served in this test.
    await files.write('cache/Album/slot.png', 'from the slot')
    await keepPicture('entry', 'new', { uri: `data:image/jpeg;base64,${btoa('unsent')}` })
    expect([await contentOf('slot'), await contentOf('new')]).toEqual(['from the slot', 'unsent'])
    // Has to come after the first read, which made the album's own copy. Without that copy the
    // photo would be gone here.
    await dropPicture({ of: 'entry', id: 'new' })
    expect(await contentOf('new')).toBe('unsent')
  })

  test('is missing while the server lacks it, which keeps no other from being fetched', async () => {
    // Two more than a batch holds, so p10 and p11 arrive only if the failure of p0 in the first
    // batch doesn't stop the loop.
    const ids = Array.from({ length: 12 }, (_, number) => `p${number}`)
    for (const id of ids.slice(1)) serveDownload(serverAddressOf(id), id)
    await downloadImages(ids, signal)
    expect(storedFiles.size).toBe(11)
    expect(await getImagePath('p0')).toBeUndefined()
    // A failed attempt is removed from the map of running ones, so the next call tries again and
    // doesn't get the old rejection.
    serveDownload(serverAddressOf('p0'), 'late')
    expect(await contentOf('p0')).toBe('late')
  })

  test('is no longer fetched ahead once the account has left the phone', async () => {
    const ids = Array.from({ length: 12 }, (_, number) => `p${number}`)
    for (const id of ids) serveDownload(serverAddressOf(id), id)
    const { download } = files
    // Only the first download is replaced: it finishes writing its file and then empties the
    // cache. The other nine of its batch run as usual, and the second batch must not begin.
    jest.spyOn(files, 'download').mockImplementationOnce(async (...wanted) => {
      await download(...wanted)
      await clearAlbumCache()
    })
    await downloadImages(ids, signal)
    expect([...storedFiles.keys()]).toEqual([])
  })

  test('is never named by an id that leads out of the folder', async () => {
    const id = '../Babies/a?b'
    serveDownload(serverAddressOf(id), 'content')
    // The id yields no cache path, so this rejects before anything is fetched, even though the
    // server would deliver it.
    await expect(cachedPicture(id)).rejects.toThrow()
    // The view gets the server's address instead, with the slashes and the question mark encoded
    // so that they stay part of one path segment.
    expect(await getImagePath(id)).toMatch(/picture\/\.\.%2FBabies%2Fa%3Fb$/)
    expect(storedFiles.size).toBe(0)
  })
})
