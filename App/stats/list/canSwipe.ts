import { isMilkGone } from '#/services/milk/entryMilk'
import { GlobalConstants } from '#/shell/constants'
import { storedMilkFeed } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

/** A swipe deletes what an edit screen would: no bottle of stored milk, no session whose milk is gone. */
export function canSwipe(entry: Tracking): boolean {
  const { trackingType, feedType } = entry
  if (trackingType === GlobalConstants.TRACKING_TYPE_BOTTLE) return feedType !== storedMilkFeed
  return trackingType !== GlobalConstants.TRACKING_TYPE_PUMPING || !isMilkGone(entry)
}
