/** Reminders and prompts, on a phone whose clock the journey moves. */
import { formatDate } from '#/shell/dates/moments'

import { expect, type Page, test } from './app'
import { faultsOf, settle } from './findings'
import { openScreen } from './phone'

const day = 86_400_000

// Its clocks never change, so every day is as long as the others.
test.use({ timezoneId: 'Asia/Tokyo' })

const button = (phone: Page, name: string | RegExp) =>
  phone.getByRole('button', { name, exact: true })
const banners = (phone: Page) => phone.getByRole('region', { name: 'Notifications' })

async function pendingAlerts(phone: Page): Promise<{ time: number; repeats: string }[]> {
  return JSON.parse(await phone.evaluate(() => localStorage['notifications:pending'] ?? '[]'))
}

test('a reminder rings, is repeated, starts the closed app and is stopped', async ({ openAt }) => {
  const phone = await openAt('ReminderScreen')
  const due = await phone.evaluate(() => new Date().setHours(15, 10, 0, 0))
  await phone.clock.install({ time: due - 10 * 60_000 })
  await openScreen(phone, { route: 'ReminderScreen' })

  await button(phone, 'Add New').click()
  await expect(button(phone, 'SAVE')).toBeDisabled()
  await phone.getByRole('radio', { name: 'Pumping Trackings' }).click()
  await button(phone, 'SAVE').click()
  await expect(phone.getByText('Please enter valid time').first()).toBeVisible()

  await button(phone, /^Time, 15/).click()
  const minutes = phone.getByRole('slider').last()
  while ((await minutes.getAttribute('aria-valuenow')) !== '10') await minutes.press('ArrowUp')
  await button(phone, /^confirm$/i).click()
  await button(phone, 'SAVE').click()
  await button(phone, 'Go to Settings').click()
  await button(phone, 'Allow').click()
  await expect(button(phone, /^Pumping.*15:10/)).toBeVisible()
  expect(await pendingAlerts(phone)).toMatchObject([{ time: due, repeats: 'never' }])

  await phone.clock.fastForward(due + 1000 - (await phone.evaluate(() => Date.now())))
  await expect(banners(phone)).toContainText('Pumping')
  await button(phone, 'REPEAT TOMORROW').click()
  const daysLater = (days: number) => due + days * day
  await expect
    .poll(() => pendingAlerts(phone))
    .toMatchObject([{ time: daysLater(1), repeats: 'daily' }])

  /** The app is closed until an hour after the reminder's time, and started by its notification. */
  async function startByNotification(days: number) {
    await phone.goto('about:blank')
    await phone.clock.setSystemTime(daysLater(days) + day / 24)
    await phone.goto('/')
    await banners(phone).getByText('Reminder').click()
  }
  await startByNotification(3)
  await button(phone, 'REPEAT TOMORROW').click()
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await expect
    .poll(() => pendingAlerts(phone))
    .toMatchObject([{ time: daysLater(4), repeats: 'daily' }])

  await startByNotification(4)
  await button(phone, 'STOP').click()
  await expect.poll(() => pendingAlerts(phone)).toEqual([])
  await openScreen(phone, { route: 'ReminderScreen' })
  await expect(phone.getByText('No data available')).toBeVisible()
})

test('a mother is asked whether her baby has arrived, and again two hours later', async ({
  server,
  openAt,
}) => {
  const ida = server.store.all('babies').find(({ name }) => name === 'Ida')!
  server.store.put('babies', { ...ida, birthday: formatDate(Date.now() + 10 * day, 'YYYY-MM-DD') })
  const phone = await openAt('MyBabyScreen')
  await phone.clock.install()
  await openScreen(phone, { route: 'MoreScreen' })
  await expect(button(phone, /^Caregivers/)).toBeVisible()
  await settle(phone)

  const question = phone.getByRole('heading', { name: 'Has your baby arrived?' })
  await phone.clock.fastForward('01:00')
  await expect(question).toBeVisible()
  await settle(phone)
  expect(await faultsOf(phone)).toEqual([])
  await button(phone, 'NO, REMIND ME LATER').click()
  await expect(question).toBeHidden()

  await phone.clock.fastForward('02:01:00')
  await button(phone, 'NEVER SHOW THIS AGAIN').click()
  await expect(question).toBeHidden()
})
