import { expect, test } from './app'
import { faultsOf } from './findings'
import { crampedPhone } from './phone'

test('Bluetooth is switched on, and the search goes on for whoever comes back to it', async ({
  openAt,
  server,
}) => {
  const phone = await openAt('MorePumpListScreen', { ...crampedPhone, locale: 'en-GB' })
  const button = (name: string | RegExp) => phone.getByRole('button', { name })
  await phone.evaluate(() => localStorage.setItem('bluetooth:adapter', 'PoweredOff'))
  await button('SETUP A NEW BREAST PUMP').click()
  await expect(phone.getByText(/turn on your phone's Bluetooth/)).toBeVisible()
  await button('Allow').click()

  // The two advertise under one name.
  server.pumps.CalyraPliva.switchOn()
  server.pumps.Handsfree.switchOn()
  await button('Calyra Pliva').click()
  await button(/^OK$/).click()
  await expect(button(/Calyra Pliva/)).toHaveCount(2)
  expect(await faultsOf(phone)).toEqual([])

  server.pumps.Handsfree.switchOff()
  await phone.goBack()
  await expect(phone.getByText('A Calyra Pliva breast pump was found!')).toBeVisible()
})
