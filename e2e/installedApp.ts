/** For journeys that start the app without a network. */
import { type LocalServer } from '../dev/server/server'
import { expect, type Page } from './app'

/** A phone has the app's own files whatever becomes of its network. */
export async function installApp(phone: Page, { address }: LocalServer) {
  await phone.context().route(
    ({ pathname }) => !/^\/(api|oidc)\//.test(pathname),
    async (route) => {
      const { pathname } = new URL(route.request().url())
      const reply = await fetch(new URL(pathname, address))
      const body = Buffer.from(await reply.arrayBuffer())
      await route.fulfill({
        status: reply.status,
        headers: Object.fromEntries(reply.headers),
        body,
      })
    },
  )
}

/** The browser now and then gives up a page that comes from the journey itself. */
export async function reload(phone: Page) {
  await expect(() => phone.reload()).toPass()
}
