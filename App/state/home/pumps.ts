/** The account's registered pumps, and the live state of the one that is linked. */
import { type PumpBatch, type PumpRecord, type TutorialScene } from '#/services/server/records'

import {
  type LdcPumpState,
  type PairedPumpEntry,
  type PumpingFormData,
  type VerdanePumpState,
} from '../pumpLink'
import { type AnswerOrNone, outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

/** The server's answer with the registered pumps; a removed pump stays listed with its `deleteFlag`. */
export interface PumpList {
  pumps?: PumpRecord[]
}

export interface PumpsState {
  /** Null until the first answer. */
  pumps: AnswerOrNone<PumpList> | null
  isPumpListSuccess?: boolean
  isPumpListFailure?: boolean
  addPumpSuccess?: boolean
  addPumpFailure?: boolean
  deletePumpSuccess?: boolean
  deletePumpFailure?: boolean
  /** The translated outcome of the last removal. */
  deletePumpMessage?: string
  tutorialsResponse?: TutorialScene[]
  getPumpTutorialsSuccess?: boolean
  getPumpTutorialsFailure?: boolean
}

/** What the pump link publishes of the paired pump, and what the screens ask of the link. */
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
  /** For the link to save with the session, which then sets it back to null. */
  manualDataFromPumping: PumpingFormData | null
  /** Asks the link to stop scanning and to disconnect; the link sets it back to false. */
  onStopIntervals?: boolean
  /** A stopwatch that a pump session would disturb runs or is paused. */
  isLeftTimerActive: boolean
}

const message = takes<{ errorResponse?: string }>()('errorResponse')

export const pumpActions = {
  getPumpList: noArguments,
  getPumpListSuccess: takes<{ pumps?: PumpList }>()('pumps'),
  getPumpListFailure: message,

  addPump: takes<{ pumpData: PumpBatch }>()('pumpData'),
  addPumpSuccess: takes<{ response?: string }>()('response'),
  addPumpFailure: message,

  deletePump: takes<{ pumpId: string }>()('pumpId'),
  deletePumpSuccess: takes<{ pumpId: string; response: string }>()('pumpId', 'response'),
  deletePumpFailure: message,

  getPumpTutorials: takes<{ locale: string; pumpName: string; defaultLocale: string }>()(
    'locale',
    'pumpName',
    'defaultLocale',
  ),
  getPumpTutorialsSuccess: takes<{ tutorialsResponse: TutorialScene[] }>()('tutorialsResponse'),
  getPumpTutorialsFailure: noArguments,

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
  pumpingManualData: takes<{ manualDataFromPumping: PumpingFormData | null }>()(
    'manualDataFromPumping',
  ),
  stopAllIntervals: takes<{ onStopIntervals: boolean }>()('onStopIntervals'),
  setLeftTimerActive: takes<{ isLeftTimerActive: boolean }>()('isLeftTimerActive'),
}

const list = outcomeFlags('isPumpListSuccess', 'isPumpListFailure')
const registration = outcomeFlags('addPumpSuccess', 'addPumpFailure')
const removal = outcomeFlags('deletePumpSuccess', 'deletePumpFailure')
const tutorials = outcomeFlags('getPumpTutorialsSuccess', 'getPumpTutorialsFailure')

/** Marked rather than taken out, as the server lists a removed pump too. */
function withoutPump(list: PumpsState['pumps'], pumpId: string): PumpsState['pumps'] {
  if (!list?.pumps) return list
  const pumps = list.pumps.map((pump) =>
    pump.pumpId === pumpId ? { ...pump, deleteFlag: true } : pump,
  )
  return { ...list, pumps }
}

export const pumpHandlers = handlersFor<PumpsState & PumpLinkState>()(pumpActions, {
  getPumpList: list.requested,
  getPumpListSuccess: (_state, { pumps }) => ({ ...list.succeeded(), pumps: pumps ?? null }),
  getPumpListFailure: list.failed,

  addPump: registration.requested,
  addPumpSuccess: registration.succeeded,
  addPumpFailure: registration.failed,

  deletePump: removal.requested,
  deletePumpSuccess: (state, { pumpId, response }) => ({
    ...removal.succeeded(),
    pumps: withoutPump(state.pumps, pumpId),
    deletePumpMessage: response,
  }),
  deletePumpFailure: (_state, { errorResponse }) => ({
    ...removal.failed(),
    deletePumpMessage: errorResponse,
  }),

  getPumpTutorials: tutorials.requested,
  getPumpTutorialsSuccess: (_state, { tutorialsResponse }) => ({
    ...tutorials.succeeded(),
    tutorialsResponse,
  }),
  getPumpTutorialsFailure: tutorials.failed,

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
  pumpingManualData: (_state, { manualDataFromPumping }) => ({ manualDataFromPumping }),
  stopAllIntervals: (_state, { onStopIntervals }) => ({ onStopIntervals }),
  setLeftTimerActive: (_state, { isLeftTimerActive }) => ({ isLeftTimerActive }),
})
