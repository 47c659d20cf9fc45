/** The screens of a signed-in user: the tabs, and every other screen above them. */
import { type ReactNode, useEffect } from 'react'
import { createNativeStackNavigator } from '@react-navigation/native-stack'

import { useAppearance } from '#/components/appearance'
import { InCurrentLanguage } from '#/i18n'
import { notifications } from '#/platform/notifications'
import { endEntries } from '#/services/babies/betweenEntries'
import {
  type AppRoutes,
  NavigationRoot,
  NavigationService,
  rememberTab,
  tabs,
} from '#/shell/navigation'
import { namesOf } from '#/shell/namesOf'

import { handleBackgroundNotification } from './backgroundNotifications'
import { linking } from './linking'
import { screens } from './screens'
import { TabStack } from './TabStack'

/**
 * Tabs is registered first and no initial route is named, so the stack starts there unless a link
 * leads elsewhere.
 */
const Stack = createNativeStackNavigator<AppRoutes>()

/** From these the user comes to the dashboard anew. */
const otherTabs: readonly (string | undefined)[] = [tabs.Stats, tabs.Shop, tabs.Album, tabs.More]

/**
 * Runs on every change of the navigation state. Only Stats, Shop, Album and More end the run of
 * entries; a screen above the tabs does not, so an entry form can open and close without ending
 * it.
 */
function noteScreenInFront() {
  const inFront = NavigationService.routeInFront()
  rememberTab(inFront)
  if (otherTabs.includes(inFront)) endEntries()
}

/**
 * Reaches the screens of the group alone; the tabs are registered outside it and do not get this
 * wrapper.
 */
const inCurrentLanguage = ({ children }: { children: ReactNode }) => (
  <InCurrentLanguage>{children}</InCurrentLanguage>
)

/**
 * What onBackgroundEvent returns serves as the effect's cleanup, and the empty dependencies keep
 * it to one registration per mount. The screens table is the single source of the other routes,
 * and getComponent fetches a component only when its screen is first drawn.
 */
export function AppStack() {
  const { surface } = useAppearance()
  useEffect(() => notifications.onBackgroundEvent(handleBackgroundNotification), [])
  return (
    <NavigationRoot background={surface} linking={linking} onStateChange={noteScreenInFront}>
      <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
        <Stack.Screen name="Tabs" component={TabStack} />
        <Stack.Group screenLayout={inCurrentLanguage}>
          {namesOf(screens).map((name) => (
            <Stack.Screen key={name} name={name} getComponent={screens[name]} />
          ))}
        </Stack.Group>
      </Stack.Navigator>
    </NavigationRoot>
  )
}
