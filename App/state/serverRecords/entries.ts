import { type Tracking, type VirtualFreezerSchema } from '#/storage/records'

/** An entry on its way to the server. A contraction carries only the members of its own form. */
export type TrackingUpload = Partial<Omit<Tracking, 'inventory'>> &
  Pick<Tracking, 'id' | 'trackingType' | 'trackAt'> & {
    inventory?: (Partial<VirtualFreezerSchema> & Pick<VirtualFreezerSchema, 'id'>) | null
    /** Issued by the server for each entry of a connected pump's session. */
    hash?: string
  }

export interface TrackingBatch {
  trackings: TrackingUpload[]
}

export type TrackingMode = 'manual' | 'voice' | 'connected' | 'strideo' | 'watch' | 'none'

/** Travels beside a `TrackingBatch`, for the analytics and the choice of endpoint; never sent. */
export interface TrackingExtraData {
  /** Missing counts as "none". */
  trackingMode?: TrackingMode
  trackedBy?: 'mom' | 'caregiver'
  isFromEdit?: boolean
}

/** Sent: one random value for each entry. Received: the hashes that the server issued, in order. */
export interface HashBatch {
  hashes: string[]
}

export interface TrackingIdsRequest {
  trackingIds: string[]
}

/** One requested deletion; without `id` the server did not confirm it. */
export interface MultiDeleteResult {
  id?: string
  code?: string
}

export interface ExportRequest {
  babyClientId: string
  startDate: string
  endDate: string
  /** Tracking type codes as decimal text. */
  trackingTypes: string[]
  exportType: string
  exportLanguage: string
  memberIds: string[]
}

/** A picture file on the phone, as the picker and the local database name it. */
export interface ImageFile {
  uri: string
  type?: string | null
  name?: string | null
}
