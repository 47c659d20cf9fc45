import { expect, test } from './app'
import { button, press } from './controls'
import { settle } from './findings'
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

test("a pump's page stays as it is when the server names no tutorials", async ({
  server,
  openAt,
}) => {
  server.store.put('pumps', { id: 'manual', memberId: 'nora', pumpId: 'manual', name: 'Sorvena' })
  server.faults.add({ matching: 'rest/tutorials', delay: 3000, times: 1 })
  const phone = await openAt('MorePumpListScreen')
  const answer = phone.waitForResponse(/rest\/tutorials/)
  await press(phone, /^Sorvena/)
  const remove = button(phone, 'Remove this pump')
  // It stands still.
  await remove.click({ trial: true })
  const before = await remove.boundingBox()
  await answer
  await settle(phone)
  expect(await remove.boundingBox()).toEqual(before)
})

test("the rows of a pump's page stay in their place when a download ends", async ({
  server,
  openAt,
}) => {
  server.store.put('pumps', { id: 'nora a1', memberId: 'nora', pumpId: 'a1', name: 'Verdane' })
  const phone = await openAt('MorePumpListScreen', { viewport: { width: 320, height: 568 } })
  await press(phone, /^Verdane/)
  // Chromium holds a scrolled page in its place, phones don't.
  await phone.addStyleTag({ content: '* { overflow-anchor: none !important }' })
  server.faults.add({ matching: 'api/videos', delay: 2500 })
  await button(phone, /^Download: /)
    .first()
    .click()
  const sign = phone.getByText('Downloading...')
  await expect(sign).toBeVisible()
  // "Remove this pump" comes after it, and asks nothing.
  const video = button(phone, 'Product video')
  await video.evaluate((row) => row.scrollIntoView({ block: 'end' }))
  const before = await video.boundingBox()
  await expect(sign).toBeHidden()
  await settle(phone)
  expect(await video.boundingBox()).toEqual(before)
})
