/** The app as it is used from outside, played by the panel "/dev/outside". */
import { expect, type Page, test } from './app'

async function openPanel(phone: Page) {
  const opening = phone.waitForEvent('popup')
  await phone.evaluate(() => void window.open('/dev/outside'))
  const page = await opening
  await expect(page.getByRole('status')).toContainText('is running')
  const section = (name: string) => page.getByRole('region', { name, exact: true })
  const press = (name: string, button: string) =>
    section(name).getByRole('button', { name: button, exact: true }).click()
  return {
    press,
    async type(name: string, text: string, button = 'Send') {
      await section(name).getByRole('textbox').fill(text)
      await press(name, button)
    },
    /** Newest first. */
    received: (by: 'widget' | 'watch', hasText: string) =>
      page
        .getByRole('list', { name: `The ${by} received` })
        .getByRole('listitem')
        .filter({ hasText }),
  }
}

test('a feed by voice, and offline a watch batch and a sheet twice: the server has each entry once', async ({
  server,
  openAt,
}) => {
  const phone = await openAt('Tabs')
  const panel = await openPanel(phone)
  const before = new Set(server.store.all('trackings').map(({ id }) => id))
  const added = () => server.store.all('trackings').filter(({ id }) => !before.has(id))

  const leftSide = panel.received('widget', '"breastfeeding_left"').first()
  await panel.press('Voice', 'Start left')
  await expect(leftSide).toContainText('"start"')
  await expect(leftSide).toContainText(/"timer_value":[1-9]/)
  await panel.press('Voice', 'Pause the feed')
  await expect(leftSide).toContainText('"pause"')
  await panel.press('Voice', 'Continue left')
  await expect(leftSide).toContainText('"start"')
  await panel.press('Voice', 'Stop the feed')
  await expect(leftSide).toContainText('"stop"')
  await expect.poll(added).toMatchObject([{ trackingType: 1 }])

  await phone.context().setOffline(true)
  for (const time of [1, 2]) {
    await panel.press('Files', 'Glimra sessions')
    await panel.press('Watch', 'Batch')
    await expect(panel.received('watch', '"bulk_trackings"')).toHaveCount(time)
  }
  // Files are read in turn, so both imports have ended when the third is turned down.
  await panel.press('Files', 'Another sheet')
  await expect(phone.getByText('The imported file is not supported.')).toBeVisible()
  await expect(panel.received('widget', '"total_amount":93')).not.toHaveCount(0)
  expect(added()).toHaveLength(1)

  await phone.context().setOffline(false)
  await expect
    .poll(() => added().sort((one, other) => Date.parse(one.trackAt) - Date.parse(other.trackAt)))
    .toMatchObject([
      { trackingType: 2, amountTotal: 117, durationTotal: 920, durationRight: 840 },
      { trackingType: 2, amountTotal: 93 },
      { trackingType: 5, durationTotal: 2700 },
      { trackingType: 4, batchType: 3 },
      { trackingType: 1 },
    ])
  await expect(leftSide).toContainText('"stop"')
})

test('on iOS links and shortcuts start the app and reach it while it runs; nonsense does no harm', async ({
  openAt,
}) => {
  const phone = await openAt('Tabs', { os: 'ios' })
  const panel = await openPanel(phone)

  await panel.type('Links', 'RIDAREDIZIVI://open/start-pumping', 'Start the app with it')
  await expect(phone.getByRole('heading', { name: 'Starting to pump' })).toBeVisible()

  await panel.press('Files', 'Glimra sessions')
  await expect(phone.getByText('Data successfully imported')).toBeVisible()
  await panel.press('Links', 'Pumping list')
  // The list's own row. A dashboard tile may show the same amount before the link's late step,
  // which would close whatever the journey opened next.
  await expect(phone.getByRole('button', { name: /^Pumping, \S+ \d\d:\d\d, 93 ml/ })).toBeVisible()

  const errors: Error[] = []
  phone.on('pageerror', (error) => errors.push(error))
  for (const section of ['Shortcuts', 'Links', 'Widget', 'Voice', 'Watch']) {
    for (const text of ['null', '{"type":7,"Event":[]}', 'ridaredizivi://af?deep_link_value=%']) {
      await panel.type(section, text)
    }
  }
  await panel.press('Shortcuts', 'Nappy')
  await expect(phone.getByRole('button', { name: 'SAVE', exact: true })).toBeVisible()
  expect(errors).toEqual([])

  await panel.type('Shortcuts', 'bottle', 'Start the app with it')
  await expect(phone.getByRole('radio', { name: /formula/i })).toBeVisible()
})
