/*
 * Opens the account's menu for a family and checks where it depends on data: the market's
 * addresses behind two rows, and the short menu once no baby is left. The data is prepared before
 * the screen opens, so that its first drawing already goes by it.
 */
import { screen } from '@testing-library/react-native'

import english from '#/i18n/texts/en.json'
import { analyticsLog } from '#/platform/analytics/index.web'
import { openedAddresses } from '#/platform/links/index.test-twin'
import { keepBabies } from '#/services/babies/keepBabies'
import { type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { readRecords } from '#/storage/reads'
import { openScreen } from '#/testing/screens'
import { press, settled, startFamily } from '#/testing/visits'

import { MoreScreen } from './MoreScreen'

let app: TestApp
beforeEach(async () => {
  app = await startFamily()
})
// Puts back the text table that a test has replaced, which other tests would otherwise read.
afterEach(() => {
  jest.restoreAllMocks()
  return app.stop()
})

async function open() {
  // Its own route would lead to the stand-in for the tabs.
  await openScreen(app, MoreScreen, 'SettingScreen')
  await settled()
}

test("rows for the shop and the stores open the market's addresses", async () => {
  jest.replaceProperty(english.MoreList, 'moreSecondListData', [
    { selectedImage: 'onlineShop', title: 'Shop' },
    { selectedImage: 'storeLocator', title: 'Stores' },
  ])
  await open()
  await press('Shop')
  await press('Stores')
  // The whole list is compared, so an additional address or another order fails too.
  expect(openedAddresses).toEqual([
    expect.stringMatching(/shop/i),
    expect.stringMatching(/stores/i),
  ])
  expect(analyticsLog).toContainEqual({
    event: 'store_locator',
    parameters: { store_locator_accessed: 'successful' },
  })
})

test('babies that the server marks as deleted leave the phone, and the menu gets short', async () => {
  const babies = app.store.getState().home.babies?.map((baby) => ({ ...baby, isDeleted: true }))
  app.server.faults.add({
    matching: 'GET /api/rest/babies',
    reply: { status: 200, body: { babies } },
  })
  await app.send(HomeActions.getMyBabies())
  // No screen is open yet, so the test itself hands the server's answer to storage.
  await keepBabies(app.store, app.store.getState().home.babies ?? [])
  expect(await readRecords('AddBaby')).toEqual([])
  expect(app.store.getState().home.selected_baby).toEqual({})

  await open()
  // Every button of the screen counts, so a surplus row in either list fails.
  expect(screen.getAllByRole('button')).toHaveLength(3)
})
