/**
 * What every journey starts from: a server of its own with the built app and the sample families,
 * and as many phones as it needs. The setting APP_FOLDER names another build of the app.
 *
 *     test('...', async ({ server, openPhone }) => {
 *       const phone = await openPhone('Nora')
 *       server.faults.add({ matching: 'POST /api/', reply: 'vanish' })
 */
import { expect as baseExpect, type Page, test as base } from '@playwright/test'

import { type RouteName, type Routes } from '#/shell/navigation/routes'

import { type LocalServer, startServer } from '../dev/server/server'
import { newPhone, openScreen, type PhoneOptions } from './phone'
import { type TemperName } from '../dev/server/temper'

export { newPhone, type Page }

/** Patient: a machine with other work to do slows several journeys at once down a great deal. */
export const expect = baseExpect.configure({ timeout: 45_000 })

interface Fixtures {
  /** Chosen with `test.use({ temper: 'bare' })`. */
  temper: TemperName
  server: LocalServer
  /** A browser with nothing stored, on the start screen, or signed in with the account of that name. */
  openPhone: (account?: string, options?: PhoneOptions) => Promise<Page>
  /** A phone that is signed in, as Nora unless said otherwise, and shows that route: the quick way. */
  openAt: <Name extends RouteName>(
    route: Name,
    options?: PhoneOptions & { params?: Routes[Name]; account?: string },
  ) => Promise<Page>
}

export const test = base.extend<Fixtures>({
  temper: ['helpful', { option: true }],

  server: async ({ temper }, provide, testInfo) => {
    const server = await startServer({
      appFolder: process.env.APP_FOLDER ?? 'dist/web',
      dataFile: testInfo.outputPath('records.jsonl'),
      sampleDays: 14,
      temper,
    })
    await provide(server)
    await server.close()
  },

  openPhone: async ({ browser, server }, provide) => {
    const phones: Page[] = []
    await provide(async (account, options) => {
      const phone = await newPhone(browser, server.address, options)
      phones.push(phone)
      await phone.goto('/')
      if (account) {
        await signIn(phone, account)
        await expect(phone.getByText('MY BABY')).toBeVisible()
      }
      return phone
    })
    for (const phone of phones) await phone.close()
  },

  openAt: async ({ browser, server }, provide) => {
    const phones: Page[] = []
    await provide(async (route, { params, account = 'nora', ...options } = {}) => {
      const phone = await newPhone(browser, server.address, options)
      phones.push(phone)
      await openScreen(phone, { route, params, account }, options)
      return phone
    })
    for (const phone of phones) await phone.close()
  },
})

/** Presses the start screen's button, which opens the identity provider's page in a window of its own. */
export async function openSignInPage(phone: Page): Promise<Page> {
  const opening = phone.waitForEvent('popup')
  await phone.getByRole('button', { name: 'CONTINUE' }).click()
  const page = await opening
  await page.waitForURL(/oidc/)
  return page
}

/** Chooses the account of that name on the provider's page. */
export async function signIn(phone: Page, account: string): Promise<void> {
  const page = await openSignInPage(phone)
  await page.getByRole('button', { name: account }).click()
}
