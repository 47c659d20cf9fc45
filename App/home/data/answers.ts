import { type RootState, type RootStore } from '#/state/rootState'

/** Hears the server's answers by way of the store, whoever asked for them. */
export function listenForAnswers(store: RootStore) {
  const endings: (() => void)[] = []
  return {
    /**
     * Calls back with each answer that arrives from now on; `select` reads it from the state. An
     * answer that was restored with the saved state is old, and is not reported.
     */
    on<Answer>(
      select: (state: RootState) => Answer | false | undefined,
      heard: (answer: Answer) => void,
    ): void {
      let latest = select(store.getState())
      const look = () => {
        const answer = select(store.getState())
        if (answer === latest) return
        latest = answer
        if (answer) heard(answer)
      }
      endings.push(store.subscribe(look))
    },

    end() {
      endings.forEach((end) => end())
    },
  }
}
