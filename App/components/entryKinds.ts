/** Which drawing and name an entry goes by. */
import { t, type TextKey } from '#/i18n'
import { type TrackingKind } from '#/Images/trackings'
import { GlobalConstants } from '#/shell/constants'
import { feedTypes, nappyContent, storedMilkFeed } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

type Typed = Pick<Tracking, 'isMother' | 'trackingType'>

const kinds: Readonly<Record<number, TrackingKind>> = {
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]: 'breastfeeding',
  [GlobalConstants.TRACKING_TYPE_PUMPING]: 'pumping',
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: 'bottle',
  [GlobalConstants.TRACKING_TYPE_DIAPER]: 'nappy',
  [GlobalConstants.TRACKING_TYPE_SLEEP]: 'sleep',
  [GlobalConstants.TRACKING_TYPE_WEIGHT]: 'weight',
  [GlobalConstants.TRACKING_TYPE_GROWTH]: 'length',
  [GlobalConstants.TRACKING_TYPE_PICTURE]: 'picture',
}

/** Nothing for a kind that this version of the app doesn't know. */
export function kindOf({ isMother, trackingType }: Typed): TrackingKind | undefined {
  return isMother ? 'contraction' : kinds[trackingType]
}

/** The kind of a type in a menu. There contractions have a type of their own, unlike their entries. */
export function kindOfType(trackingType: number): TrackingKind | undefined {
  return kindOf({
    trackingType,
    isMother: trackingType === GlobalConstants.TRACKING_TYPE_CONTRACTION,
  })
}

const kindNames: Readonly<Record<TrackingKind, TextKey>> = {
  breastfeeding: 'tracking.breastfeed',
  pumping: 'tracking.pumping',
  bottle: 'bottle_tracking.bottle',
  nappy: 'tracking.nappy',
  sleep: 'tracking.sleep',
  weight: 'tracking.weight',
  length: 'tracking.growth',
  picture: 'tracking.picture',
  contraction: 'tracking.contraction',
}

/** The name of an entry's kind, for screen readers: the screen shows only its drawing. */
export function kindName(entry: Typed): string | undefined {
  const kind = kindOf(entry)
  return kind && t(kindNames[kind])
}

/** What was in a nappy. */
export function nappyName(batchType: number): string {
  return t(`nappy_tracking.${nappyContent(batchType)}`)
}

const feedNames: Readonly<Record<number, TextKey>> = {
  [feedTypes.breastMilk]: 'stats_bottle.breastmilk_key',
  [feedTypes.formula]: 'stats_bottle.formula_key',
  [feedTypes.mix]: 'stats_bottle.mix_key',
  [storedMilkFeed]: 'stats_bottle.saved_milk',
}

/** What was in a bottle; "" for a number that stands for nothing. */
export function feedName(feedType: number): string {
  const name = feedNames[feedType]
  return name ? t(name) : ''
}
