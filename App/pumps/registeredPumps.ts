/** What the pump screens and the link read of the store. */
import { getNonDeletedPumps } from '#/shell/pumps'
import { type RootState } from '#/state/rootState'
import { type PumpRecord } from '#/state/serverRecords'

/** The removed ones are among them. Nothing until the server has listed them. */
export const pumpRecords = ({ home }: RootState): PumpRecord[] | undefined => home.pumps?.pumps

/** Those that the user has not removed. */
export const registeredPumps = (state: RootState) => getNonDeletedPumps(pumpRecords(state))

/** Removed here or on another phone. Nobody can tell while the list is unknown, as after a sign-out. */
export function isRemoved(state: RootState, pumpId: string): boolean {
  const records = pumpRecords(state)
  return (
    records !== undefined && !records.some((pump) => pump.pumpId === pumpId && !pump.deleteFlag)
  )
}

/** The pump that the link holds now. */
export const linkedPumpId = ({ home }: RootState) => (home.isConnected && home.pumpId) || undefined

/** Not while it is paused: see `isPumpInSession`. */
export const isPumpingActive = ({ home }: RootState) => home.isConnected && home.pumpRunning
