/** A registered pump, from its recorded sessions to two live ones. Pairing has a journey of its own. */
import { expect, test } from './app'
import { press } from './controls'
import { faultsOf } from './findings'
import { setInFront } from './phone'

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
  await press(phone, /^OK$/i)
  await expect.poll(sessions).toMatchObject([{ pumpRecordId: 0, durationTotal: 600 }])

  pump.start()
  pump.setLevel(6)
  pump.pass(75)
  // The pump's goal of 15 minutes is counted down.
  await expect(phone.getByText('00 : 13 : 45')).toBeVisible()
  await phone.getByRole('textbox', { name: 'Volume' }).fill('120')
  pump.leaveRange()
  await expect(phone.getByText('-/-')).toBeVisible()
  pump.pass(5)
  pump.pause()
  pump.comeBack()
  await expect(phone.getByText(/paused/i).first()).toBeVisible()
  await expect(phone.getByText('00 : 13 : 40')).toBeVisible()
  pump.end()
  await expect(phone.getByRole('button', { name: /delete/i })).toBeVisible()
  await press(phone, /back/i)

  pump.start()
  pump.pass(2100)
  await expect(phone.getByText(/35 minutes/)).toBeVisible()
  await press(phone, /^OK$/i)
  pump.end()
  await expect(phone.getByText('Pumping session complete')).toBeVisible()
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

test('a pump that stays linked offers the form of its last session for an hour, and as long as she types', async ({
  server,
  openAt,
}) => {
  const pump = server.pumps.CalyraPliva.switchOn()
  const { pumpId } = pump
  server.store.put('pumps', { id: `nora ${pumpId}`, memberId: 'nora', pumpId, name: 'Calyra' })
  const amounts = () =>
    server.store
      .all('trackings')
      .filter((entry) => entry.pumpId === pumpId)
      .map(({ amountTotal }) => amountTotal)
  const phone = await openAt('BreastFeedingPumpingScreen', { locale: 'en-GB', setsClock: true })
  await expect(phone.getByRole('img', { name: /connected/i })).toBeVisible()
  const volume = phone.getByRole('textbox', { name: 'Volume' })

  pump.start()
  pump.pass(600)
  await volume.fill('90')
  pump.end()
  await expect(phone.getByRole('button', { name: /delete/i })).toBeVisible()
  await press(phone, /back/i)
  await press(phone, 'Pump now')

  await phone.clock.fastForward('59:00')
  await volume.click()
  await phone.clock.fastForward('02:00')
  await volume.fill('95')
  await expect.poll(amounts).toEqual([95])

  await setInFront(phone, false)
  await phone.clock.fastForward('09:00:00')
  await setInFront(phone, true)
  await expect(volume).toBeHidden()
  await expect(phone.getByRole('img', { name: /connected/i })).toBeVisible()
})
