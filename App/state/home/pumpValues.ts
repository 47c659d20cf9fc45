/** What the values of a linked pump mean, and what they are before it has reported any. */
import { type LdcPumpState, type VerdanePumpState } from './pumpLink'

/** The `deviceState` of each family. */
export const ldcStates = { idle: 0, running: 1, paused: 2 } as const
export const verdaneStates = { off: 0, idle: 1, running: 3, paused: 4, ended: 5 } as const

const blank = { batteryCharging: 0, battery_level: '', phaseLevel: 0, timer: 0 }

export const ldcDefaults: LdcPumpState = {
  ...blank,
  batteryLevel: 0,
  sessionIndex: 0,
  pumpLevel: 3,
  deviceState: ldcStates.running,
}

export const verdaneDefaults: VerdanePumpState = {
  ...blank,
  deviceAlertState: 0,
  deviceState: verdaneStates.off,
  goalTime: 0,
  pumpLevel: 2,
  rhythemLevel: 0,
}
