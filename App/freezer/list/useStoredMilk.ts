import { useEffect, useState } from 'react'

import { getStoredUserName } from '#/shell/storedValues'
import { followRecords } from '#/storage/changes'
import { orElse } from '#/storage/failure'
import { getStock } from '#/storage/freezer'
import { generalList, getMilkIdsOf } from '#/storage/milkLists'
import { type VirtualFreezerSchema } from '#/storage/records'

import { inListOrder } from './listRules'

async function readMilkOf(owner: string): Promise<VirtualFreezerSchema[]> {
  const stock = await getStock(await getStoredUserName())
  if (owner === generalList) return inListOrder(stock)
  const ids = new Set(await getMilkIdsOf(owner))
  return inListOrder(stock.filter(({ id }) => ids.has(id)))
}

/**
 * What the phone has in stock of an owner, or all of it for `generalList`. It follows every write, and
 * is nothing until it has been read.
 */
export function useStoredMilk(owner: string | undefined) {
  const [read, setRead] = useState<{ owner: string; containers: VirtualFreezerSchema[] }>()

  useEffect(() => {
    if (owner === undefined) return
    return followRecords(
      'VirtualFreezerSchema',
      () => orElse([], () => readMilkOf(owner)),
      (containers) => setRead({ owner, containers }),
    )
  }, [owner])

  return read?.owner === owner ? read?.containers : undefined
}
