import { expect, test } from './app'
import { drag } from './phone'

test('the growth chart asks for the sex once, and can be zoomed and dragged', async ({ openAt, server }) => {
  const phone = await openAt('StatsScreen')
  const press = (name: string) => phone.getByRole('button', { name, exact: true }).click()
  for (const name of ['NOT NOW', 'List', 'Baby Image', 'Theo', 'Weight Trackings', 'Not now']) await press(name)
  const points = phone.getByRole('img', { name: /^Age\(Months\) [\d.]+: [\d.]+ Kg$/ })
  await expect(points.first()).toBeAttached()
  await expect(phone.getByText('97th')).toBeHidden()

  await press('Growth Trackings')
  await press('Boy')
  await expect(phone.getByText('97th')).toBeVisible()
  expect(server.store.all('babies').find(({ name }) => name === 'Theo')?.gender).toBe(1)
  await press('Weight Trackings')

  const placeOf = async (index: number) => (await points.nth(index).boundingBox())?.x ?? NaN
  const distance = async () => (await placeOf(4)) - (await placeOf(3))
  const unzoomed = await distance()
  await points.nth(4).dblclick()
  await expect.poll(distance).toBeCloseTo(unzoomed * 2.5, 0)
  const { x = 0, y = 0 } = (await points.nth(4).boundingBox()) ?? {}
  await drag(phone, [x, y], [-40, 0])
  await expect.poll(() => placeOf(4)).toBeLessThan(x - 10)
})
