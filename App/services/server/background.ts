/**
 * Requests that no screen shows, such as those of the synchronisation. The slices never hear of
 * them, so no screen takes their end for that of its own request; they replace no other request and
 * are replaced by none; and the server may take its time without the user being told.
 */
import { type Action } from '@reduxjs/toolkit'
import { getContext, setContext } from 'typed-redux-saga'

export const backgroundRequest = 'BACKGROUND_REQUEST'

export interface BackgroundRequest extends Action<typeof backgroundRequest> {
  readonly request: Action
  readonly requestId: string
  /** The slices hear of its end after all, as if a screen had sent it. */
  readonly isForStore?: boolean
}

const mark = 'isInBackground'

/** Marks the running handler, with everything that it calls. */
export function* enterBackground() {
  yield* setContext({ [mark]: true })
}

export function* isInBackground() {
  return (yield* getContext(mark)) === true
}
