import { requireNativeModule } from 'expo'

import { type UnhandledErrors } from './types'

export type { UnhandledErrors }

/** The app's own native module, in `modules/last-crash`, which notes what ended the app. */
const lastCrash = requireNativeModule<{ take(): Promise<string | null> }>('LastCrash')

export const unhandledErrors: UnhandledErrors = {
  onAppError(listener) {
    // In place of the system's own handler, which would end the app.
    ErrorUtils.setGlobalHandler((error, isFatal) => listener(error, isFatal === true))
  },
  onSystemError(listener) {
    lastCrash.take().then(
      (text) => text && listener(text),
      () => undefined,
    )
  },
}
