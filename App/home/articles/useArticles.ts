import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { now } from '#/platform/clock'
import { useRequest } from '#/services/requests'
import { GlobalConstants } from '#/shell/constants'
import { type ArticleSummary, type ListPage } from '#/state/serverRecords'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { changeStoredList, readStoredList } from '#/storage/storedList'

import { getArticlePage } from './pageRequest'
import { findCurrentSlice } from './timeSlices'

const key = GlobalConstants.DASHBOARD_ARTICLES

type Page = Partial<ListPage<ArticleSummary>>

interface Listed {
  /** The answer that came last. */
  page?: Page
  articles: readonly ArticleSummary[]
}

/** A later page is no beginning: then the list is the one that was kept. */
function addPage({ articles }: Listed, page: Page): Listed {
  const { items = [], _meta } = page
  if (_meta?.currentPage === 1) return { page, articles: items }
  return { page, articles: articles.length > 0 ? [...articles, ...items] : articles }
}

/** The articles for the baby's stage, page by page. After a start without a network, those shown last. */
export function useArticles() {
  const store = useStore<RootState>()
  const answer = useAppSelector(({ home }) => home.getArticlesSuccess)
  const more = useRequest(getArticlePage)
  const [listed, setListed] = useState<Listed>({ articles: [] })
  if (answer && answer !== listed.page) setListed(addPage(listed, answer))
  const { articles, page } = listed

  // A request that failed has taken the answer before it out of the store.
  useEffect(() => {
    void readStoredList<ArticleSummary>(key).then((kept) => {
      if (kept.length === 0) return
      setListed((current) =>
        current.articles.length > 0 ? current : { ...current, articles: kept },
      )
    })
  }, [])
  useEffect(() => {
    if (page && articles.length > 0) void changeStoredList(key, () => articles)
  }, [page, articles])

  return {
    articles,
    isLoadingMore: more.pending,
    loadMore() {
      const state = store.getState()
      const { currentPage = 0, pageCount = 0 } = page?._meta ?? {}
      const slice = findCurrentSlice(state.home.timeSlices, now())
      if (!state.app.isInternetAvailable || currentPage >= pageCount || !slice) return
      void more.send(state, slice, currentPage + 1)
    },
  }
}
