import { type Store } from '@reduxjs/toolkit'

import { type RootState } from '#/state/rootState'

/**
 * Calls back with each answer that arrives from now on, whoever asked for it; `select` yields it for
 * as long as it stands. An answer that the saved state held is as old as that state, and none.
 */
export function onAnswer<Answer>(
  store: Store<RootState>,
  select: (state: RootState) => Answer | false | undefined,
  heard: (answer: Answer) => void,
): () => void {
  let latest = select(store.getState())
  return store.subscribe(() => {
    const answer = select(store.getState())
    if (answer === latest) return
    latest = answer
    if (answer) heard(answer)
  })
}
