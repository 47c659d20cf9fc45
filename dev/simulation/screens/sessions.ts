/** A breastfeed that is being timed, on the screen that shows its stopwatches. */
import { breastfeedingValues } from '#/services/entries/entryValues'
import { saveEntry } from '#/services/entries/saveEntry'
import { endingSides } from '#/shell/entryCodes'
import { TimerActions } from '#/state/timer'

import { openScreen, store } from './shared'

export const startFeed = () => void store().dispatch(TimerActions.startStopwatch('left'))

export const isTiming = () => store().getState().timer.sessions.breastfeeding !== null

/** If its baby is gone, the user is asked for another one, and nothing is saved until she answers. */
export async function saveFeed(): Promise<boolean> {
  const { dispatch, getState } = store()
  dispatch(TimerActions.pauseSession('breastfeeding'))
  const { sessions, bfLeftDuration: left, bfRightDuration: right } = getState().timer
  const session = sessions.breastfeeding
  if (!session) return false
  const feed = { left, right, lastBreast: endingSides.left, isBadSession: false }
  const problem = await saveEntry(
    store(),
    {
      ...{ ...breastfeedingValues(feed), remark: '', picture: { id: '' } },
      ...{ trackAt: session.start, babyId: session.babyId },
    },
    { id: session.id, trackingMode: 'manual', screen: openScreen() },
  )
  if (problem === undefined) dispatch(TimerActions.clearSession('breastfeeding'))
  return problem === undefined
}
