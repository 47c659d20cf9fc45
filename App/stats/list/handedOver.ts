import { getEntriesById } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

import { useStored } from '#/components/useStored'
import { type StatsView } from '../view'

/** The session that a pump has just saved for the shown baby, as long as the phone has it. */
export function useHandedOver({ handedOverId, babyId }: StatsView): Tracking | undefined {
  const { value } = useStored(['Tracking', 'VirtualFreezerSchema'], [handedOverId], async () =>
    handedOverId ? getEntriesById([handedOverId]) : [],
  )
  return value?.find((entry) => entry.babyId === babyId && !entry.isMother)
}

/** Puts an entry above the rows, unless it is among them. */
export function withEntry(rows: Tracking[], entry: Tracking | undefined): Tracking[] {
  return entry && !rows.some(({ id }) => id === entry.id) ? [entry, ...rows] : rows
}
