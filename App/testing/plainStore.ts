import { configureStore } from '@reduxjs/toolkit'

import { reducers } from '#/state/reducers'

/** On a busy machine the toolkit's checks would warn of their own slowness. */
const patient = { warnAfter: Infinity }

/** The app's slices alone: no request is carried out, and nothing is saved. */
export function plainStore() {
  return configureStore({
    reducer: reducers,
    middleware: (defaults) => defaults({ immutableCheck: patient, serializableCheck: patient }),
  })
}
