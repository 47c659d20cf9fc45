/** How an address asks the browser build for a screen: `?open=ROUTE&params=JSON&account=ID`. */
import type { AppRoutes, AuthRoutes } from '#/shell/navigation/routes'

export interface Opening {
  /** Without one the app shows its first screen. */
  route?: string
  params?: object
  /** The id of an account of the local server. Without one, whoever is signed in stays so. */
  account?: string
}

/** The parts of the address that count once. */
export const openingNames = ['open', 'params', 'account'] as const

/** The page's root element gets this attribute when it is done: empty, or what went wrong. */
export const outcomeAttribute = 'data-opening-error'

/** Sent to the window with an address as its `detail`, it opens a route without a new start. */
export const reopenEvent = 'open-route'

declare global {
  /** In a page that was opened at a route: the name of the route in front now. */
  var routeInFront: () => string | undefined
}

export function addressOf({ route, params, account }: Opening, more: Record<string, string> = {}) {
  const query = new URLSearchParams({
    ...(route && { open: route }),
    ...(params && { params: JSON.stringify(params) }),
    ...(account && { account }),
    ...more,
  })
  return `/?${query}`
}

const signedOutRoutes: Record<Exclude<keyof AuthRoutes, keyof AppRoutes>, true> = {
  StartScreen: true,
  LoginScreen1: true,
  LoginScreen2: true,
  SignUpScreen: true,
  ProfileSetupScreen: true,
  OptedSetupScreen: true,
  PumpSetupScreen: true,
  WelcomeScreen: true,
  NewWelcomeScreen: true,
}

/** Whether only the stack before the sign-in has the route. */
export const isSignedOutRoute = (route = '') => route in signedOutRoutes
