import { type Locator } from '@playwright/test'

import { editing } from '../dev/server/screens/samples/editing'
import { type LocalServer } from '../dev/server/server'
import { localTime } from '../dev/server/times'

import { expect, type Page, test } from './app'
import { button, radio } from './controls'

const field = (phone: Page, name: string) => phone.getByRole('textbox', { name })

/** The newest entry of a kind in the statistics. */
const row = (phone: Page, kind: string) =>
  phone
    .getByRole('group', { name: 'tracking items list' })
    .getByRole('button', { name: new RegExp(`^${kind}, `) })
    .first()

/** By the name of their kind, which is their id too. */
const entries = {
  Breastfeeding: { trackingType: 1, durationLeft: 600, durationRight: 300, durationTotal: 900 },
  Pumping: { trackingType: 2, durationTotal: 600, pumpId: 'pump', pumpRecordId: 0, deviceLevel: 4 },
  Bottle: { trackingType: 3, feedType: 1, amountTotal: 60, amountTotalUnit: 'ml' },
  Diaper: { trackingType: 4, batchType: 1 },
  Sleep: { trackingType: 5, durationTotal: 5430 },
  Weight: { trackingType: 6, weight: 3500, weightUnit: 'gram' },
  Length: { trackingType: 7, height: 520, heightUnit: 'mm' },
  Contraction: { trackingType: 1, isMother: true, babyId: '', durationTotal: 60, painLevel: 3 },
}

function addEntries({ store }: LocalServer) {
  const babyId = store.all('babies').find(({ name }) => name === 'Ida')?.id
  const trackAt = localTime(Date.now())
  for (const [id, values] of Object.entries(entries)) {
    store.put('trackings', { id, babyId, memberId: 'nora', trackAt, createdAt: trackAt, ...values })
  }
}

/** One minute more. */
async function lengthen(phone: Page, duration: RegExp) {
  await button(phone, duration).click()
  const minutes = phone.getByRole('dialog').getByRole('slider').nth(1)
  const before = Number(await minutes.getAttribute('aria-valuenow'))
  await minutes.press('ArrowUp')
  await expect(minutes).toHaveAttribute('aria-valuenow', String(before + 1))
  await button(phone, 'Confirm').click()
}

test('a mother corrects every kind of entry and deletes one; her caregiver reads them', async ({
  openAt,
  server,
}) => {
  test.slow()
  addEntries(server)
  const onServer = (id: keyof typeof entries) => server.store.get('trackings', id)
  const nora = await openAt('StatsScreen', { locale: 'en-GB' })
  await button(nora, 'NOT NOW').click()

  async function correct(kind: keyof typeof entries, change: () => Promise<unknown>) {
    await row(nora, kind).click()
    await change()
    await button(nora, 'SAVE').click()
    await expect(button(nora, 'SAVE')).toBeHidden()
  }

  await test.step('online', async () => {
    await correct('Breastfeeding', () => lengthen(nora, /^Left Duration/))
    await correct('Bottle', async () => {
      await radio(nora, 'milk formula selector').click()
      await field(nora, 'Volume').fill('95')
    })
    await correct('Weight', () => field(nora, "Baby's Weight").fill('3,65'))
    await correct('Length', () => field(nora, "Baby's Length").fill('53'))
    expect(onServer('Breastfeeding')).toMatchObject({ durationLeft: 660, durationTotal: 960 })
    expect(onServer('Bottle')).toMatchObject({ feedType: 2, amountTotal: 95 })
    expect(onServer('Weight')).toMatchObject({ weight: 3650 })
    expect(onServer('Length')).toMatchObject({ height: 530 })
  })

  await test.step('offline', async () => {
    await nora.context().setOffline(true)
    await correct('Sleep', () => lengthen(nora, /^Duration/))
    await correct('Diaper', async () => {
      await radio(nora, 'Both_icon').click()
      await nora.getByPlaceholder('Add Note').fill('a little red')
    })
    await correct('Pumping', async () => {
      await field(nora, 'Volume').fill('140')
      await nora.getByRole('switch').click()
      await radio(nora, 'Bag').click()
      await radio(nora, 'Fridge').click()
      await field(nora, 'Number').fill('777')
      await field(nora, 'Tray').fill('2')
    })
    await button(nora, 'Contraction Trackings').click()
    await correct('Contraction', () => radio(nora, 'Very Strong').click())
    await button(nora, 'All Trackings').click()
  })

  await test.step('deleting needs the network', async () => {
    await row(nora, 'Length').click()
    await button(nora, 'DELETE').click()
    await button(nora, 'Yes').click()
    await expect(nora.getByRole('dialog')).toContainText('connection seems to be down')
    await button(nora, 'OK').click()

    await nora.context().setOffline(false)
    const bag = () => server.store.all('milkContainers').find(({ number }) => number === 777)
    await expect.poll(bag).toMatchObject({ amount: 140, createdFrom: 'Pumping' })
    await expect
      .poll(() => onServer('Contraction'))
      .toMatchObject({ painLevel: 5, durationTotal: 60 })
    await expect
      .poll(() => onServer('Pumping'))
      .toMatchObject({ ...entries.Pumping, savedMilk: true })
    await expect.poll(() => onServer('Sleep')?.durationTotal).toBe(5490)
    await expect.poll(() => onServer('Diaper')?.batchType).toBe(3)

    await button(nora, 'DELETE').click()
    await button(nora, 'Yes').click()
    await expect(button(nora, 'DELETE')).toBeHidden()
    expect(onServer('Length')?.deletedAt).toBeDefined()
  })

  await test.step("the caregiver's phone", async () => {
    const jonas = await openAt('StatsScreen', { locale: 'en-GB', account: 'jonas' })
    await button(jonas, 'NOT NOW').click()
    for (const [kind, shown] of Object.entries({
      Breastfeeding: /16 min/,
      Pumping: /140 ml/,
      Bottle: /95 ml/,
      Sleep: /1 h 32 min/,
      Weight: /3\.65 Kg/,
    })) {
      await expect(row(jonas, kind)).toHaveAccessibleName(shown)
    }
    await expect(button(jonas, /^Length, .*53 cm/)).toBeHidden()

    await row(jonas, 'Diaper').click()
    await expect(jonas.getByText('you can not modify it')).toBeVisible()
    await expect(radio(jonas, 'Both_icon')).toBeChecked()
    await expect(radio(jonas, 'Pee_icon')).toBeDisabled()
    await expect(jonas.getByPlaceholder('Add Note')).toHaveValue('a little red')
    await expect(jonas.getByPlaceholder('Add Note')).not.toBeEditable()
    await expect(button(jonas, /^(SAVE|DELETE)$/)).toHaveCount(0)
  })
})

test('in Arabic, too, the left breast is corrected on the left', async ({ openAt, server }) => {
  const [sample] = editing.EditBreastfeedingScreen
  const params = sample.params(server.store)
  const phone = await openAt('EditBreastfeedingScreen', { locale: 'ar-SA', params })
  const placeOf = async (control: Locator) => (await control.boundingBox())?.x ?? NaN
  for (const control of [button, radio]) {
    expect(await placeOf(control(phone, /الأيسر/))).toBeLessThan(
      await placeOf(control(phone, /الأيمن/)),
    )
  }
})
