/**
 * What an entry of each kind says, whether a screen makes it, an edit changes it or the watch sends it.
 * A pumping session's values are `sessionValues`, a measurement's `entryFields`.
 */
import { GlobalConstants } from '#/shell/constants'

export interface Feed {
  /** Seconds at each breast. */
  left: number
  right: number
  lastBreast: number | undefined
  isBadSession: boolean
}

export const breastfeedingValues = ({ left, right, lastBreast, isBadSession }: Feed) => ({
  trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  quickTracking: true,
  durationLeft: left,
  durationRight: right,
  durationTotal: left + right,
  lastBreast,
  isBadSession,
})

export const bottleValues = (
  feedType: number | undefined,
  amount: number,
  unit: string | undefined,
) => ({
  trackingType: GlobalConstants.TRACKING_TYPE_BOTTLE,
  feedType,
  amountTotal: amount,
  amountTotalUnit: unit,
})

export const nappyValues = (batchType: number | undefined) => ({
  trackingType: GlobalConstants.TRACKING_TYPE_DIAPER,
  batchType,
})

export const sleepValues = (seconds: number) => ({
  trackingType: GlobalConstants.TRACKING_TYPE_SLEEP,
  durationTotal: seconds,
})
