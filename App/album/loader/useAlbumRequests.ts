import { useEffect, useEffectEvent, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

import { type AlbumFilter, loadMore, loadPage } from './albumPages'

type Wish = { kind: 'first' | 'pull' } | { kind: 'more'; shown: number }

/**
 * Asks the server for the album's pages while the screen is in front and online. Unless it `isPassive`,
 * it begins at the first page whenever that becomes so, and whenever the filter changes.
 */
export function useAlbumRequests(filter: AlbumFilter | undefined, isPassive: boolean) {
  const store = useStore<RootState>()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const isInFront = useIsFocused()
  /** Each request sets a new object, which ends the one that is still under way. */
  const [wish, setWish] = useState<Wish>()

  const subject = filter && isOnline && isInFront ? JSON.stringify(filter) : undefined
  const [lastSubject, setLastSubject] = useState<string>()
  if (subject !== lastSubject) {
    setLastSubject(subject)
    setWish(subject && !isPassive ? { kind: 'first' } : undefined)
  }

  const send = useEffectEvent(async (wanted: Wish, signal: AbortSignal) => {
    if (!filter) return
    if (wanted.kind === 'more') return loadMore(store, filter, wanted.shown, signal)
    const hasFailed = !(await loadPage(store, filter, 1))
    if (hasFailed && wanted.kind === 'pull' && !signal.aborted) {
      ToastMessage(t('generic.error_message'))
    }
  })
  useEffect(() => {
    if (!wish) return undefined
    const run = new AbortController()
    void send(wish, run.signal).then(() =>
      setWish((latest) => (latest === wish ? undefined : latest)),
    )
    return () => run.abort()
  }, [wish])

  return {
    loading: wish !== undefined,
    refresh: wish?.kind === 'pull',
    onRefresh() {
      if (subject) setWish({ kind: 'pull' })
      else if (!isOnline) ToastMessage(t('generic.no_internet'))
    },
    askForMore(shown: number) {
      if (subject) setWish((running) => running ?? { kind: 'more', shown })
    },
  }
}
