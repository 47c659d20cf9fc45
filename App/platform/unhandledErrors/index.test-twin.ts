import { type UnhandledErrors } from './types'

export type { UnhandledErrors }

/** Tests throw an error at the app with `thrown.app(new Error(), true)`. */
export const thrown = {
  app: (() => {}) as Parameters<UnhandledErrors['onAppError']>[0],
  system: (() => {}) as Parameters<UnhandledErrors['onSystemError']>[0],
}

export const unhandledErrors: UnhandledErrors = {
  onAppError(listener) {
    thrown.app = listener
  },
  onSystemError(listener) {
    thrown.system = listener
  },
}
