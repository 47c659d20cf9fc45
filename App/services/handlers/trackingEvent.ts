/** What the analytics service hears about saved entries. */
import { type AnalyticsParameters } from '#/platform/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'

import { type TrackingExtraData, type TrackingUpload } from '#/state/serverRecords'

/**
 * A type without a name here yields undefined, and the event then goes out without tracking_type.
 */
const nameOf: Readonly<Record<number, string>> = {
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]: Constants.SAVE_BREASTFEEDING_TRACKING,
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: Constants.SAVE_BOTTLE_TRACKING,
  [GlobalConstants.TRACKING_TYPE_DIAPER]: Constants.SAVE_DIAPERS_TRACKING,
  [GlobalConstants.TRACKING_TYPE_SLEEP]: Constants.SAVE_SLEEP_TRACKING,
  [GlobalConstants.TRACKING_TYPE_WEIGHT]: Constants.SAVE_WEIGHT_TRACKING,
  [GlobalConstants.TRACKING_TYPE_GROWTH]: Constants.SAVE_LENGTH_TRACKING,
  [GlobalConstants.TRACKING_TYPE_CONTRACTION]: Constants.SAVE_CONTRACTION_TRACKING,
  [GlobalConstants.TRACKING_TYPE_PICTURE]: Constants.SAVE_PICTURE_TRACKING,
  // The pumping screens report their sessions by themselves.
}

/**
 * Leaves out each parameter that is undefined or empty: { creator: 'mom', tracking_type: undefined
 * } becomes { creator: 'mom' }.
 */
function present(parameters: Record<string, string | undefined>): AnalyticsParameters {
  return Object.fromEntries(
    Object.entries(parameters).flatMap(([name, value]) => (value ? [[name, value]] : [])),
  )
}

/** The first entry speaks for the batch. */
export function trackingEvent(
  { trackingType, picture }: TrackingUpload,
  { trackingMode = 'none', trackedBy, isFromEdit }: TrackingExtraData = {},
): AnalyticsParameters {
  // A new entry without a mode reports "none". An edited one reports no mode, except "strideo",
  // which survives the edit.
  return present({
    tracking_type: nameOf[trackingType],
    tracking_mode: isFromEdit && trackingMode !== 'strideo' ? undefined : trackingMode,
    picture: picture ? 'picture' : 'nopicture',
    creator: trackedBy,
  })
}

/**
 * Differs from trackingEvent in two ways: it says nothing of a picture, and an edit drops the mode
 * whatever it is, "strideo" included.
 */
export function motherTrackingEvent(
  { trackingType }: TrackingUpload,
  { trackingMode = 'none', trackedBy, isFromEdit }: TrackingExtraData = {},
): AnalyticsParameters {
  // A contraction has the type of a feed; only its endpoint tells it apart.
  const isContraction = trackingType === GlobalConstants.TRACKING_TYPE_BREASTFEEDING
  // With any other type the name is undefined, so present removes it and only mode and creator can
  // remain.
  return present({
    tracking_type: isContraction ? Constants.SAVE_CONTRACTION_TRACKING : undefined,
    tracking_mode: isFromEdit ? undefined : trackingMode,
    creator: trackedBy,
  })
}
