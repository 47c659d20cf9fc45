import { root } from '#/services/root'

import { createAppStore } from '#/state/createAppStore'
import { restorable } from '#/state/persistence/restore'
import { reducers } from '#/state/reducers'

export { reducers }

/** The app's one store. */
export function rootStore() {
  return createAppStore(restorable(reducers), root).store
}
