/**
 * On the smallest phone no text is cut, no target is too small, and axe finds nothing serious.
 * `routes.e2e.ts` checks each screen as it opens with sample data; a line of `places` checks what
 * presses bring up on it, or how it copes with awkward values.
 */
import { readdirSync } from 'node:fs'

import { type RouteName } from '#/shell/navigation/routes'

import { isSignedOutRoute } from '../dev/address/opening'
import { findTarget } from '../dev/look/target'
import { allSamples } from '../dev/server/screens/routeSamples'
import { expect, newPhone, type Page, test } from './app'
import { faultsOf, settle } from './findings'
import { crampedPhone, goTo, hardLooks, phoneQuery, toursOf } from './phone'

interface Place {
  route: RouteName
  /** In place of those of the route's ordinary sample. */
  params?: object
  account?: string
  asksForRating?: boolean
  /** Its presses change what later places would show, such as the language. */
  changesPhone?: boolean
  /** Texts' keys or selectors, as for `npm run look`. What shows is checked after each press. */
  presses?: string[]
}

const dateBox = 'css=[aria-label*=","]'

const bag = {
  ...{ id: 'bag', containerType: 2, number: 1234, location: 2, tray: 12, amount: 120, unit: 'ml' },
  ...{ trackAt: '2026-01-01T10:00:00Z', expireAt: '2099-01-01T10:00:00Z', movedAt: '' },
  ...{ trackingMethod: 2, createdFrom: '', isExpired: false },
  ...{ isConsumed: false, consumedBy: '', consumedAt: '' },
}

/** An entry to edit. What it lacks, the screen has to do without. */
const toEdit = (values: object, isEditable = true) => ({
  item: { id: 'entry', trackAt: bag.trackAt, memberId: 'nora', ...values },
  isEditable,
})

