/** For tests of a whole screen, with the real store and the local server. */
import { type ComponentType } from 'react'
import { Provider } from 'react-redux'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import { AppText } from '#/components/AppText'
import { FailureAlerts } from '#/components/dialog'
import { keepBabies } from '#/services/babies/keepBabies'
import { type TestApp } from '#/services/testApp'
import {
  NavigationRoot,
  NavigationService,
  type ParametersOf,
  type RouteName,
} from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'

const Stack = createNativeStackNavigator()

/** A busy machine takes its time over a whole screen. */
export const patience = { timeout: 15_000 }

/** Nora is signed in and online, and her first baby is the selected one. */
export async function signInWithBaby(app: TestApp): Promise<void> {
  await app.signIn()
  await app.send(UserActions.getUserProfile())
  await app.send(HomeActions.getMyBabies())
  const { babies = [] } = app.store.getState().home
  await keepBabies(app.store, babies)
  const [baby] = babies
  if (baby) app.store.dispatch(HomeActions.setSelectedBaby(baby))
  app.setOnline(true)
}

/** Shows the screen above a stand-in for the tabs. */
export function openScreen<Name extends RouteName>(
  app: TestApp,
  component: ComponentType,
  name: Name,
  ...parameters: ParametersOf<Name>
): Promise<void> {
  return openOneOf(app, { [name]: component }, name, ...parameters)
}

/** As `openScreen`, for screens that lead to each other. They are given by their routes' names. */
export async function openOneOf<Name extends RouteName>(
  app: TestApp,
  screens: Record<string, ComponentType>,
  name: Name,
  ...parameters: ParametersOf<Name>
): Promise<void> {
  render(
    <Provider store={app.store}>
      <NavigationRoot background="white">
        <Stack.Navigator>
          <Stack.Screen name="Tabs">{() => <AppText>The tabs</AppText>}</Stack.Screen>
          {Object.entries(screens).map(([route, component]) => (
            <Stack.Screen key={route} name={route} component={component} />
          ))}
        </Stack.Navigator>
      </NavigationRoot>
      <FailureAlerts />
    </Provider>,
  )
  await screen.findByText('The tabs')
  await act(async () => NavigationService.navigate(name, ...parameters))
}

export const press = (name: string | RegExp, role = 'button') =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })))

export const shows = (text: string | RegExp) => screen.findByText(text, {}, patience)

export const isBackAtTabs = () =>
  waitFor(() => {
    // A query that fails describes the whole screen, which takes long.
    if (!screen.queryByText('The tabs')) throw new Error('The screen is still open.')
  }, patience)
