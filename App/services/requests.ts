/**
 * Sending a request and hearing how that very request ended. The store's success and failure flags
 * only tell that some request of a kind ended.
 *
 *     const save = useRequest(HomeActions.trackingApi)
 *     <Button title={t('generic.save')} disabled={save.pending} onPress={() => save.send(batch)} />
 */
import { type Action, type Dispatch } from '@reduxjs/toolkit'
import { useState } from 'react'

import { useAppDispatch } from '#/state/hooks'

import { type Handlers } from './root'
import { backgroundRequest, type BackgroundRequest } from './server/background'
import { type Outcome, waitForOutcome } from './server/outcomes'

export type { Outcome } from './server/outcomes'

export type RequestType = keyof Handlers

type EndingOf<Run> = Run extends (request: never) => Generator<unknown, infer Ending>
  ? Ending
  : never

type AnswerIn<Ending> = Ending extends { outcome: Outcome<infer Answer> } ? Answer : never

/** What the server answers to a request of this type. */
export type AnswerTo<Type extends RequestType> = AnswerIn<EndingOf<Handlers[Type]['run']>>

/**
 * Settles when the request has ended, and never rejects. An unanswered one can be sent again as it
 * is: its records keep their ids.
 */
export function sendRequest<Type extends RequestType>(
  dispatch: Dispatch<Action>,
  request: Action<Type>,
): Promise<Outcome<AnswerTo<Type>>> {
  return new Promise((resolve) => {
    const requestId = waitForOutcome(resolve)
    dispatch({ ...request, meta: { requestId } })
  })
}

/** As `sendRequest`, for work that no screen waits for (see server/background.ts). */
export function sendInBackground<Type extends RequestType>(
  dispatch: Dispatch<BackgroundRequest>,
  request: Action<Type>,
): Promise<Outcome<AnswerTo<Type>>> {
  return new Promise((resolve) => {
    dispatch({ type: backgroundRequest, request, requestId: waitForOutcome(resolve) })
  })
}

/**
 * As `sendInBackground`, and the store takes in the answer: for what the app reads anew by itself. No
 * screen sees that a request is under way, and nobody is told that the server takes its time.
 */
export function sendQuietly<Type extends RequestType>(
  dispatch: Dispatch<BackgroundRequest>,
  request: Action<Type>,
): Promise<Outcome<AnswerTo<Type>>> {
  return new Promise((resolve) => {
    const requestId = waitForOutcome(resolve)
    dispatch({ type: backgroundRequest, request, requestId, isForStore: true })
  })
}

/**
 * A screen's own request. `pending` and `outcome` are those of the last one that this screen sent;
 * `send` also resolves to its outcome, for what is to follow it.
 */
export function useRequest<Type extends RequestType, Arguments extends readonly unknown[]>(
  creator: (...args: Arguments) => Action<Type>,
) {
  type Answer = Outcome<AnswerTo<Type>>
  const dispatch = useAppDispatch()
  const [latest, setLatest] = useState<{ request: Promise<Answer>; outcome?: Answer }>()

  async function send(...args: Arguments): Promise<Answer> {
    const request = sendRequest(dispatch, creator(...args))
    setLatest({ request })
    const outcome = await request
    setLatest((shown) => (shown?.request === request ? { request, outcome } : shown))
    return outcome
  }

  return { send, pending: latest !== undefined && !latest.outcome, outcome: latest?.outcome }
}
