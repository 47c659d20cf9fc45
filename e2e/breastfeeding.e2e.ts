import { expect, test } from './app'
import { pickPhoto, press } from './controls'
import { killApp, setInFront, stopClock } from './phone'

const minute = 60_000

test('a feed outlives a locked phone and the end of the app, to the second', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone('Nora', { setsClock: true })
  await phone.getByRole('button', { name: / ago/ }).first().waitFor()
  const { start, timeIs } = await stopClock(phone)
  await press(phone, 'tracking_button')
  await press(phone, 'OK')
  await press(phone, /^Left$/)
  await phone.getByRole('button', { name: 'Left Timer, Pause' }).waitFor()

  await timeIs(7 * minute + 600)
  await press(phone, 'Right Timer, Start')
  await timeIs(7 * minute + 2200)
  await press(phone, 'Left Timer, Pause')
  await expect(phone.getByRole('button', { name: 'Left Duration 00:07:02' })).toBeVisible()

  await phone.getByLabel('Add Note').fill(' fell asleep ')
  await press(phone, 'Picture view')
  await pickPhoto(phone)
  const photo = phone.getByRole('button', { name: 'Picture view' }).locator('img')
  await expect(photo).toBeVisible()

  await setInFront(phone, false)
  await timeIs(12 * minute + 700)
  await setInFront(phone, true)
  await expect(phone.getByRole('button', { name: 'Right Duration 00:05:00' })).toBeVisible()
  await killApp(phone)
  await phone.getByText('MY BABY').waitFor()
  await timeIs(72 * minute + 700)
  await killApp(phone)

  await expect(phone.getByRole('button', { name: 'Breastfeeding L 00:07:02 Paused' })).toBeVisible()
  await press(phone, 'Breastfeeding R 01:05:00')
  await expect(phone.getByRole('radio', { name: 'Right' })).toBeChecked()
  await expect(phone.getByText(/^Last tracking ended with: (Left|Right)$/)).toBeVisible()
  await expect(photo).toBeVisible()
  await press(phone, 'SAVE')

  await expect(phone.getByText('Your tracking has been successfully saved')).toBeVisible()
  await expect(phone.getByText(/^Breastfeeding [LR]$/)).toHaveCount(0)
  const saved = server.store.all('trackings').filter(({ remark }) => remark === 'fell asleep')
  expect(saved).toMatchObject([
    { durationLeft: 422, durationRight: 3900, durationTotal: 4322, lastBreast: 2 },
  ])
  expect(Date.parse(String(saved[0]?.trackAt))).toBe(start)
  await expect.poll(() => server.store.get('pictures', saved[0]?.picture ?? '')).toBeDefined()
})

test('the left breast is on the left, also where the app is mirrored', async ({ openAt }) => {
  const phone = await openAt('BreastFeedingScreen', { locale: 'ar-SA' })
  const placeOf = async (side: string) =>
    (await phone.getByRole('button', { name: `مؤقّت الجانب ${side}, بدء` }).boundingBox())?.x ?? NaN
  expect(await placeOf('الأيسر')).toBeLessThan(await placeOf('الأيمن'))
})
