/** Starts the app's start-up handler; no slice keeps anything of it. */
import { declareActions, noArguments } from './slice'

const actions = declareActions({ startup: noArguments })

export const StartupActions = actions.creators
/** Kept for the maker, who named it; the app doesn't use it yet. */
export const StartupTypes = actions.types
