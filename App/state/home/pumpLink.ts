/** The live state of the linked pump, which the pump link publishes, and what the screens ask of the link. */
import { type PumpRecord } from '../serverRecords'
import { type StatusFlags } from '#/storage/records'

import { handlersFor, takes } from '../slice'

/** The pumps with Bluetooth, as the pump link tells them apart. */
export type LinkedVariant =
  'unaro' | 'bivra' | 'handsfree' | 'pliva' | 'tavlohf' | 'tavlo' | 'verdane'

/** The key of the pump in use, with Bluetooth or without; the pump link and the pairing screens choose it. */
export type PumpVariant = LinkedVariant | (string & {})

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

export interface PumpLinkState {
  scannedList: PairedPumpEntry[] | null
  isConnected: boolean
  /** The connected pump runs a session; `isPumpSessionActive` is true while it is paused as well. */
  pumpRunning: boolean
  isPumpSessionActive?: boolean
  isConnectionPause: boolean
  /** Shown by the pumping screen while no pump is connected. */
  connectionMessage?: string
  /** The connected pump belongs to the newer family. */
  pumpType?: boolean
  pumpId?: string | null
  /** The state of the Bluetooth adapter, "PoweredOn" when it is on. */
  isBluetoothActive: string
  /** Live values of the newer and of the older family; empty after sign-out. */
  plivaData: Partial<LdcPumpState> | null
  verdaneData: Partial<VerdanePumpState> | null
  /** Asks the link to stop scanning and to disconnect; the link sets it back to false. */
  onStopIntervals?: boolean
  /** A stopwatch that a pump session would disturb runs or is paused. */
  isLeftTimerActive: boolean
}

/** The linked pump has a session under way, running or paused. Its flags outlast the connection. */
export const isPumpInSession = ({ home }: { home: PumpLinkState }) =>
  home.isConnected && home.isPumpSessionActive === true

export const pumpLinkActions = {
  scannedPumpList: takes<{ scannedList: PairedPumpEntry[] }>()('scannedList'),
  isPumpConnected: takes<{ isConnected: boolean }>()('isConnected'),
  isPumpRunning: takes<{ pumpRunning: boolean }>()('pumpRunning'),
  pumpSessionActive: takes<{ isPumpSessionActive: boolean }>()('isPumpSessionActive'),
  connectionPause: takes<{ isConnectionPause: boolean }>()('isConnectionPause'),
  connectionState: takes<{ connectionMessage: string }>()('connectionMessage'),
  setPumpType: takes<{ pumpType: boolean }>()('pumpType'),
  getPumpId: takes<{ pumpId: string | null }>()('pumpId'),
  setBluetoothStatus: takes<{ isBluetoothActive: string }>()('isBluetoothActive'),
  plivaPumpData: takes<{ plivaData: LdcPumpState | null }>()('plivaData'),
  verdanePumpData: takes<{ verdaneData: VerdanePumpState | null }>()('verdaneData'),
  stopAllIntervals: takes<{ onStopIntervals: boolean }>()('onStopIntervals'),
  setLeftTimerActive: takes<{ isLeftTimerActive: boolean }>()('isLeftTimerActive'),
}

export const pumpLinkHandlers = handlersFor<PumpLinkState>()(pumpLinkActions, {
  scannedPumpList: (_state, { scannedList }) => ({ scannedList }),
  isPumpConnected: (_state, { isConnected }) => ({ isConnected }),
  isPumpRunning: (_state, { pumpRunning }) => ({ pumpRunning }),
  pumpSessionActive: (_state, { isPumpSessionActive }) => ({ isPumpSessionActive }),
  connectionPause: (_state, { isConnectionPause }) => ({ isConnectionPause }),
  connectionState: (_state, { connectionMessage }) => ({ connectionMessage }),
  setPumpType: (_state, { pumpType }) => ({ pumpType }),
  getPumpId: (_state, { pumpId }) => ({ pumpId }),
  setBluetoothStatus: (_state, { isBluetoothActive }) => ({ isBluetoothActive }),
  plivaPumpData: (_state, { plivaData }) => ({ plivaData }),
  verdanePumpData: (_state, { verdaneData }) => ({ verdaneData }),
  stopAllIntervals: (_state, { onStopIntervals }) => ({ onStopIntervals }),
  setLeftTimerActive: (_state, { isLeftTimerActive }) => ({ isLeftTimerActive }),
})
