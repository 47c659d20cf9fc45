import { type TrackingKind } from '#/Images/trackings'
import { GlobalConstants } from '#/shell/constants'

interface Category {
  code: number
  /** Stored, and shown as it is in every language. */
  name: string
  kind: TrackingKind
}

/** What a reminder can be about, in the order of the editor. */
export const categories = [
  {
    code: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
    name: 'Breastfeeding',
    kind: 'breastfeeding',
  },
  { code: GlobalConstants.TRACKING_TYPE_PUMPING, name: 'Pumping', kind: 'pumping' },
  { code: GlobalConstants.TRACKING_TYPE_BOTTLE, name: 'Bottle', kind: 'bottle' },
  { code: GlobalConstants.TRACKING_TYPE_DIAPER, name: 'Diaper', kind: 'nappy' },
  { code: GlobalConstants.TRACKING_TYPE_SLEEP, name: 'Sleeping', kind: 'sleep' },
  { code: GlobalConstants.TRACKING_TYPE_GROWTH, name: 'Growth', kind: 'length' },
  { code: GlobalConstants.TRACKING_TYPE_WEIGHT, name: 'Weight', kind: 'weight' },
] as const satisfies readonly Category[]
