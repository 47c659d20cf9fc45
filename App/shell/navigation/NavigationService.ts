import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
  TabActions,
} from '@react-navigation/native'

import { createSignal } from '#/storage/signal'

import { toRoute } from './actions'
import { type ParametersOf, type RouteName, type Routes, type TabName } from './routes'

type Container = NavigationContainerRef<Routes>
type State = NavigationState | PartialState<NavigationState>

let container: Container | null = null

const ready = createSignal<void>()

/** Requests made before the first screen shows, or that no open screen can follow, change nothing. */
function dispatch(action: NavigationAction): void {
  if (container?.isReady()) container.dispatch(action)
}

/** Navigates from code that is not a screen. Screens use `useAppNavigation`. */
export const NavigationService = {
  /** Each container hands itself over when it mounts; there is one at a time. */
  setTopLevelNavigator(navigator: Container | null): void {
    container = navigator
  },

  /** Each container reports when its first screen shows. */
  noteReady(): void {
    ready.emit()
  },

  /** For what has to wait until requests are followed. Returns the function that ends the listening. */
  onReady: ready.subscribe,

  /** Brings the open screen of that name forward, or opens one. */
  navigate<Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>): void {
    dispatch(toRoute(name, ...parameters))
  },

  /** Puts a new screen in the place of the one in front. */
  replace<Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>): void {
    dispatch(StackActions.replace(name, parameters[0]))
  },

  /** Switches the tab while the tabs are in front. */
  jumpTo(name: TabName): void {
    dispatch(TabActions.jumpTo(name))
  },

  /** Closes every screen above the tabs. */
  popToTopStack(): void {
    try {
      dispatch(StackActions.popToTop())
    } catch (error) {
      console.log(error)
      dispatch(CommonActions.goBack())
    }
  },

  /** Whether there are screens yet, so that a request would be followed. */
  isReady: (): boolean => container?.isReady() ?? false,

  /** The name of the screen in front. */
  routeInFront: (): string | undefined => container?.getCurrentRoute()?.name,

  /** The container on screen. */
  getNavigator(): Container | null {
    return container
  },

  /** The name of the innermost route in front in a navigation state. */
  getCurrentRoute(state: State | undefined): string | undefined {
    const route = state?.routes[state.index ?? state.routes.length - 1]
    return route?.state?.routes.length
      ? NavigationService.getCurrentRoute(route.state)
      : route?.name
  },
}
