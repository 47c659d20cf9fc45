/** The browser's web view, on the gallery's page, with pages that the journey serves itself. */
import { pageReporter } from '../App/platform/webView/pageScripts'

import { expect, type Page } from './app'
import { test } from './gallery'

const attempts = {
  page: 'parent.document.title',
  'page storage': 'parent.localStorage.length',
  storage: 'localStorage.length',
  cookies: 'document.cookie',
  database: 'indexedDB.open("any")',
  files: 'caches.keys()',
  address: 'top.location = "/elsewhere"',
}

async function whatReachesTheApp(phone: Page): Promise<string[]> {
  const frame = await (await phone.locator('iframe').elementHandle())?.contentFrame()
  if (!frame) throw new Error('No page is shown')
  const reached = []
  for (const [name, script] of Object.entries(attempts)) {
    const attempt = `(() => { try { ${script}; return true } catch { return false } })()`
    if (await frame.evaluate(attempt)) reached.push(name)
  }
  return reached
}

test('a page given as text reports its links and its height, and reaches nothing', async ({
  phone,
}) => {
  await phone.goto('/?gallery=webViews&state=0')
  const link = phone.frameLocator('iframe').getByRole('link')
  await expect(link).toBeInViewport({ ratio: 1 })
  await link.click()
  await expect(phone.getByText('Loaded. Last link: app://open?article=2')).toBeVisible()
  expect(await whatReachesTheApp(phone)).toEqual([])
})

test("a page of the app's own server can be browsed, and reaches nothing either", async ({
  phone,
}) => {
  const serve = (path: string, body: string) =>
    phone.context().route(path, (route) => route.fulfill({ contentType: 'text/html', body }))
  await serve('**/dev/screens', `${pageReporter}<a href="/cart">Cart</a>`)
  await serve('**/cart', `${pageReporter}Your cart`)
  await phone.goto('/?gallery=webViews&state=1')
  const page = phone.frameLocator('iframe')
  await expect(phone.getByText('Loaded.')).toBeVisible()
  expect(await whatReachesTheApp(phone)).toEqual([])

  // Only the page that is shown is listened to.
  await phone.evaluate(() => postMessage({ kind: 'link', url: `${location.origin}/forged` }, '*'))
  await page.getByText('Cart').click()
  await expect(page.getByText('Your cart')).toBeVisible()
  await phone.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('link', { name: 'Cart' })).toBeVisible()

  await phone.goto('/?gallery=webViews&state=2')
  await expect(phone.getByText('Failed.')).toBeVisible()
})
