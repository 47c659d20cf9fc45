import { GlobalConstants } from '#/shell/constants'

/** Every type that the statistics can show, in the order in which they are offered. */
export const statsHeader = [
  { trackingType: GlobalConstants.TRACKING_TYPE_SELECT_ALL },
  { trackingType: GlobalConstants.TRACKING_TYPE_DAILY_TRACK },
  { trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING },
  { trackingType: GlobalConstants.TRACKING_TYPE_PUMPING },
  { trackingType: GlobalConstants.TRACKING_TYPE_BOTTLE },
  { trackingType: GlobalConstants.TRACKING_TYPE_DIAPER },
  { trackingType: GlobalConstants.TRACKING_TYPE_SLEEP },
  { trackingType: GlobalConstants.TRACKING_TYPE_GROWTH },
  { trackingType: GlobalConstants.TRACKING_TYPE_WEIGHT },
  { trackingType: GlobalConstants.TRACKING_TYPE_PICTURE },
  { trackingType: GlobalConstants.TRACKING_TYPE_CONTRACTION },
] as const

export type StatsType = (typeof statsHeader)[number]['trackingType']
