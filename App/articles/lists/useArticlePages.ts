/*
 * Fetches a list page by page and joins the pages into one growing array. `reload` starts over
 * from an empty list, `loadMore` adds the next page, and both go through `load`, which takes the
 * pages to build on. When requests overlap, only the answer to the newest counts.
 */
import { useRef, useState } from 'react'

import { sendRequest } from '#/services/requests'
import { type HomeActions } from '#/state/home'
import { useAppDispatch } from '#/state/hooks'
import { type ArticleSummary } from '#/state/serverRecords'

type Actions = typeof HomeActions
export type PageRequest = Actions['getFavouriteArticles' | 'problemSolver' | 'badSessionArticles']

interface Pages {
  state: 'loading' | 'failed' | 'listed' | 'loadingMore'
  articles: readonly ArticleSummary[]
  /** Missing after the last page. */
  nextPage?: number
}

const perPage = 10
/**
 * Compared by identity in `load` to recognise a first page, so `reload` must pass this very object
 * and not a copy.
 */
const loading: Pages = { state: 'loading', articles: [] }

/** One of the server's lists of articles, page by page. Nothing is asked for before `reload`. */
export function useArticlePages(request: PageRequest, locale: string) {
  const dispatch = useAppDispatch()
  const [pages, setPages] = useState(loading)
  // The promise of the newest request, used as a token.
  const latest = useRef<object>(undefined)

  async function load(page: number, before: Pages) {
    const asked = sendRequest(dispatch, request(locale, page, perPage))
    latest.current = asked
    setPages(before)
    const outcome = await asked
    // A newer request has begun meanwhile; adding this answer would mix old pages into the new
    // list.
    if (latest.current !== asked) return
    if (outcome.kind !== 'success') {
      // A failed later page goes back to "listed" with its articles and `nextPage` kept, so
      // reaching the end again retries it.
      setPages({ ...before, state: before === loading ? 'failed' : 'listed' })
      return
    }
    const { items, _meta } = outcome.answer
    // Page 1 of 2 gives 2; page 2 of 2 gives undefined, and so does an answer without `_meta`.
    const nextPage =
      _meta && _meta.currentPage < _meta.pageCount ? _meta.currentPage + 1 : undefined
    setPages({ state: 'listed', articles: [...before.articles, ...items], nextPage })
  }

  return {
    ...pages,
    reload: () => void load(1, loading),
    loadMore() {
      // The end of a list can be reported repeatedly. Only a settled list with a page to come may
      // ask.
      if (pages.state !== 'listed' || pages.nextPage === undefined) return
      void load(pages.nextPage, { ...pages, state: 'loadingMore' })
    },
  }
}
