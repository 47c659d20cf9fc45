/** How a screen finds its way: its own parameters, and the screens around it. */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'

import { toRoute } from './actions'
import { type ParametersOf, type RouteName, type Routes } from './routes'

export interface AppNavigation {
  /** Brings the open screen of that name forward, or opens one. */
  navigate<Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>): void
  /** Puts another screen in the place of this one. */
  replace<Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>): void
  /** Goes back to the open screen of that name, or puts one in the place of this one. */
  popTo<Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>): void
  goBack(): void
  /** Closes every screen above the first one. */
  popToTop(): void
}

export function useAppNavigation(): AppNavigation {
  const navigation = useNavigation()
  return {
    navigate: (name, ...parameters) => navigation.dispatch(toRoute(name, ...parameters)),
    replace: (name, ...parameters) =>
      navigation.dispatch(StackActions.replace(name, parameters[0])),
    popTo: (name, ...parameters) => navigation.dispatch(StackActions.popTo(name, parameters[0])),
    goBack: () => navigation.goBack(),
    popToTop: () => navigation.dispatch(StackActions.popToTop()),
  }
}

/** The route that shows the screen: `useAppRoute<'EditSleepScreen'>().params.item`. */
export function useAppRoute<Name extends RouteName>(): RouteProp<Routes, Name> {
  return useRoute<RouteProp<Routes, Name>>()
}
