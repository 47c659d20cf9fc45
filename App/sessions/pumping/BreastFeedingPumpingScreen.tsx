import { useAppRoute } from '#/shell/navigation'

import { LinkedSession } from './linked/LinkedSession'
import { useIsLinked } from './linked/useLink'
import { HandTimedSession } from './HandTimedSession'
import { plainOpening } from './useOpening'

/** Records a pumping session, which the stopwatch times or a linked pump. Each has a form of its own. */
export function BreastFeedingPumpingScreen() {
  const { params: opening = plainOpening } = useAppRoute<'BreastFeedingPumpingScreen'>()
  const isLinked = useIsLinked(opening.isFrom === 'bluetooth')
  return isLinked ? <LinkedSession opening={opening} /> : <HandTimedSession opening={opening} />
}
