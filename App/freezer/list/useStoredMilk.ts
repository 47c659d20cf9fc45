import { useEffect, useState } from 'react'

import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'
import { onRecordsChanged } from '#/storage/changes'
import { orElse } from '#/storage/failure'
import { getStock } from '#/storage/freezer'
import { generalList, getMilkIdsOf } from '#/storage/milkLists'
import { coalesce } from '#/storage/queue'
import { type VirtualFreezerSchema } from '#/storage/records'

import { newestFirst } from './listRules'

async function readMilkOf(owner: string): Promise<VirtualFreezerSchema[]> {
  const stock = await getStock((await getStoredText(GlobalConstants.USER_NAME)) ?? '')
  if (owner === generalList) return newestFirst(stock)
  const ids = new Set(await getMilkIdsOf(owner))
  return newestFirst(stock.filter(({ id }) => ids.has(id)))
}

/**
 * What the phone has in stock of an owner, or all of it for `generalList`. It follows every write, and
 * is nothing until it has been read.
 */
export function useStoredMilk(owner: string | undefined) {
  const [read, setRead] = useState<{ owner: string; containers: VirtualFreezerSchema[] }>()

  useEffect(() => {
    if (owner === undefined) return
    let isCurrent = true
    const load = coalesce(async () => {
      const containers = await orElse([], () => readMilkOf(owner))
      if (isCurrent) setRead({ owner, containers })
    })
    const stop = onRecordsChanged((types) => types.has('VirtualFreezerSchema') && load())
    load()
    return () => {
      isCurrent = false
      stop()
    }
  }, [owner])

  return read?.owner === owner ? read?.containers : undefined
}
