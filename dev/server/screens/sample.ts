import type { Routes, ScreenName } from '#/shell/navigation/routes'

import type { Store } from '../store'

/** A function can take them from the server's records. */
type Given<Parameters> = Parameters | ((store: Store) => Parameters)

/** One way to open a screen with the sample families' data. */
type Sample<Name extends ScreenName> = {
  title: string
  /** "nora" unless said otherwise; null for nobody. */
  account?: string | null
  /** A spoken command: the screen saves it unasked, and closes. */
  closesItself?: true
} & (undefined extends Routes[Name]
  ? { params?: Given<Routes[Name]> }
  : { params: Given<Routes[Name]> })

/** The first sample of a route is its ordinary use, and needs no more than two weeks of history. */
export type RouteSamples = { [Name in ScreenName]: [Sample<Name>, ...Sample<Name>[]] }

export function first<Item>([item]: readonly Item[], what: string): Item {
  if (!item) throw new Error(`The samples have no ${what}.`)
  return item
}
