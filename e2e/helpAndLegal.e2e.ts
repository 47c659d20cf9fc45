import { expect, newPhone, type Page, test } from './app'
import { button } from './controls'

const pageOf = (phone: Page) => phone.frameLocator('iframe')

/** The address that a press opens outside the app. */
async function openedBy(phone: Page, target: ReturnType<Page['locator']>): Promise<string> {
  await phone
    .context()
    .route(/^https:/, (route) => route.fulfill({ contentType: 'text/html', body: 'Outside' }))
  const opening = phone.context().waitForEvent('page')
  await target.click()
  const outside = await opening
  await outside.waitForURL(/^http/)
  const address = outside.url()
  await outside.close()
  return address
}

test('the terms can be read before the sign-in, in Arabic and in the dark', async ({
  browser,
  server,
}) => {
  const phone = await newPhone(browser, server.address, { locale: 'ar-SA', colorScheme: 'dark' })
  await phone.goto('/')
  await phone.getByRole('link').click()

  const body = pageOf(phone).locator('body')
  await expect(body).toContainText('هذه صفحة مؤقتة')
  await expect(body).toHaveCSS('direction', 'rtl')
  await expect(body).toHaveCSS('background-color', 'rgb(0, 0, 0)')
  expect(await openedBy(phone, body.getByRole('link'))).toBe(
    'https://www.lunova.example/international/privacy',
  )
  await expect(body).toContainText('هذه صفحة مؤقتة')

  await phone.getByRole('button').click()
  await expect(phone.locator('iframe')).toBeHidden()
  await expect(phone.getByRole('link')).toBeVisible()
  await phone.close()
})

test('the More tab leads to the help of her market, and to every legal page', async ({
  openAt,
}) => {
  const phone = await openAt('MoreScreen', { account: 'aroha' })
  const back = () => button(phone, 'Back').click()

  await button(phone, 'Help').click()
  const rows = phone.getByRole('group', { name: 'List Item' }).getByRole('button')
  await expect(rows).toHaveText(['Problem Solver', 'Customer Service'])
  expect(await openedBy(phone, rows.last())).toContain('/pages/Contact')
  await back()

  await button(phone, 'Legal').click()
  await button(phone, 'Imprint').click()
  await expect(phone.getByText(/^Version Number : \d+\.\d+\.\d+$/)).toBeVisible()
  await expect(pageOf(phone).getByText('Publisher of this app')).toBeVisible()
  await back()
  await button(phone, 'Privacy & Cookie Policy').click()
  await expect(pageOf(phone).getByText('Privacy, cookies and terms of use')).toBeVisible()
  await back()
  await button(phone, /^Free and Open Source/).click()
  expect(await openedBy(phone, button(phone, 'KNOW MOREapisauce'))).toContain('apisauce')
})
