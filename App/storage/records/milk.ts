/** One container of stored milk. */
export interface VirtualFreezerSchema {
  id: string
  /** 1 filled from a pumping session, 2 added directly. */
  trackingMethod: number
  /** When the milk was stored: local time with its offset. */
  trackAt: string
  /** 1 fridge, 2 freezer. */
  location: number
  tray: number
  /** 1 bottle, 2 bag. */
  containerType: number
  number: number
  amount: number
  /** "ml" or "oz". */
  unit: string
  /** `id` of the pumping entry that filled it, "" when added directly. */
  createdFrom: string
  isConsumed: boolean
  /** `id` and `trackAt` of the bottle entry that used it. */
  consumedBy: string
  consumedAt: string
  isExpired: boolean
  expireAt: string
  /** When it last moved between fridge and freezer, "" if never. */
  movedAt: string
  /** The server holds the latest state. */
  isSync: boolean
  /** User name of the owning account. */
  userId: string
  /** Deleted by the user; the server has yet to hear of it. */
  isDeleted: boolean
}
