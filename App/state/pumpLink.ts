/** What the pump link and the pumping screen tell each other and the rest of the app. */
import { type ImageFile, type PumpRecord } from '#/services/server/records'
import { type StatusFlags } from '#/storage/records'

/** The key of the pump in use; the pump link and the pairing screens choose it. */
export type PumpVariant = string

/** A registered pump, with the Bluetooth device seen for it. */
export interface PairedPumpEntry extends PumpRecord {
  /** Empty until the pump was seen. */
  device: { id?: string; localName?: string | null; name?: string | null }
  /** The pump link holds this pump. */
  isOnline: boolean
}

/** Live values of a connected pump of the newer family. */
export interface LdcPumpState {
  /** 1 while charging. */
  batteryCharging: number
  /** Percent. */
  batteryLevel: number
  /** The percentage as shown, "80%". */
  battery_level: string
  sessionIndex: number
  /** Seconds of the running session. */
  timer: number
  pumpLevel: number
  /** 0 stimulation, 1 expression. */
  phaseLevel: number
  /** 1 running, 2 paused, 0 and 3 stopped. */
  deviceState: number
  statusFlags?: StatusFlags
}

/** Live values of a connected pump of the older family, as the pump sent them: decimal texts. */
export interface VerdanePumpState {
  batteryCharging: number | string
  /** The percentage as shown, "80%". */
  battery_level: string
  deviceAlertState: number | string
  /** 1 idle, 3 running, 4 paused, 5 ended. */
  deviceState: number | string
  /** Seconds. */
  goalTime: number | string
  /** 0 stimulation, 1 expression. */
  phaseLevel: number | string
  pumpLevel: number | string
  rhythemLevel: number | string
  /** Seconds of the running session. */
  timer: number | string
  statusFlags?: StatusFlags
}

/** What the user entered on the pumping screen during a linked session: only the fields touched. */
export interface PumpingFormData {
  amountTotal?: number
  amountTotalUnit?: string
  amountLeft?: number
  amountLeftUnit?: string
  amountRight?: number
  amountRightUnit?: string
  note?: string
  isBadSession?: boolean
  /** 1 left, 2 right, 3 both. */
  lastBreast?: number
  /** Empty once the picture was removed. */
  trackingImg?: Partial<ImageFile>
  /** The milk goes into the milk store. */
  inventory?: { containerType?: number; location?: number; number?: string; trayNumber?: string }
}
