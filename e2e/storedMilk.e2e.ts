import { expect, type Page, test } from './app'
import { button, radio } from './controls'
import { drag, setInFront } from './phone'

const card = (phone: Page) => button(phone, /^Bag 777/)

/** The texts of the alerts that the phone will show for bag 777. */
const alertsOf = (phone: Page) =>
  phone.evaluate(() => localStorage['notifications:pending']?.match(/The bag no\.777[^.]*/g) ?? [])

const inEurope = { locale: 'en-GB' }

test('a bag is added and thawed offline, fed by the caregiver, and gone for the mother', async ({
  server,
  openAt,
}) => {
  const nora = await openAt('FreezerTrackingScreen', inEurope)
  await expect(button(nora, /^Bottle 101/)).toBeVisible()
  await nora.context().setOffline(true)

  await button(nora, 'Quick').click()
  const dialog = nora.getByRole('dialog')
  await button(nora, 'SAVE').click()
  await expect(dialog.getByText('Please add container type(Bag/Bottle)')).toBeVisible()
  await dialog.getByRole('radio', { name: 'Bag' }).click()
  await dialog.getByRole('radio', { name: 'Freezer' }).click()
  await dialog.getByLabel('Number').fill('x')
  await expect(dialog.getByText('Please choose container number between 1-9999')).toBeVisible()
  await expect(dialog.getByLabel('Number')).toHaveValue('')
  await dialog.getByLabel('Number').fill('٧٧٧')
  await dialog.getByLabel('Tray').fill('2')
  await dialog.getByRole('textbox', { name: 'Volume' }).fill('120')
  await button(nora, 'SAVE').click()
  await expect(card(nora)).toContainText(/Freezer, Tray 2.*120 ml/)
  await expect.poll(() => alertsOf(nora)).toHaveLength(2)

  await button(nora, 'Move Milk').click()
  await radio(nora, /^Bag 777/).click()
  await button(nora, 'Move To Fridge').click()
  await button(nora, 'OK').click()
  await expect(card(nora)).toContainText('Fridge, Tray 2')
  await expect
    .poll(() => alertsOf(nora))
    .toEqual(['The bag no.777 stored in the fridge just expired'])

  await nora.context().setOffline(false)
  const bag = () => server.store.all('milkContainers').find(({ number }) => number === 777)
  await expect.poll(() => bag()?.location).toBe(1)

  const jonas = await openAt('BottleTrackingScreen', { ...inEurope, account: 'jonas' })
  await button(jonas, /^Show Virtual Milk Storage from/).click()
  await radio(jonas, /^Nora/).click()
  await card(jonas).click()
  await button(jonas, 'SAVE').click()
  await expect(jonas.getByText('Your tracking has been successfully saved').first()).toBeVisible()
  await expect.poll(() => bag()?.deletedAt).toBeDefined()
  expect(server.store.all('trackings').at(-1)).toMatchObject({
    memberId: 'jonas',
    feedType: 4,
    amountTotal: 120,
  })

  await button(nora, 'Move Milk').click()
  await expect(radio(nora, /^Bottle 101/)).toBeVisible()
  await button(nora, 'Minimize').click()
  await expect(button(nora, /^Bottle 101/)).toBeVisible()
  await expect(card(nora)).toBeHidden()
  await expect.poll(() => alertsOf(nora)).toEqual([])
})

test('a list that was left open in the evening says in the morning what was thawed at night', async ({
  server,
  openAt,
}) => {
  const bottle = server.store.all('milkContainers').find(({ number }) => number === 101)
  if (!bottle) throw new Error('The samples have no bottle 101.')
  server.store.put('milkContainers', { ...bottle, location: 2 })
  const nora = await openAt('FreezerTrackingScreen', { ...inEurope, setsClock: true })
  const row = button(nora, /^Bottle 101/)
  await expect(row).toContainText('Freezer')

  await setInFront(nora, false)
  await nora.clock.fastForward('09:00:00')
  server.store.put('milkContainers', { ...bottle, location: 1, movedAt: bottle.trackAt })
  await setInFront(nora, true)
  await expect(row).toContainText('Fridge')
})

