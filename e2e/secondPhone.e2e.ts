/** One account on two phones: what is chosen on the other one. */
import { expect, type Page, test } from './app'
import { button, press } from './controls'
import { setInFront } from './phone'

const nappy = 4

test('she logs for the baby that she sees, and the dashboard follows the tablet afterwards', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone('Nora', { setsClock: true })
  const shows = (name: string) => expect(button(phone, new RegExp(`^${name}`))).toBeVisible()
  const nora = () => server.store.get('accounts', 'nora')!
  const idOf = (name: string) => server.store.all('babies').find((baby) => baby.name === name)?.id
  const nappiesOf = (name: string) =>
    server.store
      .all('trackings')
      .filter(({ babyId, trackingType }) => babyId === idOf(name) && trackingType === nappy).length
  const before = { Ida: nappiesOf('Ida'), Theo: nappiesOf('Theo') }
  await shows('Ida')

  await setInFront(phone, false)
  const mother = { ...nora().mother, currentBabyClientId: idOf('Theo') }
  server.store.put('accounts', { ...nora(), mother })
  await phone.clock.fastForward('01:05')
  const news = phone.waitForResponse(/rest\/babies$/)
  await setInFront(phone, true)
  await press(phone, 'tracking_button')
  // She is asked once whether the app may remind her.
  await press(phone, 'OK')
  await news
  for (const count of [1, 2]) {
    if (count === 2) await press(phone, 'tracking_button')
    await logNappy(phone)
    await shows('Ida')
    await expect.poll(() => nappiesOf('Ida')).toBe(before.Ida + count)
  }

  await phone.getByRole('tab', { name: /stats/i }).click()
  await phone.getByRole('tab', { name: /my baby/i }).click()
  await shows('Theo')

  // Her own choice counts at once, on both phones.
  await press(phone, 'tracking_button')
  await logNappy(phone, 'Ida')
  await shows('Ida')
  expect(nappiesOf('Theo')).toBe(before.Theo)
  await expect.poll(() => nora().mother.currentBabyClientId).toBe(idOf('Ida'))
})

async function logNappy(phone: Page, baby?: string) {
  await press(phone, 'Diaper')
  if (baby) {
    await press(phone, 'Baby Image')
    await press(phone, baby)
    await expect(phone.getByText(baby, { exact: true }).last()).toBeVisible()
  }
  await press(phone, 'SAVE')
}
