import { type PumpRecord } from '#/state/serverRecords'
import { GetterSetter } from '#/state/processValues'
import { type PairedPumpEntry } from '#/state/home/pumpLink'

/** The user's pumps for the pump screens; the one that is connected now is online. */
export function getNonDeletedPumps(
  records: readonly PumpRecord[] | null | undefined,
): PairedPumpEntry[] {
  const connected = GetterSetter.getPumpId()
  return (records ?? [])
    .filter(({ deleteFlag }) => !deleteFlag)
    .map((record) => ({ ...record, device: {}, isOnline: record.pumpId === connected }))
}

/** The first pump of a model. Its name is the model's key, written with blanks. */
export function pumpExitInPairedDevices<Pump extends { readonly name?: string }>(
  pumps: readonly Pump[] | null | undefined,
  modelKey: string,
): Pump | undefined {
  return pumps?.find(({ name }) => name?.replaceAll(' ', '') === modelKey)
}

const displayNames = new Map([
  ['OrrinTavloHF', 'Orrin Tavlo Hands-free'],
  ['OrrinTavlo', 'Orrin Tavlo'],
  ['CalyraPliva', 'Calyra Pliva'],
  ['CalyraHands-free', 'Calyra Hands-free'],
])

/** The name of a model by its key, which may come from a link. */
export function getActualName(modelKey: string): string {
  return displayNames.get(modelKey) ?? modelKey
}
