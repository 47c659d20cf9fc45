/** Every sample of every route (`dev/server/screens/samples`) shows its own screen, loaded and sound. */
import { type ScreenName } from '#/shell/navigation/routes'

import { isSignedOutRoute } from '../dev/address/opening'
import { addAlbumFamily } from '../dev/server/samples/album'
import { allSamples, type RouteSample } from '../dev/server/screens/routeSamples'
import { expect, newPhone, type Page, test } from './app'
import { type Finding } from './findings'
import { goTo, hardLooks, openScreen, toursOf } from './phone'
import { ScreenWatch } from './ScreenWatch'

/** They show a spinner until the provider's page, or the registration of the pump, is answered. */
const waitingRoutes: ScreenName[] = ['LoginScreen1', 'BleConnectionCompleteScreen']

/** Two steps of a pump's set-up give way to the next one as soon as they can. */
async function keepInFront(phone: Page, route: ScreenName) {
  // Neither on nor off, so the screen doesn't ask to switch it on.
  const adapter = route === 'BleSetupScreen' ? 'Resetting' : 'PoweredOn'
  await phone.evaluate((state) => localStorage.setItem('bluetooth:adapter', state), adapter)
  if (route !== 'BleConnectionCompleteScreen') return
  await phone.route('**/rest/pumps', async (call) => {
    if (call.request().method() !== 'POST') await call.continue()
  })
}

const isOutside = ({ route, account }: RouteSample) => !account || isSignedOutRoute(route)

const phoneOf = (sample: RouteSample) =>
  `${sample.account ?? 'nobody'} ${isOutside(sample) ? 'outside' : 'in'} the app`

/** A sign-in that is given up is reported as an error, so no screen comes after it. */
const comesLast = ({ route }: RouteSample) => Number(route === 'LoginScreen1')

const staying = allSamples
  .filter(({ closesItself }) => !closesItself)
  .sort((a, b) => comesLast(a) - comesLast(b))

const rounds = [
  ['de', staying],
  ['ar', staying.filter(({ isOrdinary }) => isOrdinary)],
] as const

for (const [language, samples] of rounds) {
  for (const tour of toursOf(samples, phoneOf, 16)) {
    const [first] = tour
    const { account } = first
    const name = `${first.route} and ${tour.length - 1} more (${language}, ${phoneOf(first)})`
    test(`routes open: ${name}`, async ({ browser, server }) => {
      test.slow()
      if (account === 'hanna' || account === 'paul') addAlbumFamily(server.store)
      const phone = await newPhone(browser, server.address, hardLooks[language])
      const watch = new ScreenWatch(phone)
      const start = isOutside(first) ? 'StartScreen' : 'MyBabyScreen'
      await openScreen(phone, { route: start, account }, hardLooks[language])
      await watch.loads()

      for (const { route, title, openingIn } of tour) {
        await keepInFront(phone, route)
        await goTo(phone, { route, params: openingIn(server.store).params })
        const expected = { route, waits: waitingRoutes.includes(route) }
        expect.soft(await watch.faultsOf(expected), `${route}: ${title}`).toEqual([])

        // A screen that opens with a dialog is checked behind it too.
        const lastAnswer = phone.locator('[aria-modal=true]').getByRole('button').last()
        if (await lastAnswer.isVisible()) {
          await lastAnswer.click()
          expect.soft(await watch.faultsOf(expected), `${route}, behind its dialog`).toEqual([])
        }
      }
      await phone.close()
    })
  }
}

test('each way in which a route can fail to open is noticed', async ({ openAt, server }) => {
  test.slow()
  const phone = await openAt('HelpScreen')
  const watch = new ScreenWatch(phone)
  const kindsAt = async (route: ScreenName, patience?: number) => [
    ...new Set((await watch.faultsOf({ route, patience })).map(({ kind }) => kind)),
  ]
  expect(await kindsAt('HelpScreen')).toEqual([])
  expect(await kindsAt('FaqScreen')).toEqual(['other screen'])

  const planted: [html: string, kind: Finding['kind']][] = [
    ['generic.save', 'raw text'],
    ['NaNml', 'raw text'],
    ['<input aria-label="Amount" value="NaN" style="height: 44px">', 'raw text'],
    ['<span role="img" aria-label="undefined weeks"></span>', 'raw text'],
    ['<div style="width: 70px; height: 8px; overflow: hidden">Some</div>', 'cut'],
    [
      '<div style="width: 20px; overflow: hidden; text-overflow: ellipsis">Some</div>',
      'limited lines',
    ],
    ['<img width="50" height="50">', 'axe'],
    ['<img alt="" src="data:," onerror="console.error(`Planted`)">', 'page error'],
    ['<img alt="" src="data:," onerror="Promise.reject(Error(`Planted`))">', 'page error'],
    ['<style>#root { display: none }</style>', 'blank'],
  ]
  const place = await phone.evaluateHandle(() => {
    const element = document.body.appendChild(document.createElement('div'))
    element.style.cssText = 'position: fixed; bottom: 0'
    return element
  })
  for (const [html, kind] of planted) {
    await place.evaluate((element, content) => (element.innerHTML = content), html)
    expect.soft(await kindsAt('HelpScreen'), html).toEqual([kind])
  }
  await place.evaluate((element) => element.remove())

  server.faults.add({ matching: 'questionnaire', reply: 'refuse' })
  await goTo(phone, { route: 'BreastfeedingConfidenceSuccess', params: { questionnaireId: 'a' } })
  expect(await kindsAt('BreastfeedingConfidenceSuccess')).toEqual(['error shown'])

  // Without its entry the screen throws, and the error boundary takes the app's place.
  await goTo(phone, { route: 'EditSleepScreen' })
  expect(await kindsAt('EditSleepScreen')).toEqual(['other screen', 'page error'])
  await phone.getByRole('button').click()
  await expect(phone.getByText('MY BABY')).toBeVisible()

  await phone.route('**/questionnaire/**', () => undefined)
  await goTo(phone, { route: 'BreastfeedingConfidenceScreen' })
  expect(await kindsAt('BreastfeedingConfidenceScreen', 0)).toEqual(['still loading'])
  await goTo(phone, { route: 'HelpScreen' })
  expect(await kindsAt('HelpScreen', 0), 'a read without a spinner').toEqual(['still loading'])
})
