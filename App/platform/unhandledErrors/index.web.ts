import { type UnhandledErrors } from './types'

export type { UnhandledErrors }

type Listener = Parameters<UnhandledErrors['onAppError']>[0]

let listener: Listener | undefined

export const unhandledErrors: UnhandledErrors = {
  onAppError(newListener) {
    if (!listener) {
      // The browser also reports its own remarks this way, without an error.
      window.addEventListener('error', ({ error }) => error && listener?.(error, true))
      window.addEventListener('unhandledrejection', ({ reason }) => listener?.(reason, false))
    }
    listener = newListener
  },
  // A page has no other layer that could fail.
  onSystemError() {},
}
