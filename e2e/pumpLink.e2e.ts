/** A registered pump, from its recorded sessions to two live ones. Pairing has a journey of its own. */
import { expect, type Page, test } from './app'
import { faultsOf } from './findings'

const press = (phone: Page, name: string | RegExp) => phone.getByRole('button', { name }).click()

test.use({ temper: 'bare' })

test('a linked pump shows its session live, and every session arrives once', async ({
  server,
  openAt,
}) => {
  test.slow()
  const pump = server.pumps.Verdane
  const { pumpId } = pump
  server.store.put('pumps', { id: `nora ${pumpId}`, memberId: 'nora', pumpId, name: 'Verdane' })
  const sessions = () => server.store.all('trackings').filter((entry) => entry.pumpId === pumpId)
  pump.record({ seconds: 600 })

  const phone = await openAt('BreastFeedingPumpingScreen', { locale: 'en-GB' })
  await press(phone, /^Start$/)
  pump.switchOn()
  await expect(phone.getByText(/manual session/i)).toBeVisible()
  await phone.screenshot({ path: '/tmp/w/link-s1.png' }) // SHOT
  await press(phone, /^OK$/i)
  await expect.poll(sessions).toMatchObject([{ pumpRecordId: 0, durationTotal: 600 }])
  await phone.screenshot({ path: '/tmp/w/link-s2.png' }) // SHOT

  pump.start()
  pump.setLevel(6)
  pump.pass(75)
  // The pump's goal of 15 minutes is counted down.
  await expect(phone.getByText('00:13:45')).toBeVisible()
  await phone.getByRole('textbox', { name: 'Volume' }).fill('120')
  await phone.screenshot({ path: '/tmp/w/link-s3.png' }) // SHOT
  pump.leaveRange()
  await expect(phone.getByText('-/-')).toBeVisible()
  await phone.screenshot({ path: '/tmp/w/link-s4.png' }) // SHOT
  pump.comeBack()
  await expect(phone.getByText('80%')).toBeVisible()
  pump.pass(5)
  await expect(phone.getByText('00:13:40')).toBeVisible()
  await expect.poll(() => phone.evaluate(() => 1)).toBe(1) // SHOT
  pump.end()
  await expect(phone.getByRole('button', { name: /delete/i })).toBeVisible()
  await phone.screenshot({ path: '/tmp/w/link-s5.png' }) // SHOT
  await press(phone, /back/i)

  pump.start()
  pump.pass(2100)
  await expect(phone.getByText(/35 minutes/)).toBeVisible()
  await phone.screenshot({ path: '/tmp/w/link-s6.png' }) // SHOT
  await press(phone, /^OK$/i)
  await phone.screenshot({ path: '/tmp/w/link-s7.png' }) // SHOT
  pump.end()
  await expect(phone.getByText('Pumping session complete')).toBeVisible()
  await phone.screenshot({ path: '/tmp/w/link-s8.png' }) // SHOT
  expect(await faultsOf(phone)).toEqual([])
  await press(phone, /add amount/i)
  await expect(phone.getByRole('button', { name: /delete/i })).toBeVisible()

  await expect
    .poll(sessions)
    .toMatchObject([
      { amountTotal: 0 },
      { pumpRecordId: 1, durationTotal: 80, amountTotal: 120, deviceLevel: 6 },
      { pumpRecordId: 2, durationTotal: 2100, amountTotal: 0 },
    ])
})
