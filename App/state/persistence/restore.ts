/**
 * Puts the saved state under what has happened since the app started: reading the phone takes a
 * moment, and the actions of that moment must not be lost.
 */
import { type Action, createAction, type Middleware, type Reducer } from '@reduxjs/toolkit'

import { unopenedAlbum } from '../home/pictures'
import { type RootState } from '../rootState'

import { type Snapshot } from './snapshot'

export const restore = createAction<{ saved: RootState; since: readonly Action[] }>('RESTORE')

/** Wraps the app's reducer so that the saved state can be put in its place. */
export function restorable(reducer: Reducer<RootState>): Reducer<RootState> {
  return (state, action) => {
    if (!restore.match(action)) return reducer(state, action)
    const { saved, since } = action.payload
    const now = since.reduce(reducer, saved)
    // Whether somebody is signed in is for the phone to say, whatever happened meanwhile.
    const { signedIn, rehydrated } = saved.app
    return { ...now, app: { ...now.app, signedIn, rehydrated } }
  }
}

/** Keeps the actions from the start of the app until the saved state is there. */
export function recordEarlyActions() {
  let actions: Action[] | undefined = []
  const middleware: Middleware = () => (next) => (action) => {
    actions?.push(action as Action)
    return next(action)
  }
  return {
    middleware,
    end(): readonly Action[] {
      const recorded = actions ?? []
      actions = undefined
      return recorded
    },
  }
}

/** Version 0 brought the bookkeeping of the opt-in. */
export function migrate({ version, slices }: Snapshot): Snapshot['slices'] {
  if (version !== undefined) return slices
  return {
    ...slices,
    app: { ...slices.app, opted: { state: 'initial', value: false, market: null } },
  }
}

/** What was under way when the app stopped is not under way any more, and nobody would end it. */
const interrupted = { isConnected: false, isBabySwitching: false, onStopIntervals: false }

/** A key that the snapshot lacks, such as one of a newer version of the app, starts as new. */
export function savedState(initial: RootState, slices: Snapshot['slices']): RootState {
  const app = { ...initial.app, ...slices.app, checkDarkMode: false, isQuietAboutServer: false }
  return {
    nav: initial.nav,
    remoteConfig: { ...initial.remoteConfig, ...slices.remoteConfig },
    // Whoever is signed in has passed the start-up sequence, which would not say so a second time: a
    // phone that can't read that flag would show the splash screen for ever.
    app: { ...app, rehydrated: app.rehydrated || app.signedIn },
    user: { ...initial.user, ...slices.user },
    home: { ...initial.home, ...slices.home, ...interrupted, ...unopenedAlbum },
    timer: { ...initial.timer, ...slices.timer },
  }
}
