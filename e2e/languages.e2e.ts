/** Every language is chosen in the settings and then read on the narrowest phone. */
import { entryOf, tableOf } from '#/i18n/tables'
import english from '#/i18n/texts/en.json'
import { type RouteName } from '#/shell/navigation/routes'

import { findTarget } from '../dev/look/target'
import { expect, type Page, test } from './app'
import { isFault, layoutFindings, settle, textFindings } from './findings'
import { crampedPhone, goTo, openScreen } from './phone'

/** Each with what is pressed on it afterwards. */
const screens: [route: RouteName, ...presses: string[]][] = [
  ['MyBabyScreen'],
  ['TrackingScreen', 'notifications.ok'],
  ['BreastFeedingPumpingScreen'],
  ['StatsScreen', 'fancy_popup.not_now', 'stats_screen.dashboard'],
  ['MoreScreen'],
  ['ChecklistScreen', 'css=[role=button]@2'],
  ['ImprintScreen'],
]

async function expectReadable(phone: Page, what: string) {
  await settle(phone)
  const findings = [...(await layoutFindings(phone)), ...(await textFindings(phone))]
  expect.soft(findings.filter(isFault), what).toEqual([])
}

for (const { countryCode: language, countryName } of english.CountriesList.countriesListData) {
  test(`the app speaks ${countryName}`, async ({ openAt }) => {
    test.slow()
    const phone = await openAt('Languages', { viewport: crampedPhone.viewport })
    await phone.getByRole('radio', { name: countryName }).click()
    if (language === 'ar') {
      const restart = phone.getByRole('button', { name: 'Reload it' })
      await Promise.all([phone.waitForEvent('load'), restart.click()])
      await openScreen(phone, { route: 'Languages' })
    }
    await goTo(phone, { route: 'MoreScreen' })
    const more = String(entryOf(tableOf(language), 'tab_bar.more'))
    await expect(phone.getByRole('tab', { name: more })).toBeVisible()

    for (const [route, ...presses] of screens) {
      await goTo(phone, { route })
      await expectReadable(phone, route)
      for (const target of presses) {
        await (await findTarget(phone, target, language, 'button')).click()
        await expectReadable(phone, `${route}, after ${target}`)
      }
    }
  })
}
