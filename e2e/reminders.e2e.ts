/** Reminders and prompts, on a phone whose clock the journey moves. */
import { formatDate } from '#/shell/dates/moments'

import { expect, type Page, test } from './app'
import { button } from './controls'
import { faultsOf, settle } from './findings'
import { crampedPhone, openScreen, runUntilShown } from './phone'

const hour = 3_600_000
const day = 24 * hour

// Its clocks never change, so every day is as long as the others.
test.use({ timezoneId: 'Asia/Tokyo' })

const smallPhone = { ...crampedPhone, locale: 'en-GB' }

const banners = (phone: Page) => phone.getByRole('region', { name: 'Notifications' })

async function pendingAlerts(phone: Page): Promise<{ time: number; ring: object }[]> {
  return JSON.parse(await phone.evaluate(() => localStorage['notifications:pending'] ?? '[]'))
}

/** Moves the clock to the start of the minute in which the next alert is due. */
async function ring(phone: Page) {
  const [{ time } = { time: NaN }] = await pendingAlerts(phone)
  const minuteStart = time - (time % 60_000)
  await phone.clock.fastForward(minuteStart + 1000 - (await phone.evaluate(() => Date.now())))
}

// Stored milk has alerts of its own.
test.beforeEach(({ server }) => {
  for (const container of server.store.all('milkContainers')) {
    server.store.remove('milkContainers', container.id)
  }
})

test('a reminder rings, is repeated, starts the closed app and is stopped', async ({ openAt }) => {
  // The app starts seven times.
  test.slow()
  const phone = await openAt('ReminderScreen', { setsClock: true })
  const due = await phone.evaluate(() => new Date().setHours(16, 0, 0, 0))
  await openScreen(phone, { route: 'ReminderScreen' })

  await phone.clock.setSystemTime(due - hour)
  await button(phone, 'Add New').click()
  await expect(button(phone, 'SAVE')).toBeDisabled()
  await phone.getByRole('radio', { name: 'Pumping Trackings' }).click()
  await button(phone, 'SAVE').click()
  await expect(phone.getByText('Please enter valid time').first()).toBeVisible()

  await button(phone, /^Time, 15/).click()
  const hours = phone.getByRole('slider').first()
  await hours.getByText('16').click()
  await expect(hours).toHaveAttribute('aria-valuenow', '16')
  await button(phone, /^confirm$/i).click()
  await button(phone, 'SAVE').click()
  await button(phone, 'Go to Settings').click()
  await button(phone, 'Allow').click()
  await expect(button(phone, /^Pumping.*16:00/)).toBeVisible()
  await expect.poll(() => pendingAlerts(phone)).toMatchObject([{ time: due, ring: { at: due } }])

  await ring(phone)
  await expect(banners(phone)).toContainText('Pumping')
  await button(phone, 'REPEAT TOMORROW').click()
  const daysLater = (days: number) => due + days * day
  const atFour = { hour: 16, minute: 0 }
  await expect
    .poll(() => pendingAlerts(phone))
    .toMatchObject([{ time: daysLater(1), ring: atFour }])

  /** The app is closed until an hour after the reminder's time, and started by its notification. */
  async function startByNotification(days: number) {
    await phone.goto('about:blank')
    await phone.clock.setSystemTime(daysLater(days) + hour)
    await phone.goto('/')
    await banners(phone).getByText('Reminder').click()
  }
  await startByNotification(3)
  await button(phone, 'REPEAT TOMORROW').click()
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await expect
    .poll(() => pendingAlerts(phone))
    .toMatchObject([{ time: daysLater(4), ring: atFour }])

  await startByNotification(4)
  await button(phone, 'STOP').click()
  await expect.poll(() => pendingAlerts(phone)).toEqual([])
  await openScreen(phone, { route: 'ReminderScreen' })
  await expect(phone.getByText('No data available')).toBeVisible()
})

test('a spoken countdown is listed on its day, edited and deleted', async ({ openAt }) => {
  const voiceData = { type: 'Bottle', category: 3, reminderType: 'Countdown', countdownHours: 2 }
  const phone = await openAt('AddReminderScreen', { params: { voiceData }, os: 'ios' })
  await expect.poll(() => pendingAlerts(phone)).toHaveLength(1)
  await openScreen(phone, { route: 'ReminderScreen' }, { os: 'ios' })
  const row = button(phone, /Every 2 hours 0 min$/)
  await expect(row).toContainText('Bottle')

  await button(phone, /^next.month$/i).click()
  await button(phone, /^15 /).click()
  await expect(phone.getByText('No data available')).toBeVisible()
  await button(phone, 'Add New').click()
  await button(phone, 'CANCEL').click()

  await row.click()
  await phone.getByPlaceholder('Description').fill('Night feed')
  await button(phone, 'SAVE').click()
  await expect(row).toContainText('Night feed')
  await expect
    .poll(() => pendingAlerts(phone))
    .toMatchObject([{ notification: { body: expect.stringContaining('Night feed') } }])

  await button(phone, 'DELETE, Night feed').press('Enter')
  await expect(row).toBeHidden()
  await expect.poll(() => pendingAlerts(phone)).toEqual([])
})

test('a reminder takes no press that was meant for the form below it', async ({ openAt }) => {
  const voiceData = { type: 'Bottle', category: 3, reminderType: 'Countdown', countdownHours: 2 }
  const phone = await openAt('AddReminderScreen', {
    params: { voiceData },
    os: 'ios',
    setsClock: true,
  })
  await expect.poll(() => pendingAlerts(phone)).toHaveLength(1)
  await openScreen(phone, { route: 'AddReminderScreen' })
  await phone.getByPlaceholder('Description').fill('Vitamin D')

  await phone.clock.pauseAt(await phone.evaluate(() => Date.now() + 1000))
  await ring(phone)
  const stop = button(phone, 'STOP')
  await runUntilShown(phone, stop)
  const { x, y, width, height } = (await stop.boundingBox())!
  await phone.mouse.click(x + width / 2, y + height / 2)
  await phone.clock.runFor(100)
  // Beside it.
  await phone.mouse.click(10, 10)
  await phone.keyboard.press('Escape')
  await phone.clock.resume()
  await stop.click({ trial: true })
  expect(await pendingAlerts(phone)).toHaveLength(1)

  await stop.click()
  await expect.poll(() => pendingAlerts(phone)).toEqual([])
  await expect(phone.getByPlaceholder('Description')).toHaveValue('Vitamin D')
})

test('a mother is asked whether her baby has arrived, and again two hours later', async ({
  server,
  openAt,
}) => {
  const ida = server.store.all('babies').find(({ name }) => name === 'Ida')!
  server.store.put('babies', { ...ida, birthday: formatDate(Date.now() + 10 * day, 'YYYY-MM-DD') })
  const phone = await openAt('MyBabyScreen', { ...smallPhone, setsClock: true })
  await openScreen(phone, { route: 'MoreScreen' }, smallPhone)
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
  await button(phone, /^YES/).click()
  await expect(button(phone, /^DELETE/)).toBeVisible()
  await phone.clock.fastForward('01:00')
  await settle(phone)
  await expect(question).toBeHidden()

  await button(phone, 'Back').click()
  await expect(button(phone, /^Caregivers/)).toBeVisible()
  await phone.clock.fastForward('01:00')
  await button(phone, 'NEVER SHOW THIS AGAIN').click()
  await expect(question).toBeHidden()
})
