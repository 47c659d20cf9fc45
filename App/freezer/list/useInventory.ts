import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { closeCongratulation } from '#/services/milk'
import { downloadMilkOf } from '#/services/sync'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { orElse } from '#/storage/failure'
import { generalList } from '#/storage/milkLists'

import { useOwners } from './useOwners'
import { useStoredMilk } from './useStoredMilk'

/** How the latest reading of an owner's list has ended. */
interface Reading {
  owner: string
  round: number
  isUnreachable: boolean
}

/**
 * The containers of the chosen owner. They come from the phone's own records, so they show at once and
 * with all unsent changes; the server's list is read into those whenever the screen comes forward.
 */
export function useInventory() {
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const isFocused = useIsFocused()
  const owners = useOwners()
  const [chosen, chooseOwner] = useState<string>()
  // Another family can withdraw its storage while the list is open.
  const chosenOwner = owners?.find(({ id }) => id === chosen) ?? owners?.[0]
  const owner = owners && (chosenOwner?.id ?? generalList)
  const [asked, setAsked] = useState({ round: 0, isByPull: false })
  const [ended, setEnded] = useState<Reading>()
  const { round } = asked
  const reading = ended?.owner === owner ? ended : undefined
  const shownOwner = !isOnline || reading?.isUnreachable ? generalList : owner
  const containers = useStoredMilk(shownOwner)
  // Storing the server's pages would hold up the first rows.
  const [hasShown, setShown] = useState(false)
  if (containers && !hasShown) setShown(true)

  useEffect(() => {
    if (owner === undefined || !hasShown || !isOnline || !isFocused) return
    let isCurrent = true
    let isUnreachable = true
    const onPage = async (page: readonly unknown[]) => {
      isUnreachable = false
      if (page.length > 0) await closeCongratulation()
    }
    void orElse(false, () => downloadMilkOf(dispatch, owner, { onPage })).then(() => {
      if (isCurrent) setEnded({ owner, round, isUnreachable })
    })
    return () => {
      isCurrent = false
    }
  }, [dispatch, owner, hasShown, isOnline, isFocused, round])

  const mayGrow = !containers || (isOnline && !reading)
  const again = (isByPull: boolean) => setAsked((last) => ({ round: last.round + 1, isByPull }))

  return {
    owners: owners ?? [],
    owner,
    chooseOwner,
    containers: containers ?? [],
    /** It is too early to say that there is no milk. */
    isLoading: !containers || (containers.length === 0 && mayGrow),
    /** Whose containers these are; without a network they are everybody's. */
    shownOwner,
    isRefreshing: asked.isByPull && isOnline && ended?.round !== round,
    refresh: () => again(true),
    reload: () => again(false),
  }
}

export type Inventory = ReturnType<typeof useInventory>
