/** The screens before the sign-in is complete, from the start screen to the welcome. */
import { type ComponentType } from 'react'
import { useColorScheme } from 'react-native'
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack'

import { appearanceOf } from '#/components/appearance'
import { LegalTermsConditions } from '#/help'
import { InCurrentLanguage } from '#/i18n'
import { type AuthRoutes, NavigationRoot } from '#/shell/navigation'

import { ClickableBack, HeaderLogin } from './AuthStackHeaders'
import { OptedSetupScreen } from './optIn/OptedSetupScreen'
import { LoginScreen2 } from './password/LoginScreen2'
import { SignUpScreen } from './password/SignUpScreen'
import { ProfileSetupScreen } from './profileSetup/ProfileSetupScreen'
import { PumpSetupScreen } from './pumpQuestions/PumpSetupScreen'
import { LoginScreen1 } from './signIn/LoginScreen1'
import { StartScreen } from './start/StartScreen'
import { NewWelcomeScreen } from './welcome/NewWelcomeScreen'
import { WelcomeScreen } from './welcome/WelcomeScreen'

const Stack = createNativeStackNavigator<AuthRoutes>()

const withHeader = { headerShown: true }
const bare = { headerShown: false }
/** A step that can't be left by a swipe. */
const step = { headerShown: false, gestureEnabled: false }

const screens: [keyof AuthRoutes, NativeStackNavigationOptions, () => ComponentType][] = [
  ['StartScreen', bare, () => StartScreen],
  ['LoginScreen1', step, () => LoginScreen1],
  ['ProfileSetupScreen', step, () => ProfileSetupScreen],
  ['WelcomeScreen', step, () => WelcomeScreen],
  ['LegalTermsConditions', bare, () => LegalTermsConditions],
  // Nothing on the way from the start screen leads to these.
  ['LoginScreen2', withHeader, () => LoginScreen2],
  ['SignUpScreen', withHeader, () => SignUpScreen],
  ['NewWelcomeScreen', step, () => NewWelcomeScreen],
  ['OptedSetupScreen', step, () => OptedSetupScreen],
  ['PumpSetupScreen', step, () => PumpSetupScreen],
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
