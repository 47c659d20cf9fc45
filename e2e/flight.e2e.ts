import { expect, test } from './app'
import { press } from './controls'
import { setInFront } from './phone'

/** Playwright's own zone can't be changed any more. */
test.use({ timezoneId: '' })

test('after a flight the app starts anew, and what is logged is of the day on the wall', async ({
  openAt,
  server,
}) => {
  const phone = await openAt('MyBabyScreen')
  const browser = await phone.context().newCDPSession(phone)
  await setInFront(phone, false)
  await browser.send('Emulation.setTimezoneOverride', { timezoneId: 'Pacific/Honolulu' })
  await Promise.all([phone.waitForEvent('load'), setInFront(phone, true)])

  await press(phone, 'tracking_button')
  await press(phone, 'OK')
  await press(phone, 'Diaper')
  await press(phone, 'Both_icon', 'radio')
  await press(phone, 'SAVE')
  await expect(phone.getByText('Your tracking has been successfully saved')).toBeVisible()
  const today = await phone.evaluate(() => new Date().toLocaleDateString('sv'))
  await expect
    .poll(() => server.store.all('trackings').filter(({ trackAt }) => trackAt.endsWith('-10:00')))
    .toMatchObject([{ trackingType: 4, trackAt: expect.stringMatching(`^${today}`) }])
  await expect
    .poll(() => server.store.get('accounts', 'nora')?.mother.timezone)
    .toBe('Pacific/Honolulu')
})
