/** What the breastfeeding screen is opened with. */
import { type Routes } from '#/shell/navigation'
import { type TimerSliceState } from '#/state/timer'

export type Sides = 'left' | 'right' | 'both'

type BothSides = Pick<TimerSliceState, 'bfBothButtonState' | 'bfBothTimerState'>

/** A shortcut names its side, and opens the screen with the other one too while both are in use. */
export function breastfeedingOf(
  sides: Sides | undefined,
  { bfBothButtonState, bfBothTimerState }: BothSides,
): NonNullable<Routes['BreastFeedingScreen']> {
  const areBothInUse = sides ? bfBothButtonState !== null : bfBothTimerState === 'true'
  return {
    isLeftPress: sides === 'left' || sides === 'both' || areBothInUse,
    isRightPress: sides === 'right' || sides === 'both' || areBothInUse,
    isBothPressed: sides === 'both',
    isSiriNameReturned: true,
  }
}