test('a refused add and a refused bottle come back with all that was entered', async ({
  server,
  openAt,
}) => {
  const nora = await openAt('FreezerTrackingScreen', inEurope)
  const dialog = nora.getByRole('dialog')
  await button(nora, 'Quick').click()
  await dialog.getByRole('radio', { name: 'Bag' }).click()
  await dialog.getByRole('radio', { name: 'Fridge' }).click()
  await dialog.getByLabel('Number').fill('777')
  await dialog.getByLabel('Tray').fill('2')
  await dialog.getByRole('textbox', { name: 'Volume' }).fill('85')
  server.faults.add({ matching: 'milkInventories', reply: 'refuse', times: 1, delay: 300 })
  await button(nora, 'SAVE').click()
  await expect(dialog.getByRole('alert')).toBeVisible()
  await button(nora, 'SAVE').click()
  await expect(card(nora)).toContainText(/Fridge, Tray 2.*85 ml/)

  await button(nora, 'Bottle Trackings').click()
  await radio(nora, 'milk formula selector').click()
  await button(nora, 'SAVE').click()
  await button(nora, 'Add Amount').click()
  await nora.getByRole('textbox', { name: 'Volume' }).fill('2000')
  server.faults.add({ matching: 'feedType', reply: 'refuse', times: 1 })
  await button(nora, 'SAVE').click()
  await button(nora, 'OK').click()
  await button(nora, 'SAVE').click()
  await expect(nora.getByText('MY BABY')).toBeVisible()
  const feeds = server.store.all('trackings').filter(({ amountTotal }) => amountTotal === 1006)
  expect(feeds).toMatchObject([{ feedType: 2, amountTotalUnit: 'ml' }])
})

test('milk that expires while its move is being confirmed stays where it is', async ({
  server,
  openAt,
}) => {
  const nora = await openAt('FreezerTrackingScreen', { ...inEurope, setsClock: true })
  await expect(button(nora, /^Bottle 101/)).toBeVisible()
  await radio(nora, 'Bottle').click()
  await expect(nora.getByText('Total: 150 ml')).toBeVisible()
  await button(nora, 'Clear filter').click()
  await expect(button(nora, /^Bag 103/)).toBeVisible()

  await button(nora, 'Move Milk').click()
  await radio(nora, /^Bag 103/).click()
  await button(nora, 'Move To Freezer').click()
  await expect(nora.getByText('Moving milk back from fridge to freezer is not')).toBeVisible()
  await button(nora, 'OK').click()
  await radio(nora, /^Bottle 101/).click()
  await button(nora, 'Move To Freezer').click()
  await nora.clock.setSystemTime(Date.now() + 3 * 24 * 3_600_000)
  await button(nora, 'OK').click()
  await expect(nora.getByRole('dialog').getByText('Milk expired')).toBeVisible()
  const bottle = server.store.all('milkContainers').find(({ number }) => number === 101)
  expect(bottle).toMatchObject({ location: 1, movedAt: '' })
})

test('pages that come late reach the move screen; a bag is corrected, and deleted by a swipe', async ({
  server: { store, faults },
  openAt,
}) => {
  const thawed = store.all('milkContainers').find(({ number }) => number === 103)
  const session = store.all('trackings').findLast(({ trackingType }) => trackingType === 2)
  if (!thawed || !session) throw new Error('The samples have changed.')
  store.put('trackings', { ...session, remark: 'After the walk', inventory: undefined })
  store.put('milkContainers', { ...thawed, id: 'bag', number: 777, createdFrom: session.id })
  faults.add({ matching: 'GET /api/rest/virtualFreezer', delay: 8000 })
  const nora = await openAt('FreezerTrackingScreen', inEurope)
  await button(nora, 'Move Milk').click()
  faults.clear()
  await expect(radio(nora, /^Bag 777/)).toBeVisible()
  await button(nora, 'Minimize').click()

  await card(nora).click()
  await nora.getByRole('textbox', { name: 'Volume' }).fill('55')
  faults.add({ matching: 'milkInventories', reply: 'refuse' })
  await button(nora, 'SAVE').click()
  await button(nora, 'OK').click()
  faults.clear()
  await button(nora, 'SAVE').click()
  await expect(card(nora)).toContainText('55 ml')
  expect(store.get('trackings', session.id)).toMatchObject({
    amountTotal: 55,
    remark: 'After the walk',
    memberId: session.memberId,
  })

  await card(nora).hover()
  const top = (await card(nora).boundingBox())?.y ?? 0
  await drag(nora, [250, top + 30], [-100, 0])
  await button(nora, 'DELETE, Bag 777').click()
  await expect(card(nora)).toBeHidden()
  await expect.poll(() => store.get('milkContainers', 'bag')?.deletedAt).toBeDefined()
  await expect.poll(() => alertsOf(nora)).toEqual([])
})
