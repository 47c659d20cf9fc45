import { useEffect, useState } from 'react'

import { beginEntry } from '#/services/babies/betweenEntries'
import { useAppSelector } from '#/state/hooks'

/** Whom an entry is about, and the way to say that it is about another baby. */
export interface EntryBaby {
  /** Missing only while the app knows of no baby. */
  babyId: string | undefined
  choose: (babyId: string) => void
}

/**
 * The baby of a form: `given`, or else the one that was selected when the form opened. It stays that
 * one whoever is selected later, on this phone or on another of the account.
 */
export function useEntryBaby(given?: string): EntryBaby {
  const selected = useAppSelector(({ home }) => home.selected_baby.babyId)
  const [babyId, choose] = useState(given ?? selected)
  if (!babyId && selected) choose(selected)
  useEffect(beginEntry, [])
  return { babyId, choose }
}
