import { useEffect, useState } from 'react'

import { getStoredUserName } from '#/shell/storedValues'
import { followRecords } from '#/storage/changes'
import { orElse } from '#/storage/failure'
import { getStock } from '#/storage/freezer'
import { generalList, getMilkIdsOf } from '#/storage/milkLists'
import { type VirtualFreezerSchema } from '#/storage/records'

import { inListOrder } from './listRules'

interface Stock {
  owner: string
  containers: VirtualFreezerSchema[]
  isListed: boolean
}

async function readMilkOf(owner: string): Promise<VirtualFreezerSchema[]> {
  const stock = await getStock(await getStoredUserName())
  if (owner === generalList) return inListOrder(stock)
  const ids = new Set(await getMilkIdsOf(owner))
  return inListOrder(stock.filter(({ id }) => ids.has(id)))
}

/**
 * What the phone has in stock of an owner, or all of it for `generalList`. It follows every write, and
 * is nothing until it has been read. `isListed` comes back with the first reading after it has changed:
 * what the server has listed is on the phone a moment before it shows here.
 */
export function useStoredMilk(owner: string | undefined, isListed: boolean) {
  const [read, setRead] = useState<Stock>()

  useEffect(() => {
    if (owner === undefined) return
    return followRecords(
      'VirtualFreezerSchema',
      () => orElse([], () => readMilkOf(owner)),
      (containers) => setRead({ owner, containers, isListed }),
    )
  }, [owner, isListed])

  return read?.owner === owner ? read : undefined
}
