import { type Locator } from '@playwright/test'

import { type Store } from '../dev/server/store'
import { expect, type Page, test } from './app'
import { button } from './controls'
import { drag, openScreen } from './phone'

test.use({ temper: 'bare' })

const measurements = (store: Store) =>
  store.all('trackings').filter((entry) => entry.memberId === 'tessa' && entry.trackingType !== 4)

/** Gives Tessa's baby so many changes of nappy. */
function addNappies(store: Store, count: number) {
  const nappy = store.all('trackings').find(({ trackingType }) => trackingType === 4)!
  const { babyId } = store.all('babies').find(({ name }) => name === 'Lotta')!
  for (let number = 0; number < count; number++) {
    const own = { id: `nappy-${number}`, babyId, memberId: 'tessa', picture: '' }
    store.put('trackings', { ...nappy, ...own })
  }
}

async function boxOf(view: Locator) {
  const box = await view.boundingBox()
  if (!box) throw new Error('It is not on the screen.')
  return { ...box, bottom: box.y + box.height }
}

async function swipeLeft(phone: Page, view: Locator) {
  // Waits until nothing moves or covers it.
  await view.click({ trial: true })
  const { x, y, width, height } = await boxOf(view)
  await drag(phone, [x + width * 0.8, y + height / 2], [-200, 0])
}

test('a mother reads the news, measures her baby, rates the app and visits the shop', async ({
  server,
  openAt,
}) => {
  addNappies(server.store, 48)
  const phone = await openAt('MyBabyScreen', { account: 'tessa', asksForRating: true })
  const question = phone.getByText('Do you love our app?')

  await test.step('the notes of this version show once', async () => {
    await expect(phone.getByText('Length and weight')).toBeVisible()
    await button(phone, 'OK').click()
    await expect(phone.getByText('Also new')).toBeVisible()
    await button(phone, 'OK').click()
    await expect(phone.getByText('Also new')).toBeHidden()

    const asked: string[] = []
    phone.on('request', (request) => asked.push(request.url()))
    await openScreen(phone, { route: 'MyBabyScreen' })
    await expect.poll(() => asked.join()).toContain('rest/mother/tracking')
    expect(asked.join()).not.toContain('rest/notifications')
    await expect(phone.getByText('Length and weight')).toBeHidden()
  })

  await test.step('she types a weight', async () => {
    await button(phone, 'tracking_button').click()
    await button(phone, 'OK').click()
    await button(phone, 'Weight').click()
    const field = phone.getByRole('textbox', { name: "Baby's Weight" })
    await field.fill('25')
    await expect(field).toHaveValue('20.5')
    await field.fill('')
    await expect(button(phone, 'SAVE')).toBeDisabled()
    await phone.getByLabel('Add Note').fill(' at the midwife ')
    await field.fill('4,015')
    await button(phone, 'SAVE').click()
    await expect(button(phone, 'SAVE')).toBeHidden()
  })

  await test.step('she swipes the banner to its second card', async () => {
    const cards = phone.getByTestId('promo-card')
    await swipeLeft(phone, cards.first())
    await expect(cards.nth(1)).toBeEnabled()
    const opening = phone.context().waitForEvent('page')
    await cards.nth(1).click()
    await expect(await opening).toHaveURL(/pages\/Pumping/)
    await (await opening).close()
    await expect(question).toBeHidden()
  })

  await test.step('she drags a length offline, and the server gets each entry once', async () => {
    await phone.context().setOffline(true)
    await button(phone, 'tracking_button').click()
    await button(phone, 'Length').click()
    await swipeLeft(phone, phone.getByRole('slider', { name: "Baby's Length" }))
    await button(phone, 'SAVE').click()
    await expect(question).toBeVisible()
    await phone.context().setOffline(false)
    await expect
      .poll(() => measurements(server.store))
      .toMatchObject([
        { weight: 4015, weightUnit: 'gram', remark: 'at the midwife' },
        { height: expect.any(Number), heightUnit: 'mm' },
      ])
  })

  await test.step('the rating question keeps clear of the add button and the timer', async () => {
    await openScreen(phone, { route: 'SleepScreen' })
    await phone.getByRole('button', { name: /^start$/i }).click()
    await phone.keyboard.press('Escape')
    await expect(question).toBeVisible()
    const card = await boxOf(phone.getByTestId('question-card'))
    const add = await boxOf(button(phone, 'tracking_button'))
    const timer = await boxOf(phone.getByText('Sleep', { exact: true }).last())
    expect(card.bottom).toBeLessThan(add.y)
    expect(add.bottom).toBeLessThan(timer.y)

    await button(phone, 'YES').click()
    await phone.getByRole('dialog', { name: 'Rate this app' }).getByText('Close').click()
    await expect(question).toBeHidden()
  })

  await test.step('the tab leads back to the start page of the shop', async () => {
    const tab = phone.getByRole('tab', { name: 'SHOP' })
    const shop = phone.frameLocator('iframe[title="SHOP"]')
    await tab.click()
    await shop.getByRole('link', { name: 'Milk storage bags' }).click()
    const opening = phone.context().waitForEvent('page')
    await shop.getByRole('link', { name: 'Find a store near you' }).click()
    await expect(await opening).toHaveURL(/pages\/Stores/)
    await (await opening).close()
    await expect(shop.getByRole('heading')).toHaveText('Milk storage bags')
    await tab.click()
    await expect(shop.getByRole('heading')).toHaveText('Welcome to the shop')
  })
})

test('a spoken weight is converted and saved by itself', async ({ server, openAt }) => {
  const params = { amount: 3500, weightType: 'gram', isSiriNameReturned: true }
  await openAt('WeightScreen', { account: 'tessa', params })
  await expect
    .poll(() => measurements(server.store))
    .toMatchObject([{ weight: 3500, weightUnit: 'gram' }])
})

test('a shop outside the app opens in the browser, and the dashboard stays', async ({ openAt }) => {
  const phone = await openAt('MyBabyScreen', { account: 'chloe' })
  const opening = phone.context().waitForEvent('page')
  await phone.getByRole('tab', { name: 'SHOP' }).click()
  await expect(await opening).toHaveURL(/pages\/Shop/)
  await expect(phone.getByRole('tab', { name: 'MY BABY', selected: true })).toBeVisible()
})
