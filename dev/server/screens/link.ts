import type { RouteName, Routes } from '#/shell/navigation/routes'

import type { Store } from '../store'

/** One line of the development page. */
export type ScreenLink = {
  [Name in RouteName]: {
    title: string
    route: Name
    /** A function can take them from the server's records. */
    params?: Routes[Name] | ((store: Store) => Routes[Name])
    /** "nora" unless said otherwise; null for nobody. */
    account?: string | null
  }
}[RouteName]
