import { useAppSelector } from '#/state/hooks'

import { isManualPump } from '../catalogue/pumpModels'
import { linkedPumpId, pumpRecords } from '../registeredPumps'

/** The pumps that the user has not removed. `isOnline` is left out for those without Bluetooth. */
export function usePairedPumps() {
  const records = useAppSelector(pumpRecords) ?? []
  const linked = useAppSelector(linkedPumpId)
  return records
    .filter(({ deleteFlag }) => !deleteFlag)
    .map((record) => ({
      record,
      isOnline: isManualPump(record.name) ? undefined : record.pumpId === linked,
    }))
}
