import { expect, test } from './app'
import { radio } from './controls'
import { settle } from './findings'
import { drag } from './phone'

test('the growth chart asks for the sex once, and can be zoomed, dragged and tapped', async ({
  openAt,
  server,
}) => {
  const phone = await openAt('StatsScreen')
  const press = (name: string) => phone.getByRole('button', { name, exact: true }).click()
  await press('NOT NOW')
  await radio(phone, 'Dashboard').click()
  for (const name of ['Baby Image', 'Theo', 'Weight Trackings', 'Not now']) await press(name)
  const points = phone.getByRole('img', { name: /^Age\(Months\) [\d.]+: [\d.]+ Kg$/ })
  await expect(points.first()).toBeAttached()
  await expect(phone.getByText('97th')).toBeHidden()

  await press('Growth Trackings')
  await press('Boy')
  await expect(phone.getByText('97th')).toBeVisible()
  const theo = () => server.store.all('babies').find(({ name }) => name === 'Theo')
  await expect.poll(() => theo()?.gender).toBe(1)
  await press('Weight Trackings')

  const placeOf = async (index: number) =>
    (await points.nth(index).boundingBox()) ?? { x: NaN, y: NaN }
  const span = async () => (await placeOf(-1)).x - (await placeOf(0)).x
  const unzoomed = await span()
  const { x, y } = await placeOf(-1)
  await phone.mouse.dblclick(x, y)
  await expect.poll(span).toBeCloseTo(unzoomed * 2.5, 0)
  const zoomed = await placeOf(-1)
  await drag(phone, [x - 100, y + 40], [60, 0])
  await expect.poll(async () => (await placeOf(-1)).x).toBeGreaterThan(zoomed.x + 20)

  await phone.setViewportSize({ width: 844, height: 390 })
  await settle(phone)
  await phone.setViewportSize({ width: 390, height: 844 })
  await expect.poll(span).toBeCloseTo(unzoomed, 0)

  await expect(phone.getByTestId('highlight')).toBeHidden()
  await points.last().click()
  await expect(phone.getByTestId('highlight')).toBeVisible()
})