const places: Place[] = [
  { route: 'ProfileSetupScreen', account: 'mira', presses: ['profileSetup.mom'] },
  {
    route: 'LoginScreen2',
    presses: ['login.forgot_your_password'],
  },
  { route: 'OptedSetupScreen', presses: ['profileSetup2.yes', 'opted.state'] },
  { route: 'PumpSetupScreen', presses: ['profileSetup2.yes', 'profileSetup2.other'] },
  { route: 'MyBabyScreen', presses: ['my_baby.switch'] },
  { route: 'MyBabyScreen', asksForRating: true, presses: ['feedback_popup.no'] },
  {
    route: 'ArticleDetailsScreen',
    presses: ['accessibility_labels.favourite_label', 'css=[aria-pressed=true]'],
  },
  {
    route: 'TestsScreen',
    presses: [
      'tests.test_bca_title',
      'css=[role=radio]',
      'css=[role=radio]@9',
      'css=[role=radio]@13',
      'generic.submit',
    ],
  },
  { route: 'ContentPersonalizationScreen', presses: ['css=[role=radio]', 'css=[role=checkbox]'] },
  {
    route: 'StatsScreen',
    presses: [
      'fancy_popup.not_now',
      'caregivers.filters',
      'login.cancel',
      'stats_screen.dashboard',
    ],
  },
  {
    route: 'AlbumScreen',
    presses: [
      'accessibility_labels.share_label',
      'login.cancel',
      'css=[aria-label*=_Picture_]',
      'accessibility_labels.delete',
    ],
  },
  {
    route: 'FancyConfigurationScreen',
    presses: ['css=[role=switch]', 'css=[role=switch]@4', 'fancy_configuration.generate'],
  },
  { route: 'StatsExportListScreen', presses: ['stats_list_export.export_button_title'] },
  { route: 'MoreScreen', presses: ['more.feedback_title'] },
  {
    route: 'SettingScreen',
    changesPhone: true,
    presses: ['css=[role=button]@2', 'css=[role=radio]@4'],
  },
  { route: 'Notifications', account: 'grace', presses: ['accessibility_labels.email_newsletters'] },
  {
    route: 'Feedback',
    presses: ['css=[role=radio]@4', 'feedback.button_text'],
  },
  { route: 'VoiceControlTutorial', presses: ['profileSetup.next'] },
  { route: 'ReminderScreen', presses: ['tracking.addNew', 'tracking.fixedTime'] },
  {
    route: 'ChecklistScreen',
    presses: ['css=[role=button]@2', 'css=[role=switch]', 'checklist.add_item'],
  },
  {
    route: 'LegalScreen',
    presses: ['legal.imprint', 'accessibility_labels.back_label', 'legal.privacy_terms_conditions'],
  },
  { route: 'BabiesScreen', presses: ['Ida', 'accessibility_labels.change_image'] },
  { route: 'AddBabyScreen', presses: ['addBaby.upload'] },
  { route: 'MotherInfoScreen', presses: ['mom_information.delete_account'] },
  { route: 'CareGiversScreen', presses: ['Jonas', 'generic.delete'] },
  { route: 'AddCareGiverScreen', presses: ['caregivers.relationship'] },
  {
    route: 'BreastFeedingScreen',
    params: { isBothPressed: true },
    presses: [
      'breastfeeding_pump.bad',
      'tracking.bad_session_popup_option2',
      'accessibility_labels.down_label',
    ],
  },
  {
    route: 'BottleTrackingScreen',
    presses: ['accessibility_labels.mix_milk_selector', 'generic.save'],
  },
  { route: 'FreezerTrackingScreen', presses: ['virtual_freezer.quick', 'generic.save'] },
  { route: 'MoveMilkInventory', params: { inventoryItems: [bag] }, presses: ['css=[role=radio]'] },
  { route: 'EditVirtualFreezerInventory', params: { data: bag, isFrom: 'bottleTracking' } },
  { route: 'NappyTrackingScreen', presses: [dateBox, 'login.cancel', `${dateBox}@2`] },
  { route: 'PictureTrackingScreen', presses: ['accessibility_labels.picture_view'] },
  { route: 'WeightScreen', params: { amount: 12.345 } },
  {
    route: 'EditBreastfeedingScreen',
    params: toEdit({ durationLeft: 600 }),
    presses: ['generic.delete'],
  },
  {
    route: 'EditPumpingScreen',
    params: toEdit({ pumpId: 'pump', devicePhase: 0, devicePattern: 0, inventory: bag }),
  },
  { route: 'EditBottleTrackingScreen', params: toEdit({ feedType: 2, amountTotal: 120 }) },
  { route: 'EditNappyTrackingScreen', params: toEdit({ batchType: 3 }, false) },
  { route: 'EditSleepScreen', params: toEdit({}), presses: ['css=[aria-label$="00:00:00"]'] },
  { route: 'EditPictureTrackingScreen', params: toEdit({ picture: 'lost' }, false) },
  { route: 'EditWeightScreen', params: toEdit({ weight: 12345, weightUnit: 'gram' }) },
  { route: 'EditGrowthScreen', params: toEdit({ height: 20.5, heightUnit: 'inch' }) },
  { route: 'EditContractionScreen', params: toEdit({ isMother: true, durationTotal: 3725 }) },
  { route: 'SleepScreen', presses: ['sleep.start', 'generic.cancel'] },
  { route: 'ContractionScreen', presses: ['sleep.start', 'sleep.stop'] },
  {
    route: 'BreastFeedingPumpingScreen',
    params: { saveToVirtualStorage: true },
    presses: ['generic.save', 'volume_popup.save_without_amount'],
  },
  {
    route: 'MorePumpListScreen',
    presses: [
      'pump_list_setting.setup_new_pump',
      'Kinvo',
      'startup.continue',
      'bluetooth.remove_pump',
    ],
  },
  {
    route: 'BlePumpDetailScreen',
    params: { item: { name: 'Orrin Tavlo Hands-free' } },
    presses: ['#download-1', '#play-1'],
  },
  { route: 'OfflineSessionScreen', params: { trackingIds: [] } },
]

const needsOwnPhone = ({ route, account, asksForRating, changesPhone }: Place) =>
  Boolean(account || asksForRating || changesPhone || isSignedOutRoute(route))

