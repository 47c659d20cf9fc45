import { root } from '#/services/root'
import { heedOptOut } from '#/shell/analytics'
import { createAppStore } from '#/state/createAppStore'
import { restorable } from '#/state/persistence/restore'
import { reducers } from '#/state/reducers'

export { reducers }

/** The app's one store, which begins to restore the saved state. */
export function rootStore() {
  const { store, restored } = createAppStore(restorable(reducers), root)
  heedOptOut(store)
  return { store, restored }
}
