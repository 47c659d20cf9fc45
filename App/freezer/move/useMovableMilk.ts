import { useState } from 'react'

import { type Routes } from '#/shell/navigation/routes'
import { orElse } from '#/storage/failure'
import { getContainerInStock } from '#/storage/freezer'

import { inListOrder } from '../list/listRules'
import { useStoredMilk } from '../list/useStoredMilk'

/**
 * The containers that the screen was opened with, and those of the pages that had not arrived by then.
 * No download changes or removes a row while the user chooses.
 */
export function useMovableMilk({ inventoryItems, unfinishedList }: Routes['MoveMilkInventory']) {
  const [containers, setContainers] = useState(() => inListOrder(inventoryItems))
  const stock = useStoredMilk(unfinishedList)
  const [seenStock, setSeenStock] = useState(stock)
  if (stock !== seenStock) {
    setSeenStock(stock)
    const held = new Set(containers.map(({ id }) => id))
    const added = stock?.filter(({ id }) => !held.has(id)) ?? []
    if (added.length > 0) setContainers(inListOrder([...containers, ...added]))
  }

  /** Shows one container as the phone has it now. */
  async function reread(id: string) {
    const stored = await orElse(undefined, () => getContainerInStock(id))
    setContainers((all) => all.flatMap((each) => (each.id === id ? (stored ?? []) : each)))
  }

  return { containers, reread }
}
