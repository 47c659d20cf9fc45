/** Which rows the banner of running stopwatches has, and where each one leads. */
import { type TextKey } from '#/i18n'
import { type TrackingKind } from '#/Images/trackings'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { isInUse, type Side, type Stopwatch, type TimerSliceState } from '#/state/timer'

/**
 * A fixed description, not a snapshot: whatever varies is read from the state passed to isShown or
 * open.
 */
export interface Row {
  /**
   * Serves as the key of the row in lists and in the pager, so it must be unique among the rows.
   */
  type: string
  title: TextKey
  drawing: TrackingKind
  /** A linked pump has none: it counts by itself. */
  stopwatch?: Stopwatch
  isShown: (state: RootState) => boolean
  open: (timer: TimerSliceState) => void
}

/**
 * Builds the breastfeeding row of one side; left and right differ only in the type, the title and
 * the side that is looked up.
 */
function sideRow(side: Side, type: string, title: TextKey): Row {
  return {
    type,
    title,
    drawing: 'breastfeeding',
    stopwatch: side,
    isShown: ({ timer }) => isInUse(timer, side),
    // The timer flags are strings, so they are compared with 'true'; a bare truth test would also
    // accept 'false'. If both sides run, the left row sets isLeftPress and isRightPress alike;
    // otherwise it sets only isLeftPress.
    open: ({ bfBothTimerState }) =>
      NavigationService.navigate('BreastFeedingScreen', {
        isLeftPress: side === 'left' || bfBothTimerState === 'true',
        isRightPress: side === 'right' || bfBothTimerState === 'true',
        isSiriNameReturned: true,
      }),
  }
}

/**
 * The order here is the order of the pages, whichever stopwatch was started first.
 */
const rows: readonly Row[] = [
  {
    type: GlobalConstants.SLEEP,
    title: 'sleep.header_title',
    drawing: 'sleep',
    stopwatch: 'sleep',
    isShown: ({ timer }) => isInUse(timer, 'sleep'),
    open: () => NavigationService.navigate('SleepScreen'),
  },
  sideRow('left', GlobalConstants.BFnP_LEFT, 'breastfeeding_pump.breastfeeding_pumping_l'),
  sideRow('right', GlobalConstants.BFnP_RIGHT, 'breastfeeding_pump.breastfeeding_pumping_r'),
  {
    type: GlobalConstants.CONTRACTIONS,
    title: 'contractions.title',
    drawing: 'contraction',
    stopwatch: 'contraction',
    // Contractions go by their own state and not by isInUse, so the row disappears as soon as that
    // state is no longer 'true'.
    isShown: ({ timer }) => timer.contractionState === 'true',
    open: () => NavigationService.navigate('ContractionScreen'),
  },
  {
    type: GlobalConstants.PUMPING,
    title: 'stats_pumping.pumping_title',
    drawing: 'pumping',
    stopwatch: 'pumping',
    isShown: ({ timer }) => isInUse(timer, 'pumping'),
    // isLeftPress is false only for a paused session; any other state gives true.
    open: ({ pumpingState }) =>
      NavigationService.navigate('BreastFeedingPumpingScreen', {
        isLeftPress: pumpingState !== 'pause',
        isSiriNameReturned: true,
        isFrom: 'pumping',
      }),
  },
  {
    type: GlobalConstants.BOTH_TIMER_ACTIVE,
    title: 'stats_pumping.pumping_title',
    drawing: 'pumping',
    // Independent of the timer state, so this row and the one for the pumping stopwatch can appear
    // together.
    isShown: ({ home }) => home.pumpRunning,
    // The parent screen is set first, so that it is in place when the pumping screen opens.
    open: () => {
      GetterSetter.setParentScreen('pumping')
      NavigationService.navigate('BreastFeedingPumpingScreen', {
        isFrom: 'bluetooth',
        isSiriNameReturned: true,
      })
    },
  },
]

export const shownRows = (state: RootState) => rows.filter((row) => row.isShown(state))
