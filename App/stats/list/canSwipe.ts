import { GlobalConstants } from '#/shell/constants'
import { type Tracking } from '#/storage/records'

const storedMilk = 4

/** Not a bottle of stored milk, nor a session whose stored milk is no longer linked to it. */
export function canSwipe({ trackingType, feedType, savedMilk, inventory }: Tracking): boolean {
  if (trackingType === GlobalConstants.TRACKING_TYPE_BOTTLE) return feedType !== storedMilk
  return trackingType !== GlobalConstants.TRACKING_TYPE_PUMPING || !savedMilk || Boolean(inventory)
}
