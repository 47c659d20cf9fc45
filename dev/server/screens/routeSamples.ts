/**
 * How each route opens with the sample families' data. The development page links every sample, and
 * the checks of the browser build and the phone bundles open them. A route without one is a type error.
 */
import { namesOf } from '#/shell/namesOf'
import type { ScreenName } from '#/shell/navigation/routes'

import type { Opening } from '../../address/opening'
import type { Store } from '../store'
import type { RouteSamples } from './sample'
import { account } from './samples/account'
import { album } from './samples/album'
import { articles } from './samples/articles'
import { breastfeeding } from './samples/breastfeeding'
import { checklists } from './samples/checklists'
import { editing } from './samples/editing'
import { family } from './samples/family'
import { freezer } from './samples/freezer'
import { guides } from './samples/guides'
import { help } from './samples/help'
import { home } from './samples/home'
import { pairing } from './samples/pairing'
import { pumping } from './samples/pumping'
import { reminders } from './samples/reminders'
import { settings } from './samples/settings'
import { stats } from './samples/stats'
import { tracking } from './samples/tracking'

const routeSamples: RouteSamples = {
  ...account,
  ...album,
  ...articles,
  ...breastfeeding,
  ...checklists,
  ...editing,
  ...family,
  ...freezer,
  ...guides,
  ...help,
  ...home,
  ...pairing,
  ...pumping,
  ...reminders,
  ...settings,
  ...stats,
  ...tracking,
}

export interface RouteSample {
  route: ScreenName
  title: string
  /** Missing where nobody is signed in. */
  account?: string
  /** The route's first sample. */
  isOrdinary: boolean
  closesItself?: true
  openingIn: (store: Store) => Opening
}

export const allSamples: RouteSample[] = namesOf(routeSamples).flatMap((route) =>
  routeSamples[route].map(({ params, account: named = 'nora', ...sample }, index) => {
    const account = named ?? undefined
    const openingIn = (store: Store) => ({
      route,
      account,
      params: typeof params === 'function' ? params(store) : params,
    })
    return { ...sample, route, account, isOrdinary: index === 0, openingIn }
  }),
)
