import { configureStore, freeze, type Reducer, Tuple } from '@reduxjs/toolkit'
import createSagaMiddleware, { type Saga } from 'redux-saga'

import { recordEarlyActions } from './persistence/restore'
import { updateReducers } from './persistence/storeRehydration'
import { type RootState } from './rootState'

/** A change of the state that bypasses the reducers throws in development, and costs nothing later. */
function immutable(reducer: Reducer<RootState>): Reducer<RootState> {
  return __DEV__ ? (state, action) => freeze(reducer(state, action), true) : reducer
}

/**
 * Makes the store, with `handlers` running on it before the saved state is restored. A handler sees
 * an action after the slices have handled it. `restored` is over once the saved state is there.
 */
export function createAppStore(reducer: Reducer<RootState>, handlers: Saga) {
  const requestHandlers = createSagaMiddleware()
  const earlyActions = recordEarlyActions()
  const store = configureStore({
    reducer: immutable(reducer),
    middleware: () => new Tuple(earlyActions.middleware, requestHandlers),
    devTools: __DEV__,
    enhancers: (defaults) => defaults({ autoBatch: false }),
  })
  const restored = updateReducers(store, earlyActions.end)
  const running = requestHandlers.run(handlers)
  return { store, restored, running, requestHandlers }
}
