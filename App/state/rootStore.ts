/*
 * Hands the reducers, wrapped by `restorable`, and `root` to `createAppStore`, anew on each call.
 */
import { root } from '#/services/root'

import { createAppStore } from './createAppStore'
import { restorable } from './persistence/restore'
import { reducers } from './reducers'

export { reducers }

/** The app's one store. */
export function rootStore() {
  return createAppStore(restorable(reducers), root).store
}
