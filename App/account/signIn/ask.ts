import { type Action } from '@reduxjs/toolkit'

import { type AnswerTo, type Outcome, type RequestType, sendRequest } from '#/services/requests'
import { type RootStore } from '#/state/rootState'

/** As `sendRequest`, but a sign-in that is given up waits for no answer. */
export function ask<Type extends RequestType>(
  { dispatch }: RootStore,
  request: Action<Type>,
  givenUp?: AbortSignal,
): Promise<Outcome<AnswerTo<Type>>> {
  return new Promise((resolve) => {
    const giveUp = () => resolve({ kind: 'unanswered' })
    if (givenUp?.aborted) return giveUp()
    givenUp?.addEventListener('abort', giveUp)
    void sendRequest(dispatch, request).then(resolve)
  })
}
