/** The entry to show after a pump session that ended outside the pumping screen. Not kept on the phone. */
import { createSliceReducer, declareActions, noArguments, takes } from './slice'

export interface NavigationSliceState {
  /** False once the start-up handler has found the user signed in. */
  loadHomeScreenSuccess?: boolean
  /** The screen that is to show the entry. */
  routeName?: string
  trackingId?: string | null
}

const INITIAL_STATE: NavigationSliceState = {}

const actions = declareActions({
  loadHomeScreen: noArguments,
  sessionNavigation: takes<{ routeName: string; trackingId: string | null }>()(
    'routeName',
    'trackingId',
  ),
})

export const NavigationActions = actions.creators
/** Kept for the maker, who named it; the app doesn't use it yet. */
export const NavigationTypes = actions.types

export const navigationReducer = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  loadHomeScreen: () => ({ loadHomeScreenSuccess: false }),
  sessionNavigation: (_state, { routeName, trackingId }) => ({ routeName, trackingId }),
})
