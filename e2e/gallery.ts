/** For journeys through the gallery: a phone on which the app itself has not been started. */
import { newPhone, type Page, test as appTest } from './app'

export const test = appTest.extend<{ phone: Page }>({
  phone: async ({ browser, server }, provide) => {
    const phone = await newPhone(browser, server.address)
    await provide(phone)
    await phone.close()
  },
})
