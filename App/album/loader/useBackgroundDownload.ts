/*
 * Downloads the pictures of the first perPage entries while online, and starts over when their ids
 * or the connection change.
 */
import { useEffect, useEffectEvent } from 'react'

import { useAppSelector } from '#/state/hooks'
import { type Tracking } from '#/storage/records'

import { perPage } from './albumPages'
import { downloadImages } from './pictureCache'

/** Brings the newest pictures to the phone, so that they show without a network too. */
export function useBackgroundDownload(entries: readonly Tracking[] = []): void {
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const ids = entries.slice(0, perPage).map(({ picture }) => picture)
  // The array is new on every render; its text changes only with the ids, so a render alone
  // doesn't abort the run.
  const key = ids.join()
  const download = useEffectEvent((signal: AbortSignal) => downloadImages(ids, signal))
  useEffect(() => {
    if (!isOnline) return undefined
    const run = new AbortController()
    void download(run.signal)
    return () => run.abort()
  }, [key, isOnline])
}
