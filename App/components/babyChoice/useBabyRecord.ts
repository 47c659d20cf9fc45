import { useEffect, useState } from 'react'

import { useAppSelector } from '#/state/hooks'
import { getBabiesList } from '#/storage/babies'
import { followRecords } from '#/storage/changes'
import { type AddBaby } from '#/storage/records'

/** The baby's record as this phone has it now. Until it has been read, the store's copy of the selected baby serves. */
export function useBabyRecord(babyId: string | undefined): Partial<AddBaby> | undefined {
  const selected = useAppSelector(({ home }) => home.selected_baby)
  const [babies, setBabies] = useState<readonly AddBaby[]>()
  useEffect(() => followRecords('AddBaby', getBabiesList, setBabies), [])
  const stored = babies?.find((baby) => baby.babyId === babyId)
  return stored ?? (selected.babyId === babyId ? selected : undefined)
}
