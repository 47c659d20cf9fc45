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
import { namesOf } from '#/shell/namesOf'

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

/**
 * Shows the stack's own header, which is filled by screenOptions below.
 */
const withHeader = { headerShown: true }
/**
 * Leaves the swipe back at its default, unlike step.
 */
const bare = { headerShown: false }
/** A step that can't be left by a swipe. */
const step = { headerShown: false, gestureEnabled: false }

interface AuthScreen {
  options: NativeStackNavigationOptions
  /**
   * React Navigation calls it while rendering the screen. It has to return the same component each
   * time, since a new one would remount the screen and lose its state.
   */
  getComponent: () => ComponentType
}

/**
 * The Record makes a route without an entry a compile error. The order here doesn't decide what
 * opens first; screenName does.
 */
const screens: Record<keyof AuthRoutes, AuthScreen> = {
  StartScreen: { options: bare, getComponent: () => StartScreen },
  LoginScreen1: { options: step, getComponent: () => LoginScreen1 },
  ProfileSetupScreen: { options: step, getComponent: () => ProfileSetupScreen },
  WelcomeScreen: { options: step, getComponent: () => WelcomeScreen },
  LegalTermsConditions: { options: bare, getComponent: () => LegalTermsConditions },
  // Nothing on the way from the start screen leads to these.
  LoginScreen2: { options: withHeader, getComponent: () => LoginScreen2 },
  SignUpScreen: { options: withHeader, getComponent: () => SignUpScreen },
  NewWelcomeScreen: { options: step, getComponent: () => NewWelcomeScreen },
  OptedSetupScreen: { options: step, getComponent: () => OptedSetupScreen },
  PumpSetupScreen: { options: step, getComponent: () => PumpSetupScreen },
}

interface Props {
  /** The screen to begin with. */
  screenName: keyof AuthRoutes
}

export function AuthStack({ screenName }: Props) {
  // These pages follow the phone, not the theme of the last user.
  const { surface } = appearanceOf(useColorScheme())
  // The navigator reads initialRouteName when it mounts, so a later change of screenName doesn't
  // move the user. The screenLayout puts every screen inside InCurrentLanguage, so none has to do
  // it for itself. Each entry's options and getComponent are spread onto its Stack.Screen, where
  // its options take precedence over the shared screenOptions.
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
          // Stands in for the built-in back button, and shows only on the screens that use
          // withHeader, as the others hide the header.
          headerLeft: () => <ClickableBack />,
        }}
      >
        {namesOf(screens).map((name) => (
          <Stack.Screen key={name} name={name} {...screens[name]} />
        ))}
      </Stack.Navigator>
    </NavigationRoot>
  )
}
