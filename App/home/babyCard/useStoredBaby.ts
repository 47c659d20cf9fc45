/*
 * Reads one baby's record from the phone's storage, and reads it again whenever 'AddBaby' records
 * change.
 */
import { useEffect, useState } from 'react'

import { orElse } from '#/storage/failure'
import { onRecordsChanged } from '#/storage/changes'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'

/** The baby's record on this phone, which knows its photo, as it is now. */
export function useStoredBaby(babyId: string | undefined): AddBaby | undefined {
  const [baby, setBaby] = useState<AddBaby>()
  useEffect(() => {
    if (!babyId) return undefined
    // Cleared at cleanup, so that a slow read for an earlier babyId cannot overwrite the state.
    let isCurrent = true
    const read = async () => {
      const [stored] = await orElse([], () => readRecords('AddBaby', { babyId }))
      if (isCurrent) setBaby(stored)
    }
    void read()
    const end = onRecordsChanged((types) => {
      if (types.has('AddBaby')) void read()
    })
    return () => {
      isCurrent = false
      end()
    }
  }, [babyId])
  // After babyId changes, the state holds the former baby until the new read ends; this check
  // hides it.
  return baby?.babyId === babyId ? baby : undefined
}
