/** Takes the running app to the screen that the address asks for. */
import { exchangeTokens, keepSession } from '#/account/signIn/session'
import { enterApp, takeOverPhone } from '#/account/signIn/enterApp'
import { loadConfig } from '#/account/signIn/signIn'
import { NavigationService, type RouteName, tabs } from '#/shell/navigation'
import { toRoute } from '#/shell/navigation/actions'
import { store } from '#/shell/root/App'
import { AppActions } from '#/state/app'
import { TimerActions } from '#/state/timer'

import { isSignedOutRoute, outcomeAttribute, reopenEvent } from './opening'

/** After so many milliseconds a screen opens although no baby has arrived. */
const longestWaitForBaby = 15_000

async function until(isMet: () => unknown, longestWait = Infinity) {
  const end = performance.now() + longestWait
  while (!isMet() && performance.now() < end) {
    await new Promise((resolve) => setTimeout(resolve, 20))
  }
}

function shownRoutes(): string[] {
  const navigator = NavigationService.getNavigator()
  return (navigator?.isReady() && navigator.getRootState()?.routeNames) || []
}

const isShown = (name: string): name is RouteName =>
  [...shownRoutes(), ...Object.entries(tabs).flat()].includes(name)

/** The local server gives a session without its sign-in page. */
async function openSession(account: string) {
  const reply = await fetch(`/dev/sessions/${encodeURIComponent(account)}`, { method: 'POST' })
  const session = reply.ok && (await exchangeTokens('', (await reply.json()).refresh_token))
  if (!session) throw new Error(`There is no account "${account}".`)
  await keepSession(session)
}

async function follow(query: URLSearchParams) {
  const route = query.get('open') ?? ''
  const params = JSON.parse(query.get('params') ?? 'null') ?? undefined
  const account = query.get('account')
  const staysOutside = isSignedOutRoute(route)

  await until(() => shownRoutes().length > 0)
  if (account || staysOutside) {
    store.dispatch(AppActions.loggedOut())
    await until(() => shownRoutes().includes('StartScreen'))
  }
  if (account) {
    await loadConfig(store)
    await openSession(account)
    await takeOverPhone(store)
    if (!staysOutside) await enterApp(store)
  }
  if (!route && !account) return
  if (!staysOutside && (account || !shownRoutes().includes(route))) {
    // Without an account this waits for somebody to sign in.
    await until(() => shownRoutes().includes('Tabs'))
    await until(() => {
      const { home } = store.getState()
      return home.selected_baby.babyId || (home.babiesSuccess && home.babies?.length === 0)
    }, longestWaitForBaby)
  }
  if (!route) return
  if (!isShown(route)) throw new Error(`No screen has the route "${route}".`)
  NavigationService.getNavigator()?.dispatch(toRoute(route, params))
}

export async function open(query: URLSearchParams): Promise<void> {
  const error = await follow(query).then(() => '', String)
  document.documentElement.setAttribute(outcomeAttribute, error)
  if (error) window.alert(error)
}

globalThis.routeInFront = () => NavigationService.getNavigator()?.getCurrentRoute()?.name

/** The screens before leave neither their dialogs nor a running stopwatch behind. */
window.addEventListener(reopenEvent, (event) => {
  if (!(event instanceof CustomEvent)) return
  document.documentElement.removeAttribute(outcomeAttribute)
  store.dispatch(TimerActions.resetStopwatches())
  const [name = 'Tabs'] = shownRoutes()
  NavigationService.getNavigator()?.resetRoot({ routes: [{ name }] })
  void open(new URL(event.detail, window.location.href).searchParams)
})
