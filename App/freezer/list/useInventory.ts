import { useState } from 'react'

import { generalList } from '#/storage/milkLists'

import { useMilkOf } from './useMilkOf'
import { useOwners } from './useOwners'

/** The containers of the chosen owner. */
export function useInventory() {
  const owners = useOwners()
  const [chosen, chooseOwner] = useState<string>()
  // Another family can withdraw its storage while the list is open.
  const chosenOwner = owners?.find(({ id }) => id === chosen) ?? owners?.[0]
  const owner = owners && (chosenOwner?.id ?? generalList)
  return { owners: owners ?? [], owner, chooseOwner, ...useMilkOf(owner) }
}

export type Inventory = ReturnType<typeof useInventory>
