import { useState } from 'react'
import { shallowEqual } from 'react-redux'

import { type Tracking } from '#/storage/records'

interface Listed {
  rows: readonly Tracking[]
  /** What stands above the rows. */
  hasBanner: boolean
}

/** The held rows as she sees them, and below them what the list has grown by. */
export function withRowsBelow(held: readonly Tracking[], current: readonly Tracking[]) {
  const known = new Set(held.map(({ id }) => id))
  return [...held, ...current.slice(current.findLastIndex(({ id }) => known.has(id)) + 1)]
}

/** While it is held, nothing comes or goes above any row: the list only grows at its end. */
export function useSteadyList(current: Listed, isHeld: boolean): Listed {
  const [shown, setShown] = useState(current)
  const next = isHeld ? { ...shown, rows: withRowsBelow(shown.rows, current.rows) } : current
  if (next.hasBanner === shown.hasBanner && shallowEqual(next.rows, shown.rows)) return shown
  setShown(next)
  return next
}
