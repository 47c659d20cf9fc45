/** Pumping, sleep and contractions. The clock stands still between its jumps, so every count is known. */
import { expect, type Page, test } from './app'
import { press } from './controls'
import { killApp, openScreen, stopClock } from './phone'

const minute = 60_000
const saved = 'Your tracking has been successfully saved'

const choose = (phone: Page, name: string | RegExp) =>
  phone.getByRole('radio', { name, exact: true }).click()

test.describe(() => {
  test.use({ temper: 'bare' })

  test('pumped milk outlives a restart, is saved offline and reaches the server once', async ({
    server,
    openAt,
  }) => {
    test.slow()
    const phone = await openAt('BreastFeedingPumpingScreen', { locale: 'en-GB', setsClock: true })
    const { start, timeIs } = await stopClock(phone)
    await press(phone, 'Start')
    const volume = phone.getByRole('textbox', { name: 'Volume' })
    await volume.fill('120')
    await choose(phone, 'Left 60 ml')
    await volume.fill('70')
    await phone.getByLabel('Add Note').pressSequentially('more on the left')
    await phone.getByRole('switch').click()
    await choose(phone, 'Bag')
    await choose(phone, 'Freezer')
    await phone.getByLabel('Number').fill('4711')

    await timeIs(25 * minute + 30_000)
    await phone.reload()
    await press(phone, 'Pumping B 00:25:30')
    await expect(phone.getByRole('radio', { name: 'Total 130 ml' })).toBeChecked()
    await expect(phone.getByRole('radio', { name: 'Right 60 ml' })).toBeVisible()

    await phone.context().setOffline(true)
    await press(phone, 'SAVE')
    await expect(phone.getByText('Please add tray number')).toBeInViewport()
    await phone.getByLabel('Tray').fill('3')
    await press(phone, 'SAVE')
    await expect(phone.getByText(saved)).toBeVisible()
    await phone.context().setOffline(false)

    const containers = () => server.store.all('milkContainers').filter((c) => c.number === 4711)
    await expect.poll(containers).toMatchObject([{ amount: 130, tray: 3, location: 2 }])
    const entries = server.store.all('trackings').filter((e) => e.remark === 'more on the left')
    expect(entries).toMatchObject([
      { id: containers()[0]?.createdFrom, durationTotal: 1530, amountLeft: 70, lastBreast: 1 },
    ])
    expect(Date.parse(String(entries[0]?.trackAt))).toBe(start)
  })
})

test('a spoken stop waits for its baby, and a kill in mid-save neither loses nor doubles it', async ({
  server,
  openAt,
}) => {
  // The app starts four times.
  test.slow()
  const route = 'BreastFeedingPumpingScreen'
  const phone = await openAt(route)
  const { timeIs } = await stopClock(phone)
  await press(phone, 'Start')
  await timeIs(9 * minute)
  const milk = { isSaveMilk: 'Yes', bottleNumber: '4711', trayNumber: '1' }
  const params = {
    isSiriNameReturned: false,
    callTrackingApiOnPumpingStop: true,
    pumpingData: { ...milk, milkUnit: 'ml', milkQuantity: 97 },
  }
  await openScreen(phone, { route, params })
  const entries = () => server.store.all('trackings').filter((e) => e.amountTotal === 97)

  await press(phone, 'Add New Baby')
  // Longer than a spoken entry is shown before it is saved.
  await phone.waitForTimeout(2000)
  expect(entries()).toEqual([])

  server.faults.add({ matching: 'POST /api/rest/tracking', delay: 4000, times: 1 })
  const sending = phone.waitForRequest((r) => r.postData()?.includes('"amountTotal":97') === true)
  await press(phone, 'Back')
  await sending
  await killApp(phone)
  const containers = () => server.store.all('milkContainers').filter((c) => c.number === 4711)
  await expect.poll(containers).toMatchObject([{ amount: 97 }])
  expect(entries()).toMatchObject([{ id: containers()[0]?.createdFrom, durationTotal: 540 }])

  await openScreen(phone, { route })
  await expect(phone.getByRole('button', { name: '00:00:00' })).toBeVisible()
  await expect(phone.getByRole('radio', { name: /^Total 0 / })).toBeVisible()
})

test('a sleep counts on from a picked duration, and a discarded one leaves nothing', async ({
  server,
  openAt,
}) => {
  const phone = await openAt('TrackingScreen', { setsClock: true })
  const { timeIs } = await stopClock(phone)
  await press(phone, 'OK')
  await press(phone, 'Sleep')
  await press(phone, 'Start')
  await timeIs(5000)
  await press(phone, 'CANCEL')
  await press(phone, /^yes$/i)

  await press(phone, 'tracking_button')
  await press(phone, 'Sleep')
  await press(phone, 'Sleep Duration 00:00:00')
  await phone.getByRole('slider').first().press('ArrowUp')
  await press(phone, /^confirm$/i)
  await expect(phone.getByRole('button', { name: '01:00:00' })).toBeVisible()
  await press(phone, 'Start')
  await timeIs(5000 + 2 * minute)
  await phone.getByLabel('Add Note').fill('in the pram')
  await press(phone, 'SAVE')
  await expect(phone.getByText(saved)).toBeVisible()
  const entries = server.store.all('trackings').filter(({ remark }) => remark === 'in the pram')
  expect(entries).toMatchObject([{ trackingType: 5, durationTotal: 3720 }])
})

test('a contraction outlives a restart before its question, and a server that fails', async ({
  server,
  openAt,
}) => {
  const phone = await openAt('ContractionScreen', { setsClock: true })
  const { start, timeIs } = await stopClock(phone)
  await press(phone, 'Start')
  await timeIs(45_000)
  await press(phone, 'Stop')

  await timeIs(3 * minute)
  await openScreen(phone, { route: 'ContractionScreen' })
  server.faults.add({ matching: 'POST /api/rest/mother', reply: { status: 503 }, times: 1 })
  await choose(phone, 'Medium')
  await phone.getByLabel('Add Note').fill('the first real one')
  await press(phone, 'SUBMIT')
  await expect(phone.getByText('00:03:00')).toBeVisible()

  const entries = () =>
    server.store.all('trackings').filter((e) => e.remark === 'the first real one')
  await expect.poll(entries).toMatchObject([{ durationTotal: 45, painLevel: 3, frequency: 0 }])
  expect(Date.parse(String(entries()[0]?.trackAt))).toBe(start)
})
