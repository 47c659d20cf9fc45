/*
 * Joins the six slices' state types into the one shape that the store and the selectors are typed
 * with.
 */
import { type Store } from '@reduxjs/toolkit'

import { type AppSliceState } from './app'
import { type HomeSliceState } from './home'
import { type NavigationSliceState } from './navigation'
import { type RemoteConfigSliceState } from './remoteConfig'
import { type TimerSliceState } from './timer'
import { type UserSliceState } from './user'

/** Everything that more than one screen or service shares. */
export interface RootState {
  /**
   * `Readonly` covers a slice's own keys, not what is nested in them. `saveChanges` compares
   * values by identity, so a nested object changed in place would not be written.
   */
  readonly remoteConfig: Readonly<RemoteConfigSliceState>
  readonly nav: Readonly<NavigationSliceState>
  readonly app: Readonly<AppSliceState>
  readonly user: Readonly<UserSliceState>
  readonly home: Readonly<HomeSliceState>
  readonly timer: Readonly<TimerSliceState>
}

export type RootStore = Store<RootState>
