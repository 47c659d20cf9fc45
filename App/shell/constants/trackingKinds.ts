/** The `trackingType` of an entry, and what only the statistics filter by. */
export const trackingTypes = {
  TRACKING_TYPE_DAILY_TRACK: 0,
  TRACKING_TYPE_BREASTFEEDING: 1,
  TRACKING_TYPE_PUMPING: 2,
  TRACKING_TYPE_BOTTLE: 3,
  TRACKING_TYPE_DIAPER: 4,
  TRACKING_TYPE_SLEEP: 5,
  TRACKING_TYPE_WEIGHT: 6,
  TRACKING_TYPE_GROWTH: 7,
  TRACKING_TYPE_CONTRACTION: 8,
  TRACKING_TYPE_PICTURE: 11,
  TRACKING_TYPE_SELECT_ALL: 'select_all',
} as const

/** What a stopwatch times. */
export const sessionKinds = {
  BFnP_LEFT: 'bf_left',
  BFnP_RIGHT: 'bf_right',
  SLEEP: 'sleep',
  PUMPING: 'pumping',
  CONTRACTIONS: 'contractions',
  BOTH_TIMER_ACTIVE: 'both_timer_active',
} as const

/** Kept for the maker, who named it; the app doesn't use it yet. */
export type SessionKind = (typeof sessionKinds)[keyof typeof sessionKinds]
