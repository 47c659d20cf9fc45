/** The screens before the sign-in is complete, from the start screen to the welcome. */
import { type ComponentType } from 'react'
import { useColorScheme } from 'react-native'
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack'

import { appearanceOf } from '#/components/appearance'
import { InCurrentLanguage } from '#/i18n'
import { type AuthRoutes, NavigationRoot } from '#/shell/navigation'

import { ClickableBack, HeaderLogin } from './AuthStackHeaders'
import { LoginScreen1 } from './signIn/LoginScreen1'
import { StartScreen } from './start/StartScreen'

const Stack = createNativeStackNavigator<AuthRoutes>()

const bare = { headerShown: false }
/** A step that can't be left by a swipe. */
const step = { headerShown: false, gestureEnabled: false }

const screens: [keyof AuthRoutes, NativeStackNavigationOptions, () => ComponentType][] = [
  ['StartScreen', bare, () => StartScreen],
  ['LoginScreen1', step, () => LoginScreen1],
]

interface Props {
  /** The screen to begin with. */
  screenName: keyof AuthRoutes
}

export function AuthStack({ screenName }: Props) {
  // These pages follow the phone, not the theme of the last user.
  const { surface } = appearanceOf(useColorScheme())
  return (
    <NavigationRoot background={surface}>
      <Stack.Navigator
        initialRouteName={screenName}
        screenLayout={({ children }) => <InCurrentLanguage>{children}</InCurrentLanguage>}
        screenOptions={{
          animation: 'none',
          headerStyle: { backgroundColor: surface },
          headerShadowVisible: false,
          headerTitleAlign: 'center',
          headerTitle: () => <HeaderLogin />,
          headerLeft: () => <ClickableBack />,
        }}
      >
        {screens.map(([name, options, getComponent]) => (
          <Stack.Screen key={name} name={name} options={options} getComponent={getComponent} />
        ))}
      </Stack.Navigator>
    </NavigationRoot>
  )
}
