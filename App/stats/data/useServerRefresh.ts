import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { ToastMessage } from '#/components/toast'
import { failureText } from '#/shell/failures'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type EntryFilter, getEntryPage } from '#/storage/entries'
import { orElse } from '#/storage/failure'

import { withDayBefore } from './filters'
import { refreshEntries } from './requests'

export interface ServerRefresh {
  /** Asks about what is shown once the changes of this event are applied. */
  ask: () => void
  /** As `ask`, and `refreshing` is on until the answers are in. */
  pull: () => void
  refreshing: boolean
  isAsking: boolean
}

/**
 * Asks the server about the shown entries: when told to, when the baby changes while the screen is in
 * front, and when the phone has no entry of the baby at all.
 */
export function useServerRefresh(babyId: string | undefined, filter: EntryFilter): ServerRefresh {
  const store = useStore<RootState>()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const isInFront = useIsFocused()
  /** Each refresh sets a new object, which cancels the one that is still under way. */
  const [wish, setWish] = useState<{ isPull: boolean }>()
  const ask = () => setWish({ isPull: false })

  const send = useEffectEvent(async (signal: AbortSignal) => {
    if (!isOnline || !babyId) return
    const isFresh = await refreshEntries(store.dispatch, withDayBefore(filter), signal)
    // Whoever has pulled would take what is shown for the server's latest.
    if (!isFresh && wish?.isPull && !signal.aborted) ToastMessage(failureText(store.getState()))
  })
  useEffect(() => {
    if (!wish) return undefined
    const run = new AbortController()
    void send(run.signal).then(() => setWish((latest) => (latest === wish ? undefined : latest)))
    return () => run.abort()
  }, [wish])

  const lastBabyId = useRef(babyId)
  useEffect(() => {
    const hasChanged = babyId !== lastBabyId.current
    lastBabyId.current = babyId
    if (!babyId || !isInFront) return
    void orElse([], () => getEntryPage({ of: { babyId } }, 1)).then((entries) => {
      if (hasChanged || entries.length === 0) setWish({ isPull: false })
    })
  }, [babyId, isInFront])

  return {
    ask,
    pull: () => setWish({ isPull: true }),
    refreshing: wish?.isPull ?? false,
    isAsking: wish !== undefined,
  }
}
