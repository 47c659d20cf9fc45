/** The entry to show after a pump session that ended outside the pumping screen. Not kept on the phone. */
import { declareActions, noArguments, takes } from './slice'

const actions = declareActions({
  loadHomeScreen: noArguments,
  sessionNavigation: takes<{ routeName: string; trackingId: string | null }>()(
    'routeName',
    'trackingId',
  ),
})

export const NavigationActions = actions.creators
export const NavigationTypes = actions.types
