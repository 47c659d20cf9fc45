import { useEffect, useState } from 'react'

import { sendRequest } from '#/services/requests'
import { findMarket } from '#/shell/locale'
import { checkData } from '#/shell/pumps'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { type TutorialScene } from '#/state/serverRecords'
import { orElse } from '#/storage/failure'
import { getStoredTutorials } from '#/storage/tutorialsStore'

import { onDownloadEnd } from './chapterDownloads'
import { type Chapter, chaptersOf, type Tutorial } from './chapters'

/** The server's chapters once it has named any; until then, and offline, those on the phone. */
export function useChapters({ pumpName, locale }: Tutorial) {
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const defaultLocale = useAppSelector(
    ({ remoteConfig, user }) =>
      findMarket(remoteConfig.markets, user.market)?.availableLocales?.[0],
  )
  const [listed, setListed] = useState<TutorialScene[]>()
  const [chapters, setChapters] = useState<Chapter[]>([])

  useEffect(() => {
    if (!isOnline) return
    let isCurrent = true
    const request = HomeActions.getPumpTutorials(locale, pumpName, defaultLocale ?? locale)
    void sendRequest(dispatch, request).then((outcome) => {
      if (!isCurrent || outcome.kind !== 'success') return
      // If none are named, those that show stay too, or the rows below would move up to the finger.
      if (outcome.answer.length > 0) setListed(outcome.answer)
    })
    return () => void (isCurrent = false)
  }, [dispatch, isOnline, locale, pumpName, defaultLocale])

  useEffect(() => {
    let isCurrent = true
    async function read() {
      const scenes = listed ?? (await orElse([], () => getStoredTutorials({ pumpName, locale })))
      const found = chaptersOf(await checkData(scenes, pumpName, locale))
      if (isCurrent) setChapters(found)
    }
    void read()
    const stop = onDownloadEnd(read)
    return () => {
      isCurrent = false
      stop()
    }
  }, [listed, pumpName, locale])

  return chapters
}
