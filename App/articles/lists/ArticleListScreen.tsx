/*
 * The common screen for the server's article lists: a header, then a spinner, a failure, an empty
 * notice or the list. It decides when the first page is asked for, while `useArticlePages` holds
 * the pages and their state. Retry starts again at page one, and reaching the end of the list asks
 * for the next page.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { HeaderTitle } from '#/components/headers'
import { Screen, StateView } from '#/components/screen'
import { useAppNavigation } from '#/shell/navigation'

import { ArticleList } from '../ArticleList'
import { type PageRequest, useArticlePages } from './useArticlePages'

interface Props {
  /** Of the screen view. */
  name: string
  title: string
  request: PageRequest
  locale: string
  /** For a list that the screens above it may change. */
  reloadsOnReturn?: boolean
  empty: { message: string; title?: string; drawing: ReactNode }
}

export function ArticleListScreen({ name, title, request, locale, reloadsOnReturn, empty }: Props) {
  const { goBack } = useAppNavigation()
  const { state, articles, reload, loadMore } = useArticlePages(request, locale)
  // Without `reloadsOnReturn` this is true throughout, so the list loads once. With it, the value
  // turns false when another screen covers this one and true on return, which runs the effect
  // again.
  const isWanted = useIsFocused() || !reloadsOnReturn
  // Lets the effect call the newest `reload` without depending on it. `reload` is a new function
  // on each render and would otherwise load without end.
  const load = useEffectEvent(reload)
  useEffect(() => {
    if (isWanted) load()
  }, [isWanted])

  return (
    <Screen name={name} header={<HeaderTitle title={title} onBackPress={goBack} />} scrolls={false}>
      {state === 'loading' && <StateView state="loading" />}
      {state === 'failed' && <StateView state="failed" onRetry={reload} />}
      {state === 'listed' && articles.length === 0 && <StateView state="empty" {...empty} />}
      {articles.length > 0 && (
        <ArticleList
          label={title}
          articles={articles}
          isLoadingMore={state === 'loadingMore'}
          onEndReached={loadMore}
        />
      )}
    </Screen>
  )
}
