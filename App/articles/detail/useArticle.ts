/*
 * Loads one article when its screen opens and keeps its favourite mark in step with the server.
 * The two requests are separate, so a failed mark leaves the article on screen. `load` serves both
 * the opening and a retry; `setFavourite` does nothing until an article is there.
 */
import { useEffect, useEffectEvent, useState } from 'react'

import { useScreenSignal } from '#/components/screen'
import { contentLocale } from '#/services/profile'
import { useRequest } from '#/services/requests'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { showFailureAlert } from '#/shell/failures'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { useAppSelector } from '#/state/hooks'
import { type ArticleId } from '#/state/serverRecords'

/** One article, always fresh from the server, and its favourite mark. */
export function useArticle(articleId: ArticleId) {
  const { goBack } = useAppNavigation()
  const closed = useScreenSignal()
  // Keeps the locale of the opening, so that a retry and the favourite requests use the same one
  // as the first load.
  const [locale] = useState(useAppSelector(contentLocale))
  const detail = useRequest(HomeActions.getArticleDetail)
  const mark = useRequest(HomeActions.markFavoriteArticle)
  // Undefined until the server confirms a change; until then the article's own `hasAddedToFav`
  // decides.
  const [confirmedMark, setConfirmedMark] = useState<boolean>()
  const article = detail.outcome?.kind === 'success' ? detail.outcome.answer : undefined

  async function load() {
    const outcome = await detail.send(locale, articleId)
    // Only a successful but empty answer goes on to the alert, whose OK leaves the screen. Other
    // failures show through `hasFailed`. A closed screen must raise no alert, nor go back a second
    // time.
    if (closed.aborted || outcome.kind !== 'success' || outcome.answer) return
    showFailureAlert({ onOk: goBack })
  }
  const loadAtOpening = useEffectEvent(load)
  useEffect(() => void loadAtOpening(), [])

  async function setFavourite(isWanted: boolean) {
    // A second press while a change is under way is dropped, not queued.
    if (!article || mark.pending) return
    if (isWanted) logInBackground(Constants.CONTENT_INTERACTION, { article: 'favored' })
    // For example "markAsFav/sore". The route's id steps in when the answer has none.
    const change = `${isWanted ? 'markAsFav' : 'unmarkAsFav'}/${article.id ?? articleId}`
    const { kind } = await mark.send(locale, change)
    // Set after the answer and not before, so a refused change needs no undoing.
    if (kind === 'success') setConfirmedMark(isWanted)
  }

  return {
    article,
    hasFailed: detail.outcome !== undefined && detail.outcome.kind !== 'success',
    isLoading: detail.outcome === undefined,
    isFavourite: confirmedMark ?? article?.hasAddedToFav ?? false,
    load,
    setFavourite,
  }
}
