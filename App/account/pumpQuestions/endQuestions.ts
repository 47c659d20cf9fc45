import { enterApp } from '#/account/signIn/enterApp'
import { AppActions } from '#/state/app'
import { type RootStore } from '#/state/rootState'

/** Every question after the sign-up is answered: none is left to come back to, and the app opens. */
export async function endQuestions(store: RootStore): Promise<void> {
  store.dispatch(AppActions.optedState({ state: 'initial', value: false, market: null }))
  await enterApp(store)
}
