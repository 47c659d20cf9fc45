/** Opens routes through the app's own navigation service, which is taken out of the running bundle. */
import type * as Service from '#/shell/navigation/NavigationService'
import type * as Actions from '#/shell/navigation/actions'
import { type RouteName, type Routes } from '#/shell/navigation/routes'

import { type RouteSample } from '../../server/screens/routeSamples'
import { isLabelled, type View, within } from '../native/Views'
import { type Phone } from '../Phone'

const serviceOf = (phone: Phone) =>
  phone.load<typeof Service>('App/shell/navigation/NavigationService.ts').NavigationService

function navigatorOf(phone: Phone) {
  const navigator = serviceOf(phone).getNavigator()
  if (!navigator) throw new Error('The app shows no navigator.')
  return navigator
}

export const routeInFront = (phone: Phone) => navigatorOf(phone).getCurrentRoute()?.name

export function open(phone: Phone, route: RouteName, params?: Routes[RouteName]): void {
  const { toRoute } = phone.load<typeof Actions>('App/shell/navigation/actions.ts')
  navigatorOf(phone).dispatch(toRoute(route, phone.copy(params)))
}

/** To the dashboard, or to the start screen while nobody is signed in. */
export async function goHome(phone: Phone): Promise<void> {
  // After a screen has failed, the app shows only its notice of that.
  if (!serviceOf(phone).getNavigator()) await phone.press('Back')
  const navigator = navigatorOf(phone)
  const name = navigator.getRootState()?.routeNames.includes('Tabs') ? 'Tabs' : 'StartScreen'
  navigator.resetRoot(phone.copy({ routes: [{ name }] }))
  await phone.pass(0)
}

export async function visit(phone: Phone, { route, openingIn }: RouteSample): Promise<void> {
  phone.app.views.screens.delete(route)
  await goHome(phone)
  open(phone, route, openingIn(phone.server.store).params)
  await phone.pass(1500)
  expectDrawn(phone, route)
  await phone.until(`${route} to load`, () => !shows(phone, route, 'Loading'))
  if (shows(phone, route, 'Retry')) throw new Error(`${route} shows a failure and offers to retry.`)
}

/** The views of its last drawing. */
export function viewsOf(phone: Phone, route: RouteName): View[] {
  const screen = phone.app.views.screens.get(route)
  return screen ? within(screen) : []
}

const shows = (phone: Phone, route: RouteName, label: string) =>
  viewsOf(phone, route).some((view) => isLabelled(view, label))

const isContent = ({ name, props }: View) =>
  props.text || props.accessibilityLabel || name === 'RNCWebView'

/** It need not be in front any more: some screens go on to the next one by themselves. */
export function expectDrawn(phone: Phone, route: RouteName): void {
  if (!viewsOf(phone, route).some(isContent)) throw new Error(`${route} is not drawn.`)
}
