/** The screens of a signed-in user: the tabs, and every other screen above them. */
import { type ReactNode, useEffect } from 'react'
import { createNativeStackNavigator } from '@react-navigation/native-stack'

import { useAppearance } from '#/components/appearance'
import { InCurrentLanguage } from '#/i18n'
import { notifications } from '#/platform/notifications'
import { type AppRoutes, NavigationRoot, NavigationService, rememberTab } from '#/shell/navigation'
import { namesOf } from '#/shell/namesOf'

import { handleBackgroundNotification } from './backgroundNotifications'
import { linking } from './linking'
import { screens } from './screens'
import { TabStack } from './TabStack'

const Stack = createNativeStackNavigator<AppRoutes>()

const noteScreenInFront = () => rememberTab(NavigationService.routeInFront())

const inCurrentLanguage = ({ children }: { children: ReactNode }) => (
  <InCurrentLanguage>{children}</InCurrentLanguage>
)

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
