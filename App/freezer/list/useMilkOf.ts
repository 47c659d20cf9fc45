import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { closeCongratulation } from '#/services/milk'
import { downloadMilkOf } from '#/services/sync'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { orElse } from '#/storage/failure'
import { generalList } from '#/storage/milkLists'
import { type VirtualFreezerSchema } from '#/storage/records'

import { useStoredMilk } from './useStoredMilk'

/** How the latest reading of an owner's list has ended. */
interface Reading {
  owner: string
  round: number
  isUnreachable: boolean
}

/**
 * The containers of an owner. They come from the phone's own records, so they show at once and with all
 * unsent changes; the server's list is read into those whenever the screen comes forward. `known` are
 * shown until then. Without an owner, who isn't known yet, there are none.
 */
export function useMilkOf(owner: string | undefined, known: VirtualFreezerSchema[] = []) {
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const isFocused = useIsFocused()
  const [asked, setAsked] = useState({ round: 0, isByPull: false })
  const [ended, setEnded] = useState<Reading>()
  const { round } = asked
  const reading = ended?.owner === owner ? ended : undefined
  // Without the server's list, they are everybody's.
  const stock = useStoredMilk(
    !isOnline || reading?.isUnreachable ? generalList : owner,
    reading !== undefined,
  )
  // Storing the server's pages would hold up the first rows.
  const [hasShown, setShown] = useState(false)
  if (stock && !hasShown) setShown(true)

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

  const again = (isByPull: boolean) => setAsked((last) => ({ round: last.round + 1, isByPull }))

  return {
    containers: stock?.containers ?? known,
    /** It is too early to say that there is no milk. */
    isLoading: !stock || (isOnline && !stock.isListed),
    isRefreshing: asked.isByPull && isOnline && ended?.round !== round,
    refresh: () => again(true),
    reload: () => again(false),
  }
}
