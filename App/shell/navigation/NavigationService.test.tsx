import { type ComponentType } from 'react'
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { NavigationContainer, useFocusEffect } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render } from '@testing-library/react-native'

import { type AppNavigation, useAppNavigation } from './hooks'
import { NavigationService } from './NavigationService'
import { type RouteName, type Routes, tabs } from './routes'

let screenInFront: AppNavigation

function Screen() {
  const navigation = useAppNavigation()
  useFocusEffect(() => {
    screenInFront = navigation
  })
  return null
}

const Root = createNativeStackNavigator()
const Tab = createBottomTabNavigator()
const Inner = createNativeStackNavigator()

/** Each tab is a stack of one screen, opened when it is first shown. */
const tabStacks = Object.entries(tabs).map(([tab, name]): [string, ComponentType] => [
  tab,
  function TabStack() {
    return (
      <Inner.Navigator>
        <Inner.Screen name={name} component={Screen} />
      </Inner.Navigator>
    )
  },
])

function Tabs() {
  return (
    <Tab.Navigator>
      {tabStacks.map(([tab, TabStack]) => (
        <Tab.Screen key={tab} name={tab} component={TabStack} />
      ))}
    </Tab.Navigator>
  )
}

const above: RouteName[] = ['TrackingScreen', 'BlePumpDetailScreen', 'ArticleDetailsScreen']

function renderApp() {
  render(
    <NavigationContainer<Routes>
      ref={(container) => NavigationService.setTopLevelNavigator(container)}
      onUnhandledAction={() => {}}
    >
      <Root.Navigator>
        <Root.Screen name="Tabs" component={Tabs} />
        {above.map((name) => (
          <Root.Screen key={name} name={name} component={Screen} />
        ))}
      </Root.Navigator>
    </NavigationContainer>,
  )
}

const inFront = () => NavigationService.getNavigator()?.getCurrentRoute()?.name
const openScreens = () =>
  NavigationService.getNavigator()
    ?.getRootState()
    ?.routes.map(({ name }) => name)

const go = (...steps: (() => void)[]) => steps.forEach((step) => act(step))

test('requests before the first container are ignored', () => {
  expect(() => NavigationService.navigate('TrackingScreen')).not.toThrow()
  expect(NavigationService.getNavigator()).toBeNull()
})

test('a tab screen comes to the front from above the tabs, also when its tab was never opened', () => {
  renderApp()
  go(
    () => NavigationService.navigate('TrackingScreen'),
    () => NavigationService.navigate('StatsScreen', { openListView: true }),
  )
  expect(NavigationService.getNavigator()?.getCurrentRoute()).toMatchObject({
    name: 'StatsScreen',
    params: { openListView: true },
  })
  expect(openScreens()).toEqual(['Tabs'])
  go(() => screenInFront.navigate('More'))
  expect(inFront()).toBe('MoreScreen')
  expect(NavigationService.getCurrentRoute(NavigationService.getNavigator()?.getRootState())).toBe(
    'MoreScreen',
  )
})

test('an open screen comes back instead of a second one', () => {
  renderApp()
  go(
    () => NavigationService.navigate('TrackingScreen'),
    () => NavigationService.navigate('ArticleDetailsScreen', { articleId: 1 }),
    () => screenInFront.navigate('TrackingScreen'),
  )
  expect(openScreens()).toEqual(['Tabs', 'TrackingScreen'])
})

test('replace starts the screen in front anew', () => {
  renderApp()
  go(
    () => NavigationService.navigate('ArticleDetailsScreen', { articleId: 1 }),
    () => NavigationService.replace('ArticleDetailsScreen', { articleId: 2 }),
  )
  expect(openScreens()).toEqual(['Tabs', 'ArticleDetailsScreen'])
  expect(NavigationService.getNavigator()?.getCurrentRoute()?.params).toEqual({ articleId: 2 })
})

test('the way to another tab from anywhere: close what lies above the tabs, then switch', () => {
  renderApp()
  go(
    () => NavigationService.popToTopStack(),
    () => NavigationService.navigate('BlePumpDetailScreen', {}),
    () => NavigationService.navigate('TrackingScreen'),
    () => NavigationService.jumpTo('Stats'),
  )
  expect(inFront()).toBe('TrackingScreen')
  go(
    () => NavigationService.popToTopStack(),
    () => NavigationService.jumpTo('Stats'),
  )
  expect(inFront()).toBe('StatsScreen')
})
