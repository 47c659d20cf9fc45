/*
 * Builds the five tabs of the app, each a native stack around a single screen, under a tab bar of
 * the app's own. The stacks are made once when the module runs, and the navigator refers to them
 * by tab name. Both the bar and the screens are wrapped in `InCurrentLanguage`.
 */
import { type ComponentType } from 'react'
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createNativeStackNavigator } from '@react-navigation/native-stack'

import { BottomTabComponent } from '#/home'
import { InCurrentLanguage } from '#/i18n'
import { type TabName, type TabRoutes, tabs, type TabScreens } from '#/shell/navigation'

import { tabScreens } from './screens'

const Tab = createBottomTabNavigator<TabRoutes>()
const Stack = createNativeStackNavigator<TabScreens>()

/** Each tab is a stack of one screen, so that the screen has a route name of its own. */
function stackOf(name: keyof TabScreens): ComponentType {
  // Must not be called while drawing: each call returns a new component type, and React would take
  // down the tab's screen and mount it afresh.
  return function OneScreenStack() {
    return (
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => <InCurrentLanguage>{children}</InCurrentLanguage>}
      >
        <Stack.Screen name={name} getComponent={tabScreens[name]} />
      </Stack.Navigator>
    )
  }
}

/**
 * Typed by `TabName`, so a new tab without a stack does not compile.
 */
const stacks: Record<TabName, ComponentType> = {
  Baby: stackOf(tabs.Baby),
  Stats: stackOf(tabs.Stats),
  Shop: stackOf(tabs.Shop),
  Album: stackOf(tabs.Album),
  More: stackOf(tabs.More),
}

export function TabStack() {
  return (
    <Tab.Navigator
      screenOptions={{ headerShown: false }}
      tabBar={(props) => (
        <InCurrentLanguage>
          <BottomTabComponent {...props} />
        </InCurrentLanguage>
      )}
    >
      <Tab.Screen name="Baby" component={stacks.Baby} />
      <Tab.Screen name="Stats" component={stacks.Stats} />
      <Tab.Screen name="Shop" component={stacks.Shop} />
      <Tab.Screen name="Album" component={stacks.Album} />
      <Tab.Screen name="More" component={stacks.More} />
    </Tab.Navigator>
  )
}
