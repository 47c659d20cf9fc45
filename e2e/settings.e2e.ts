/** The More tab and the settings. */
import arabic from '#/i18n/texts/ar.json'

import { expect, type Page, test } from './app'
import { press } from './controls'
import { openScreen, stopClock } from './phone'

test.use({ temper: 'bare' })

const openTab = (phone: Page, name: string) => phone.getByRole('tab', { name }).click()
const goBack = (phone: Page) => press(phone, /^back/i)

test('a stopwatch runs through the restarts to Arabic and back', async ({ openAt }) => {
  test.slow()
  const phone = await openAt('SleepScreen', { locale: 'en-GB', setsClock: true })
  const { timeIs } = await stopClock(phone)
  const minutesPass = (minutes: number) => timeIs(minutes * 60_000)
  await press(phone, 'Start')
  await expect(phone.getByRole('button', { name: 'Pause' })).toBeVisible()
  await openScreen(phone, { route: 'MoreScreen' })

  async function restartIn(language: string, direction: string) {
    await press(phone, language, 'radio')
    await Promise.all([phone.waitForEvent('load'), press(phone, 'Reload it')])
    await expect(phone.locator('html')).toHaveAttribute('dir', direction)
  }

  await press(phone, 'General App Settings')
  await press(phone, 'Language English')
  await press(phone, 'Arabic', 'radio')
  await press(phone, 'Cancel')
  await press(phone, 'German', 'radio')
  await expect(phone.getByRole('heading', { name: 'Sprachen' })).toBeVisible()
  await minutesPass(2)
  await restartIn('Arabic', 'rtl')
  await expect(phone.getByText('00:02:00')).toBeVisible()

  await openTab(phone, arabic.tab_bar.more)
  await press(phone, arabic.more.settings_title)
  await press(phone, /Arabic/)
  await minutesPass(5)
  await restartIn('English', 'ltr')
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await expect(phone.getByText('00:05:00')).toBeVisible()
})

test('a mother changes her units, subscribes to post and says what she thinks', async ({
  server,
  openAt,
}) => {
  test.slow()
  // Her baby's only entry, so the dashboard shows it at every hour of the day.
  const weight = server.store.all('trackings').find(({ trackingType }) => trackingType === 6)!
  const { babyId } = server.store.all('babies').find(({ name }) => name === 'Maia')!
  server.store.put('trackings', { ...weight, id: 'weight', babyId, memberId: 'aroha' })
  const phone = await openAt('MyBabyScreen', { account: 'aroha', locale: 'en-NZ' })
  const account = () => server.store.get('accounts', 'aroha')
  const shown = (text: RegExp | string) => phone.getByText(text).filter({ visible: true }).first()

  await test.step('the dashboard shows the new units', async () => {
    await expect(shown(/\d\s?kg/i)).toBeVisible()
    await openTab(phone, 'More')
    await press(phone, 'General App Settings')
    await press(phone, /^Measurements/)
    await press(phone, 'Standard selector', 'radio')
    await phone.keyboard.press('Escape')
    await expect(phone.getByRole('heading', { name: 'General App Settings' })).toBeVisible()
    expect(account()?.mother.units).toBe('imperial')
    await goBack(phone)
    await openTab(phone, 'Baby')
    await expect(shown(/\d\s?lb/)).toBeVisible()
    await expect(shown(/\d\s?kg/i)).toBeHidden()
  })

  await test.step("the switches follow the system's permission", async () => {
    await openTab(phone, 'More')
    await press(phone, 'General App Settings')
    await press(phone, /^Notifications/)
    for (const checked of [false, true]) {
      await press(phone, 'Allow Notifications selector', 'switch')
      await phone.getByLabel('May send you notifications').setChecked(checked)
      await press(phone, 'Back to the app')
      await expect(phone.getByLabel('Milk expired selector')).toBeChecked({ checked })
    }
  })

  await test.step('post is refused at first, then accepted', async () => {
    await press(phone, 'Mail selector', 'switch')
    await expect(phone.getByLabel('Beta tester selector')).toBeHidden()
    await goBack(phone)
    await expect(phone.getByText('Please enter your first name')).toBeInViewport()
    const address = {
      'First Name': 'Aroha',
      'Last Name': 'Berg',
      Address: '5 Elm Street',
      City: 'Juneau',
      ZIP: '99801',
    }
    for (const [name, text] of Object.entries(address)) {
      await phone.getByRole('textbox', { name, exact: true }).fill(text)
    }
    await press(phone, /^State/)
    await phone.getByText('AK', { exact: true }).click()

    const body = { errorMessages: ['No post to this address'] }
    server.faults.add({
      matching: 'POST /api/rest/profile/opt-in',
      reply: { status: 400, body },
      times: 1,
    })
    await goBack(phone)
    await press(phone, /^Keep as-is/, 'radio')
    await press(phone, 'USE SELECTED ADDRESS')
    await expect(phone.getByText('No post to this address')).toBeVisible()
    await press(phone, 'OK')
    expect(account()?.optIn).toBeUndefined()

    await goBack(phone)
    await expect(phone.getByRole('radio', { name: /^US Mail/ })).toBeChecked()
    await press(phone, 'USE SELECTED ADDRESS')
    await expect(phone.getByRole('heading', { name: 'General App Settings' })).toBeVisible()
    expect(account()?.optIn).toMatchObject({
      isOptedInForMail: true,
      address: { streetAddress1: '5 ELM ST', city: 'JUNEAU', stateAbbrev: 'AK' },
    })
  })

  await test.step('feedback leads back to the More tab, which shares the app', async () => {
    await goBack(phone)
    await press(phone, 'We Value your Feedback')
    await press(phone, 'NO')
    await expect(phone.getByText('Would you like to send us feedback?')).toBeVisible()
    await press(phone, 'YES')
    await press(phone, '2 Stars', 'radio')
    await press(phone, 'SEND')
    await press(phone, 'Okay')
    expect(server.store.get('submissions', 'feedback aroha')?.body).toMatchObject({ rating: 2 })
    await press(phone, 'Share App')
    await expect(phone.getByText(/Download now:\s+https:\/\/\S+\.example/)).toBeVisible()
  })
})
