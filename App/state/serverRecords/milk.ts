/*
 * Batches of milk records for the server, their field types taken from the storage schema.
 */
import { type VirtualFreezerSchema } from '#/storage/records'

/**
 * A field added to the schema stays out until it is listed here.
 */
export type MilkInventoryUpload = Pick<
  VirtualFreezerSchema,
  | 'id'
  | 'trackingMethod'
  | 'trackAt'
  | 'location'
  | 'tray'
  | 'containerType'
  | 'number'
  | 'amount'
  | 'unit'
  | 'createdFrom'
  | 'isConsumed'
  | 'consumedBy'
  | 'consumedAt'
  | 'isExpired'
  | 'expireAt'
  | 'movedAt'
>

export interface MilkInventoryBatch {
  milkInventories: MilkInventoryUpload[]
}
