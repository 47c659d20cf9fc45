import { readFile } from 'node:fs/promises'

import { addAlbumFamily } from '../dev/server/samples/album'
import { expect, type Page, test } from './app'
import { button, pickPhoto, press } from './controls'
import { installApp, reload } from './installedApp'
import { drag } from './phone'

const tiles = (phone: Page) => phone.getByRole('button', { name: /^Picture_/ })
const gallery = (phone: Page) => phone.getByRole('slider', { name: 'Picture' })
const openAlbum = (phone: Page) => phone.getByRole('tab', { name: /album/i }).click()

/** The newest picture is drawn in its tile, and then in the viewer with its note. */
async function viewNewest(phone: Page, note: string) {
  const tile = tiles(phone).first()
  // The photo is scaled to this width.
  await expect(tile.locator('img')).toHaveJSProperty('naturalWidth', 720)
  await tile.click()
  await expect(phone.getByText(note)).toBeVisible()
  await expect(gallery(phone).locator('img').nth(2)).toHaveJSProperty('naturalWidth', 720)
}

/** Saves what the share sheet holds, and gives the files. */
async function takeShared(phone: Page, count: number) {
  const saved: Promise<{ name: string; content: Buffer }>[] = []
  phone.on('download', (file) => {
    const name = file.suggestedFilename()
    saved.push(file.path().then(async (path) => ({ name, content: await readFile(path) })))
  })
  await press(phone, 'Save')
  await expect.poll(() => saved.length).toBe(count)
  return Promise.all(saved)
}

test('a photo saved offline shows in album and viewer after a restart, and reaches the caregiver', async ({
  server,
  openAt,
}) => {
  test.slow()
  addAlbumFamily(server.store)
  const phone = await openAt('AlbumScreen', { account: 'hanna' })
  await installApp(phone, server)
  await expect(tiles(phone).first().locator('img')).toBeVisible()

  server.faults.add({ matching: '/api/', reply: 'vanish' })
  await phone.context().setOffline(true)
  await press(phone, 'tracking_button')
  await press(phone, 'OK')
  await phone.getByRole('button', { name: /^Picture( Trackings)?$/ }).click()
  await phone.getByLabel('Add Note').fill('In the garden')
  await expect(button(phone, 'SAVE')).toBeDisabled()
  await press(phone, 'Picture view')
  await pickPhoto(phone)
  await press(phone, 'SAVE')
  await expect(tiles(phone).first().locator('img')).toHaveJSProperty('naturalWidth', 720)

  await reload(phone)
  await openAlbum(phone)
  await viewNewest(phone, 'In the garden')
  await press(phone, 'Delete')
  await press(phone, 'Yes')
  await expect(phone.getByText(/connection seems to be down/)).toBeVisible()
  await press(phone, 'Back')

  server.faults.clear()
  await phone.context().setOffline(false)
  const entry = () => server.store.all('trackings').find(({ remark }) => remark === 'In the garden')
  const isUploaded = () => server.store.has('pictures', entry()?.picture ?? '')
  await expect.poll(isUploaded).toBe(true)

  const caregiver = await openAt('AlbumScreen', { account: 'paul' })
  await viewNewest(caregiver, 'In the garden')
  await expect(button(caregiver, 'Delete')).toBeHidden()

  // She replaces the photo from the dashboard, and then deletes the entry in the viewer.
  const { picture, createdAt } = entry() ?? {}
  await phone.getByRole('tab', { name: /my baby/i }).click()
  await phone
    .getByRole('button', { name: /now|ago/i })
    .first()
    .click()
  await press(phone, 'Picture view')
  await press(phone, 'Change picture')
  await pickPhoto(phone)
  await expect(button(phone, 'Picture view').locator('img[src*=Picked]')).toBeVisible()
  await press(phone, 'SAVE')
  await expect.poll(() => entry()?.picture !== picture && isUploaded()).toBe(true)
  expect(entry()).toMatchObject({ createdAt, memberId: 'hanna', trackingType: 11 })

  await openAlbum(phone)
  await viewNewest(phone, 'In the garden')
  server.faults.add({ matching: 'DELETE /api/', times: 1, reply: 'refuse' })
  await press(phone, 'Delete')
  await press(phone, 'Yes')
  await expect(phone.getByText(/went wrong/i)).toBeVisible()
  await press(phone, 'Delete')
  await press(phone, 'Yes')
  await expect(gallery(phone)).toBeHidden()
  expect(entry()?.deletedAt).toBeDefined()
  await expect(tiles(phone).first()).not.toHaveAccessibleName(
    new RegExp(entry()?.trackAt.slice(0, 19) ?? ''),
  )
})

test('she swipes round the album, filters it, and shares two pictures and a badge card', async ({
  server,
  openAt,
}) => {
  addAlbumFamily(server.store)
  const phone = await openAt('AlbumScreen', { account: 'hanna' })
  const swipe = async (by: number, position: number) => {
    await drag(phone, [195 - by / 2, 400], [by, 0])
    await expect(gallery(phone)).toHaveAttribute('aria-valuenow', String(position))
  }
  await tiles(phone).nth(1).click()
  await expect(phone.getByText('L-13 min').filter({ visible: true }).last()).toBeVisible()
  await expect(gallery(phone)).toHaveAttribute('aria-valuemax', '120')
  await gallery(phone).hover()
  await swipe(320, 1)
  await swipe(320, 120)
  await swipe(-320, 1)
  await press(phone, 'Back')

  await press(phone, 'Filters')
  await phone.getByRole('checkbox', { name: /Paul/ }).click()
  await press(phone, 'SAVE')
  await expect(tiles(phone).first()).toHaveAccessibleName(/Sleep/)

  await press(phone, 'Share')
  await tiles(phone).nth(0).click()
  await tiles(phone).nth(2).click()
  await press(phone, 'SHARE')
  const pictures = await takeShared(phone, 2)
  expect(pictures.map(({ content }) => content.toString('hex', 0, 3))).toEqual(['ffd8ff', 'ffd8ff'])
  await expect(phone.getByRole('heading', { name: 'Album' })).toBeVisible()

  await phone.getByRole('tab', { name: /stats/i }).click()
  await phone.getByRole('button', { name: /show me/i }).click()
  await expect(button(phone, 'GENERATE')).toBeDisabled()
  await phone.getByRole('switch', { name: 'Pumping - Total sessions' }).click()
  await phone.getByRole('switch', { name: 'Breastfeeding - Total hours' }).click()
  await phone.getByRole('button', { name: /Select the badge design/ }).click()
  await phone.getByRole('radio', { name: 'Star Supplier' }).click()
  await press(phone, 'GENERATE')
  await expect(phone.getByText(/15 sessions pumping for my baby and spent 3 hours/)).toBeVisible()
  await press(phone, 'SHARE')
  const [card] = await takeShared(phone, 1)
  expect(card?.name).toBe('Lunova-Varuvi.png')
  // A PNG file names its width and height here: those of the card alone.
  const density = await phone.evaluate(() => devicePixelRatio)
  const size = [16, 20].map((place) => (card?.content.readUInt32BE(place) ?? 0) / density)
  expect(size).toEqual([expect.closeTo(279, -1), expect.closeTo(496, -1)])
})
