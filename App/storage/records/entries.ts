import { type Optional } from './changes'
import { type VirtualFreezerSchema } from './milk'

/** One care entry, or one contraction of the mother. */
export interface Tracking {
  id: string
  /** The tracking type constants of `GlobalConstants`; a contraction carries 1 and `isMother`. */
  trackingType: number
  /** The server holds this state of the entry. */
  isSync: boolean
  /** User name of the account that stored the entry on this phone. */
  userId: string
  /** Empty for contractions. */
  babyId: string
  remark: string
  /** Bottle: 1 breast milk, 2 formula, 3 mixed, 4 stored breast milk. */
  feedType: number
  /** Nappy: 1 pee, 2 poo, 3 both. */
  batchType: number
  /** When it happened, or began: local time with its offset, "YYYY-MM-DDTHH:mm:ssZ". */
  trackAt: string
  isBadSession: boolean
  /** Made with a stopwatch. */
  quickTracking: boolean
  /** Seconds. */
  durationLeft: number
  durationRight: number
  durationTotal: number
  /** False only for contractions. */
  confirmed: boolean
  amountTotal: number
  /** "ml" or "oz", or "" without an amount. */
  amountTotalUnit: string
  amountLeft: number
  amountLeftUnit: string
  amountRight: number
  amountRightUnit: string
  weight: number
  /** "gram" or "lb". */
  weightUnit: string
  height: number
  /** "mm" or "inch". */
  heightUnit: string
  /** The milk went into the milk store, or the bottle came from it. */
  savedMilk: boolean
  /** 1 left, 2 right, 3 both. */
  lastBreast: number
  pumpLevel: number
  phaseIndex: number
  patternIndex: number
  /** Id of the picture on the server, "" without one. */
  picture: string
  trackingMethod: number
  pumpId: string
  /** Index in the pump's memory; -1 for an entry that no pump recorded. */
  pumpRecordId: number
  devicePattern: number
  devicePhase: number
  deviceLevel: number
  goalTime: number
  statusFlags?: Optional<StatusFlags>
  currentDate: string
  /** Contraction: seconds since the previous one, 0 for the first of a series. */
  frequency: number
  /** 0 to 5. */
  painLevel: number
  isMother: boolean
  /** Deleted by the user; the server has yet to hear of it. */
  isDeleted: boolean
  /** `memberId` of the account that made the entry. */
  memberId: string
  /** Local time at which the server accepted the entry, "" if saved offline. */
  createdAt: string
  imagePath: string
  /** Pumping: the container that was filled; bottle: the container that was used. */
  inventory?: Optional<VirtualFreezerSchema>
}

/** A contraction. */
export interface MotherTracking extends Tracking {
  isMother: true
}

/** What a pump reports about the session that it recorded. */
export interface StatusFlags {
  sessionType: number
  sessionAborted: boolean
  goalCompleted: boolean
  goalExtended: boolean
  autoLetdown: boolean
  leaksDetected: boolean
  timestampInvalid: boolean
}

/** One album picture; `id` is that of its tracking. */
export interface AlbumSchema {
  id: string
  picture: string
  isDeleted: boolean
  trackAt: string
  trackingType: number
}
