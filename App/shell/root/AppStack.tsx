/** The screens of a signed-in user: the tabs, and every other screen above them. */
import { type ReactNode, useEffect } from 'react'
import { createNativeStackNavigator } from '@react-navigation/native-stack'

import { useAppearance } from '#/components/appearance'
import { InCurrentLanguage } from '#/i18n'
import { keyValueStore } from '#/platform/keyValueStore'
import { notifications } from '#/platform/notifications'
import { GlobalConstants } from '#/shell/constants'
import { type AppRoutes, NavigationRoot, NavigationService, tabs } from '#/shell/navigation'
import { namesOf } from '#/shell/namesOf'

import { handleBackgroundNotification } from './backgroundNotifications'
import { linking } from './linking'
import { screens } from './screens'
import { TabStack } from './TabStack'

const Stack = createNativeStackNavigator<AppRoutes>()

const tabScreenNames: readonly string[] = Object.values(tabs)

/** Screens above the tabs lead back to the tab that was in front last. */
function rememberTab(): void {
  const name = NavigationService.getNavigator()?.getCurrentRoute()?.name
  if (!name || !tabScreenNames.includes(name)) return
  void keyValueStore.setItem(GlobalConstants.SELECTED_TAB_NAME, name).catch(() => undefined)
}

const inCurrentLanguage = ({ children }: { children: ReactNode }) => (
  <InCurrentLanguage>{children}</InCurrentLanguage>
)

export function AppStack() {
  const { surface } = useAppearance()
  useEffect(() => notifications.onBackgroundEvent(handleBackgroundNotification), [])
  return (
    <NavigationRoot background={surface} linking={linking} onStateChange={rememberTab}>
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
