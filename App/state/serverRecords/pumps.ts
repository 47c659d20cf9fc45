import { type TutorialsSchema } from '#/storage/records'

/** A registered pump. */
export interface PumpRecord {
  pumpId: string
  pumpType?: string
  name: string
  modelNumber?: string
  serialNumber?: string
  firmwareRevision?: string
  hardwareRevision?: string
  softwareRevision?: string
  /** Running hours, reported by the pump link. */
  deviceHours?: number | string
  /** Index of the newest session that the server holds; set by the server. */
  lastRecordIndex?: number
  /** The user removed the pump. */
  deleteFlag?: boolean
}

export interface PumpBatch {
  pumps: PumpRecord[]
}

/** One scene of a pump model's video tutorial. */
export type TutorialScene = Pick<
  TutorialsSchema,
  'title' | 'cover' | 'content' | 'videoLink' | 'chaptersId' | 'scenesId'
>
