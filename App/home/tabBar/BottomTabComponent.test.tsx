import { Text } from 'react-native'
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { analyticsLog } from '#/platform/analytics/index.web'
import { links } from '#/platform/links'
import { NavigationRoot, tabs } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { RemoteConfigActions } from '#/state/remoteConfig'
import { UserActions } from '#/state/user'
import { plainStore } from '#/testing/plainStore'

import { BottomTabComponent } from './BottomTabComponent'

const Tab = createBottomTabNavigator()

function show(shopInsideApp = true) {
  const store = plainStore()
  const shop = { locale: 'en_INT', shopURL: 'https://shop', 'inside-app': shopInsideApp }
  const market = { market: 'INT_B2C', locales: [shop], availableLocales: [] }
  store.dispatch(
    RemoteConfigActions.getRemoteConfigSuccess({
      markets: [{ ...market, supportedPumps: [], productLinks: [] }],
    }),
  )
  store.dispatch(UserActions.getUserProfileSuccess({ mother: { market: 'INT_B2C' } }))
  render(
    <Provider store={store}>
      <NavigationRoot background="white">
        <Tab.Navigator tabBar={(props) => <BottomTabComponent {...props} />}>
          {Object.keys(tabs).map((name) => (
            <Tab.Screen key={name} name={name}>
              {() => <Text>{`${name} in front`}</Text>}
            </Tab.Screen>
          ))}
        </Tab.Navigator>
      </NavigationRoot>
    </Provider>,
  )
  return store
}

const press = async (name: string) => {
  fireEvent.press(screen.getByRole('tab', { name }))
  await act(async () => {})
}

beforeEach(() => {
  analyticsLog.length = 0
  jest.spyOn(console, 'log').mockImplementation()
  jest.spyOn(links, 'open').mockResolvedValue()
})
afterEach(() => jest.restoreAllMocks())

test('a tab comes to the front; a press on the shop is counted and opens it afresh', async () => {
  const store = show()
  await press('STATS')
  expect(screen.getByText('Stats in front')).toBeVisible()
  expect(store.getState().home.isShopSelected).toBe(false)
  await press('SHOP')
  expect(screen.getByText('Shop in front')).toBeVisible()
  expect(store.getState().home.isShopSelected).toBe(true)
  expect(analyticsLog).toEqual([
    { event: 'button_click', parameters: { button: 'access_shop_from_navigation_bar' } },
  ])
})

test('a shop outside the app opens in the browser, over the dashboard', async () => {
  show(false)
  await press('STATS')
  await press('SHOP')
  expect(screen.getByRole('tab', { selected: true, name: 'MY BABY' })).toBeOnTheScreen()
  expect(links.open).toHaveBeenCalledWith('https://shop')
})

test('without any baby, every press leads to where one can be had', async () => {
  const store = show()
  act(() => void store.dispatch(UserActions.updateUserRole('NONE')))
  await press('SHOP')
  expect(screen.getByText('More in front')).toBeVisible()
  expect(store.getState().app.showCgRevokePopup).toBe(true)
  expect(store.getState().home.isShopSelected).toBe(false)

  // Added without a network, so the server can't know.
  act(() => void store.dispatch(HomeActions.setSelectedBaby({ babyId: 'ida' })))
  await press('STATS')
  expect(screen.getByText('Stats in front')).toBeVisible()
})

test('entries can be added from the first baby on, also while the babies are asked for', () => {
  const store = show()
  const button = () => screen.queryByRole('button', { name: 'tracking_button' })
  expect(button()).toBeNull()
  act(() => void store.dispatch(HomeActions.setSelectedBaby({ babyId: 'ida' })))
  act(() => void store.dispatch(HomeActions.getMyBabies()))
  expect(button()).toBeOnTheScreen()
  act(() => void store.dispatch(HomeActions.setSelectedBaby({})))
  expect(button()).toBeOnTheScreen()
})
