/** Where the dashboard's pump button leads, and what it says. */
import { type PairedPumpEntry } from '#/state/home/pumpLink'

export type PumpButtonTarget =
  'liveSession' | 'manualStrideoSession' | 'glimraApp' | 'pairedPumps' | 'pumpSetup'

const hasModel = (pumps: readonly PairedPumpEntry[], model: string) =>
  pumps.some(({ modelNumber }) => modelNumber === model)

/** `pumps` are those that the user has not removed. */
export function pumpButtonTarget(
  isConnected: boolean,
  pumps: readonly PairedPumpEntry[],
): PumpButtonTarget {
  if (isConnected) return 'liveSession'
  if (hasModel(pumps, 'strideo')) return 'manualStrideoSession'
  if (hasModel(pumps, 'glimra')) return 'glimraApp'
  return pumps.length > 0 ? 'pairedPumps' : 'pumpSetup'
}

/** Otherwise the user has to connect a pump first. */
export function canPumpNow(
  isConnected: boolean,
  isPumpKnown: boolean,
  pumps: readonly PairedPumpEntry[],
): boolean {
  return isConnected ? isPumpKnown : hasModel(pumps, 'strideo') || hasModel(pumps, 'glimra')
}
