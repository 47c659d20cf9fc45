/** The account's registered pumps, and the live state of the one that is linked. */
import { type PumpBatch, type PumpRecord, type TutorialScene } from '#/services/server/records'

import {
  type LdcPumpState,
  type PairedPumpEntry,
  type PumpingFormData,
  type VerdanePumpState,
} from '../pumpLink'
import { noArguments, takes } from '../slice'

/** The server's answer with the registered pumps; a removed pump stays listed with its `deleteFlag`. */
export interface PumpList {
  pumps?: PumpRecord[]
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
