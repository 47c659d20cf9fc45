import { expect, type Page, test } from './app'
import { pickPhoto } from './controls'
import { installApp, reload } from './installedApp'
import { killApp } from './phone'

/** Up to its last touch. */
async function enterNappy(phone: Page, kind: 'Pee' | 'Poo' | 'Both', note: string) {
  await phone.getByRole('button', { name: 'tracking_button' }).click()
  await phone.getByRole('button', { name: 'Diaper' }).click()
  await phone.getByRole('radio', { name: kind }).press('Space')
  await phone.getByLabel('Add Note').fill(note)
}

async function logNappy(phone: Page, kind: 'Pee' | 'Poo' | 'Both', note: string) {
  await enterNappy(phone, kind, note)
  await phone.getByRole('button', { name: 'Picture view' }).click()
  await pickPhoto(phone)
  const notice = phone.getByText('Your tracking has been successfully saved').waitFor()
  await phone.getByRole('button', { name: 'SAVE' }).click()
  await notice
}

/** The page that adds entries asks for it once. */
async function agreeToNotifications(phone: Page) {
  await phone.getByRole('button', { name: 'tracking_button' }).click()
  await phone.getByRole('button', { name: 'OK' }).click()
  await phone.getByRole('button', { name: 'close_button' }).click()
}

/** The newest entries on the dashboard, from the latest on. */
async function expectLatest(phone: Page, ...summaries: string[]) {
  const entries = phone.getByRole('button', { name: /now|ago/i })
  for (const [place, summary] of summaries.entries()) {
    await expect(entries.nth(place)).toHaveText(new RegExp(`^(Just Now|\\d mins? ago)${summary}$`))
  }
}

test('nappies logged with and without a network reach the server once, and the family', async ({
  server,
  openPhone,
}) => {
  test.slow()
  const phone = await openPhone('Nora')
  await installApp(phone, server)
  await expect(phone.getByText('Ida', { exact: true })).toBeVisible()
  await expect(phone.getByText('The first feeds')).toBeVisible()

  await agreeToNotifications(phone)
  await logNappy(phone, 'Pee', 'before the bath')
  await expectLatest(phone, 'Pee')

  server.faults.add({ matching: '/api/', reply: 'vanish' })
  await phone.context().setOffline(true)
  await logNappy(phone, 'Poo', 'at three in the morning')
  await reload(phone)
  await expectLatest(phone, 'Poo', 'Pee')

  server.faults.clear()
  await phone.context().setOffline(false)
  const notes = ['before the bath', 'at three in the morning']
  const entries = () =>
    server.store.all('trackings').filter(({ remark = '' }) => notes.includes(remark))
  const photos = () =>
    entries().map(({ picture = '' }) => server.store.get('pictures', picture)?.type)
  await expect.poll(photos).toEqual(['image/jpeg', 'image/jpeg'])

  const caregiver = await openPhone('Jonas')
  await expectLatest(caregiver, 'Poo', 'Pee')
})

test('a saved entry that the server refuses later stays, and she is told once', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone('Nora')
  await agreeToNotifications(phone)
  const matching = 'POST /api/rest/tracking'
  server.faults.add({ matching, times: 1, reply: { status: 503 } })
  server.faults.add({ matching, reply: 'refuse' })
  await enterNappy(phone, 'Pee', 'refused')
  await phone.getByRole('button', { name: 'SAVE' }).click()
  const told = phone.getByText(/Diaper · .*Refused on demand/s)
  await expect(told).toBeVisible()
  await phone.getByRole('button', { name: 'OK' }).click()
  await expectLatest(phone, 'Pee')

  const refusedAgain = phone.waitForResponse('**/rest/tracking')
  await reload(phone)
  await refusedAgain
  await expect(phone.getByText('The first feeds')).toBeVisible()
  await expectLatest(phone, 'Pee')
  await expect(told).toBeHidden()
})

test('an entry outlives the app that ends while the server has yet to answer', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone('Nora')
  await agreeToNotifications(phone)
  await enterNappy(phone, 'Both', 'the phone fell into the bath')
  const upload = '**/rest/tracking'
  await phone.route(upload, () => {})
  const sending = phone.waitForRequest(upload)
  await phone.getByRole('button', { name: 'SAVE' }).click()
  await sending
  await killApp(phone)
  await expectLatest(phone, 'Both')

  await phone.unroute(upload)
  await killApp(phone)
  const entries = () =>
    server.store.all('trackings').filter(({ remark }) => remark === 'the phone fell into the bath')
  await expect.poll(entries).toHaveLength(1)
})
