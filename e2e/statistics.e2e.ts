import { type LocalServer } from '../dev/server/server'
import { day, localTime, minute } from '../dev/server/times'

import { expect, type Page, test } from './app'
import { button, radio } from './controls'
import { settle } from './findings'
import { drag } from './phone'

const tick = (phone: Page, name: string) => phone.getByRole('checkbox', { name, exact: true })

/** A pumping session of Ida's mother, known by its id and its amount. */
function addSession({ store }: LocalServer, amountTotal: number, time: number, more: object = {}) {
  const trackAt = localTime(time)
  const babyId = store.all('babies').find(({ name }) => name === 'Ida')?.id
  const amounts = { amountTotal, amountTotalUnit: 'ml', durationTotal: 600 }
  const session = { id: `session-${amountTotal}`, babyId, trackingType: 2, memberId: 'nora' }
  store.put('trackings', { ...session, trackAt, createdAt: trackAt, ...amounts, ...more })
}

const row = (phone: Page, amount: number) =>
  phone
    .getByRole('group', { name: 'tracking items list' })
    .getByRole('button', { name: new RegExp(`^Pumping, .*\\b${amount} ml`) })

test('a mother reads her cards and charts, deletes entries and has a report sent', async ({
  openAt,
  server,
}) => {
  for (const amount of [11, 12, 13, 14]) addSession(server, amount, Date.now() - amount * 1000)
  const isDeleted = (amount: number) =>
    Boolean(server.store.get('trackings', `session-${amount}`)?.deletedAt)
  const phone = await openAt('StatsScreen')
  await button(phone, 'NOT NOW').click()

  await test.step('the cards, the week of pumping and the WHO chart', async () => {
    await radio(phone, 'Dashboard').click()
    await expect(button(phone, /^Sleep, Session/)).toBeVisible()
    await button(phone, /^Pumping, Sessions \d/).click()
    await radio(phone, 'Past 7 days').click()
    await expect(phone.getByText('Week', { exact: true })).toBeVisible()
    await expect(phone.getByRole('img', { name: /: .*\d ml/ }).nth(1)).toBeAttached()

    await button(phone, 'Weight Trackings').click()
    await expect(phone.getByRole('img', { name: /3\.\d+ kg/i }).first()).toBeAttached()
  })

  await test.step('another baby, and back through the filter', async () => {
    await button(phone, 'Baby Image').click()
    await button(phone, 'Theo').click()
    // Nobody has said yet which curves are his.
    await button(phone, 'Boy').click()
    await expect(button(phone, /^Weight, .*11(\.\d+)? Kg/).first()).toBeAttached()
    await button(phone, 'All Trackings').click()
    await radio(phone, 'List').click()
    await button(phone, 'Filters').click()
    await tick(phone, 'Ida Selector').click()
    await tick(phone, 'Jonas Selector').click()
    await button(phone, 'SAVE').click()
    await expect(button(phone, /^Bottle.*, \d\d\//).first()).toBeVisible()
    await expect(row(phone, 11)).toBeHidden()
    await button(phone, 'Filters').click()
    await expect(tick(phone, 'Jonas Selector')).toBeChecked()
    await tick(phone, 'All Caregiver selector').click()
    await button(phone, 'SAVE').click()
  })

  await test.step('an entry is swiped away offline', async () => {
    await phone.context().setOffline(true)
    await expect(phone.getByRole('status').filter({ hasText: /offline|internet/i })).toBeVisible()
    await row(phone, 11).hover()
    const { y = 0 } = (await row(phone, 11).boundingBox()) ?? {}
    await drag(phone, [250, y + 30], [-100, 0])
    await settle(phone)
    await phone.mouse.click(355, y + 30)
    await expect(row(phone, 11)).toBeHidden()
    expect(isDeleted(11)).toBe(false)
    await phone.context().setOffline(false)
    await expect.poll(() => isDeleted(11)).toBe(true)
  })

  await test.step('three are deleted at once', async () => {
    await row(phone, 12).click({ delay: 900 })
    await row(phone, 13).click()
    await row(phone, 14).click()
    await button(phone, 'Delete').click()
    await expect(row(phone, 14)).toBeHidden()
    await expect(row(phone, 12)).toBeHidden()
    expect([12, 13, 14].map(isDeleted)).toEqual([true, true, true])
  })

  await test.step('the export fails once and keeps her choices', async () => {
    await button(phone, 'Share').click()
    await tick(phone, 'Sleep selector').click()
    await tick(phone, 'Me Selector').click()
    server.faults.add({ matching: 'babyClientId', reply: 'refuse' })
    await button(phone, 'EXPORT DATA').click()
    await expect(phone.getByText('Export Failed')).toBeVisible()
    server.faults.clear()
    await button(phone, 'Close').click()
    await button(phone, 'EXPORT DATA').click()
    await button(phone, 'OK').click()
    await expect(button(phone, 'Filters')).toBeVisible()
    expect(server.store.get('submissions', 'export nora')?.body).toMatchObject({
      trackingTypes: ['1', '2', '3', '4', '6', '7'],
      memberIds: ['nora'],
      exportType: 'xls',
    })
  })
})

test.describe(() => {
  test.use({ temper: 'bare' })

  test('a pull brings what changed elsewhere, and the list reaches the first day', async ({
    openAt,
    server,
  }) => {
    addSession(server, 21, Date.now() - minute)
    addSession(server, 22, Date.now() - 100 * day)
    const phone = await openAt('StatsScreen', { params: { openListView: true } })
    await button(phone, 'NOT NOW').click()

    await row(phone, 21).hover()
    addSession(server, 23, Date.now())
    addSession(server, 21, Date.now() - minute, { deletedAt: Date.now() })
    await drag(phone, [200, 300], [0, 250])
    await expect(row(phone, 23)).toBeVisible()
    await expect(row(phone, 21)).toBeHidden()

    await button(phone, 'Invalid sessions').click()
    await button(phone, /^DELETE, /).press('Enter')
    await expect(row(phone, 23)).toBeVisible()
    await expect(button(phone, 'Invalid sessions')).toBeHidden()

    await button(phone, 'All Trackings').click()
    await row(phone, 23).hover()
    await expect(async () => {
      await phone.mouse.wheel(0, 6000)
      await expect(row(phone, 22)).toBeVisible({ timeout: 300 })
    }).toPass({ intervals: [0] })
  })
})

test('a caregiver gets her family from the filter, and yesterday’s entries from the calendar', async ({
  openAt,
  server,
}) => {
  server.faults.add({ matching: 'rest/family', reply: 'refuse' })
  const phone = await openAt('StatsScreen', { account: 'jonas' })
  await phone.evaluate(() => localStorage.setItem('kv:fancy_popup_shown', 'true'))
  await button(phone, 'Filters').click()
  await expect(tick(phone, 'Me Selector')).toBeChecked()
  await button(phone, 'CANCEL').click()
  server.faults.clear()
  await button(phone, 'Filters').click()
  await expect(tick(phone, 'Nora Selector')).toBeVisible()
  await expect(tick(phone, 'All Caregiver selector')).toBeChecked()
  await button(phone, 'SAVE').click()

  addSession(server, 31, Date.now() - day)
  addSession(server, 32, Date.now())
  await button(phone, 'Pumping Trackings').click()
  await button(phone, 'Select Date').click()
  await phone.getByText(/^yesterday$/i).click()
  await button(phone, 'OK').click()
  await expect(row(phone, 31)).toBeVisible()
  await expect(row(phone, 32)).toBeHidden()
})