const tours = toursOf(places, (place) => needsOwnPhone(place) && place, 8)

const nameOf = ({ route, presses = [] }: Place) => [route, ...presses].join(' > ')

async function expectFit(phone: Page, what: string) {
  await settle(phone)
  expect.soft(await faultsOf(phone), what).toEqual([])
}

for (const [language, look] of Object.entries(hardLooks)) {
  test.describe(`everything fits (${language})`, () => {
    for (const tour of tours) {
      test(tour.map(nameOf).join(', '), async ({ openAt, server }) => {
        test.slow()
        server.store.put('milkContainers', { ...bag, memberId: 'nora', familyId: 'nora' })
        let phone: Page | undefined
        for (const { route, presses = [], ...options } of tour) {
          const sample = allSamples.find((each) => each.route === route)
          const params = options.params ?? sample?.openingIn(server.store).params
          if (phone) await goTo(phone, { route, params })
          else phone = await openAt(route, { ...look, ...options, params })
          if (options.params || options.asksForRating) await expectFit(phone, route)
          else await settle(phone)
          for (const target of presses) {
            await (await findTarget(phone, target, language, 'button')).click()
            await expectFit(phone, `${route}, after ${target}`)
          }
        }
      })
    }

    test('the start, offline and during maintenance', async ({ browser, server }) => {
      const phone = await newPhone(browser, server.address, look)
      await phone.goto(`/?${new URLSearchParams(phoneQuery(look))}`)
      await findTarget(phone, 'startup.continue', language, 'button')
      await expectFit(phone, 'start')

      await phone.context().setOffline(true)
      await findTarget(phone, 'generic.no_internet', language, 'button')
      await expectFit(phone, 'offline')
      await phone.context().setOffline(false)

      const body = { maintenance: { show: true }, interfaceUrls: {} }
      server.faults.add({ matching: 'config/v4', reply: { status: 200, body } })
      await phone.reload()
      await findTarget(phone, 'maintenancescreen.text1', language, 'button')
      await expectFit(phone, 'maintenance')
      await phone.close()
    })
  })
}

/** Each group of the gallery has a file of its name. */
const groups = readdirSync('dev/gallery').flatMap(
  (file) => /^([a-z]\w*)\.tsx$/.exec(file)?.[1] ?? [],
)

for (const gallery of groups) {
  test(`everything fits in the gallery: ${gallery}`, async ({ browser, server }) => {
    test.slow()
    const phone = await newPhone(browser, server.address, crampedPhone)
    const open = async (page: Record<string, string>) => {
      const query = { gallery, language: 'de', ...phoneQuery(crampedPhone), ...page }
      await phone.goto(`/?${new URLSearchParams(query)}`)
      await phone.getByTestId('page').waitFor()
    }
    await open({})
    // States that fill the screen have a page each.
    const states = await phone.getByTestId('state-link').allTextContents()
    if (states.length === 0) await expectFit(phone, gallery)
    for (const [state, name] of states.entries()) {
      await open({ state: String(state) })
      await expectFit(phone, name)
    }
    await phone.close()
  })
}

test('a click on a row of a wheel chooses it, and a drag is no click', async ({
  browser,
  server,
}) => {
  const phone = await newPhone(browser, server.address)
  await phone.goto('/?gallery=wheels&state=1')
  const hours = phone.getByRole('slider').first()
  await expect(hours).toHaveAttribute('aria-valuenow', '7')
  const box = await hours.boundingBox()
  if (!box) throw new Error('The wheel is not on the screen.')
  const [x, middle, row] = [box.x + box.width / 2, box.y + box.height / 2, box.height / 5]

  await phone.mouse.click(x, middle + 2 * row)
  await expect(hours).toHaveAttribute('aria-valuenow', '9')

  await phone.mouse.move(x, middle - 2 * row)
  await phone.mouse.down()
  await phone.mouse.move(x, middle - row, { steps: 5 })
  await phone.mouse.up()
  await settle(phone)
  await expect(hours).toHaveAttribute('aria-valuenow', '8')
  await phone.close()
})
