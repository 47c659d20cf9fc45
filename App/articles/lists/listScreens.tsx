/*
 * Sets up the article lists that can be opened as screens, each by giving `ArticleListScreen` its
 * request, texts and drawing. The favourites reload whenever the user comes back to them; the
 * other two share `Solutions` and differ just in request and screen name.
 */
import { useState } from 'react'

import { useAppearance } from '#/components/appearance'
import { t } from '#/i18n'
import { ContentDrawing } from '#/Images/content'
import { contentLocale } from '#/services/profile'
import { HomeActions } from '#/state/home'
import { useAppSelector } from '#/state/hooks'

import { ArticleListScreen } from './ArticleListScreen'
import { type PageRequest } from './useArticlePages'

/**
 * An article opened from here can lose its mark, hence the reload on return. The locale is read on
 * each render, so such a reload uses the current one.
 */
export function FavouriteArticles() {
  const { isDark } = useAppearance()
  const locale = useAppSelector(contentLocale)
  return (
    <ArticleListScreen
      name="favourite_articles_screen"
      title={t('articles.favourite_articles_header_text')}
      request={HomeActions.getFavouriteArticles}
      locale={locale}
      reloadsOnReturn
      empty={{
        title: t('articles.no_article_title'),
        message: t('articles.no_article_description'),
        drawing: <ContentDrawing kind="favourites" size={100} isDark={isDark} />,
      }}
    />
  )
}

export function ProblemSolver() {
  return <Solutions name="problem_solver_screen" request={HomeActions.problemSolver} />
}

/** Offered after a feed or a pumping session that went badly. */
export function BadSessionArticles() {
  return <Solutions name="bad_session_articles_screen" request={HomeActions.badSessionArticles} />
}

/**
 * Title and empty notice are the same for both lists.
 */
function Solutions(props: { name: string; request: PageRequest }) {
  const { isDark } = useAppearance()
  // State keeps the first locale, so later pages come in the same language as those already
  // listed.
  const [locale] = useState(useAppSelector(contentLocale))
  return (
    <ArticleListScreen
      {...props}
      title={t('help.problem_solver')}
      locale={locale}
      empty={{
        message: t('help.empty_list_message'),
        drawing: <ContentDrawing kind="articles" size={100} isDark={isDark} />,
      }}
    />
  )
}
