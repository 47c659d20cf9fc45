import { useEffect, useState } from 'react'

import { getBabiesList } from '#/storage/babies'
import { onRecordsChanged } from '#/storage/changes'
import { type AddBaby } from '#/storage/records'

/** The user's babies as this phone knows them now, with their photos. Nothing until there are any. */
export function useStoredBabies(): readonly AddBaby[] | undefined {
  const [babies, setBabies] = useState<readonly AddBaby[]>()
  useEffect(() => {
    let isCurrent = true
    const read = () =>
      void getBabiesList().then((list) => {
        if (isCurrent) setBabies(list.length > 0 ? list : undefined)
      })
    read()
    const end = onRecordsChanged((types) => {
      if (types.has('AddBaby')) read()
    })
    return () => {
      isCurrent = false
      end()
    }
  }, [])
  return babies
}
