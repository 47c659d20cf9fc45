import { expect, test } from './app'
import { press } from './controls'
import { killApp } from './phone'

test('a used pump is paired, and its sessions arrive once: live, and while the app was dead', async ({
  server,
  openAt,
}) => {
  test.slow()
  const pump = server.pumps.CalyraPliva.switchOn()
  const sessions = () =>
    server.store.all('trackings').filter(({ pumpId }) => pumpId === pump.pumpId)
  pump.record({ seconds: 600, minutesAgo: 90 })

  const phone = await openAt('BleDevicesListScreen', { locale: 'en-GB' })
  await press(phone, 'Calyra Pliva')
  await press(phone, 'Pump now')
  await expect.poll(sessions).toMatchObject([{ pumpRecordId: 0, durationTotal: 600 }])
  expect(server.store.all('pumps')).toMatchObject([{ name: 'Calyra Pliva', modelNumber: 'M-102' }])

  pump.start()
  pump.pass(75)
  await expect(phone.getByText('00 : 01 : 15')).toBeVisible()
  await phone.getByRole('textbox', { name: 'Volume' }).fill('90')
  pump.end()
  await expect(phone.getByRole('button', { name: /delete/i })).toBeVisible()

  pump.leaveRange()
  await killApp(phone)
  pump.record({ seconds: 420, minutesAgo: 0 })
  pump.comeBack()
  await expect.poll(sessions).toMatchObject([
    { pumpRecordId: 0, amountTotal: 0 },
    { pumpRecordId: 1, durationTotal: 75, amountTotal: 90 },
    { pumpRecordId: 2, durationTotal: 420, amountTotal: 0 },
  ])
})
