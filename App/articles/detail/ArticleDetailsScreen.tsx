/*
 * Shows one article with its floating bar, and handles sharing, the favourite mark and links in
 * the body. The article and its mark come from `useArticle`; this screen adds the state of the
 * bar, the dialog and the link pause. A pressed link travels from the body through `follow`, which
 * hides the article behind a spinner while the address opens, then brings it back. Adding a
 * favourite happens at once, but removing one goes through a dialog first.
 */
import { useEffect, useRef, useState } from 'react'

import { Dialog } from '#/components/dialog'
import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { open } from '#/shell/links'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { shareMessage } from '#/shell/sharing'
import { verticalScale } from '#/shell/theme'
import { type ArticleId } from '#/state/serverRecords'

import { shareText } from '../articleRules'
import { ArticleBar } from './ArticleBar'
import { ArticleView } from './ArticleView'
import { useArticle } from './useArticle'

/** So long the spinner answers a press on a link, in milliseconds. */
const linkPause = 500

/**
 * After that pause the body loads anew. An address that it asks for by itself, which Android reports
 * as a press, would start the pause again and again: so soon, the same address doesn't count.
 */
const repeatTime = 3000

/** Scrolled this far, the picture has gone and text would run under the bar. */
const solidBarOffset = verticalScale(300)

export function ArticleDetailsScreen() {
  const { articleId } = useAppRoute<'ArticleDetailsScreen'>().params
  // The key makes a new `Article` for each id. Otherwise a change of route parameters would keep
  // the old answer, mark and link times, as the article is requested only on mounting.
  return <Article key={articleId} articleId={articleId} />
}

function Article({ articleId }: { articleId: ArticleId }) {
  const navigation = useAppNavigation()
  const { article, isLoading, hasFailed, isFavourite, load, setFavourite } = useArticle(articleId)
  const [isAsking, setAsking] = useState(false)
  const [isBarSolid, setBarSolid] = useState(false)
  const [isFollowingLink, setFollowingLink] = useState(false)
  // When each address was last followed, by `now()`. It lives in a ref because it must outlast the
  // reload of the body and needs no new render.
  const followedAt = useRef(new Map<string, number>())

  // Ends the pause. The cleanup stops the timer if the screen closes first.
  useEffect(() => {
    if (!isFollowingLink) return
    const timer = setTimeout(() => setFollowingLink(false), linkPause)
    return () => clearTimeout(timer)
  }, [isFollowingLink])

  const follow = (url: string) => {
    // Say an address is followed at 0 ms, the body returns at 500 ms and asks again at 700 ms: 700
    // is below 3000, so nothing happens. An ignored request doesn't renew the time, so from 3000
    // ms on the address counts again. A different address is followed at once, and one not seen
    // before counts from 0, long past the limit.
    if (now() - (followedAt.current.get(url) ?? 0) < repeatTime) return
    followedAt.current.set(url, now())
    // Takes the article off the screen, so its body is mounted anew after the pause.
    setFollowingLink(true)
    open(url, navigation)
  }

  const share = () => {
    if (!article) return
    // A title may be missing from the answer; the text is then shared with an empty one.
    const { title = '' } = article
    logInBackground(Constants.CONTENT_INTERACTION, { article: 'shared' })
    void shareMessage(title, shareText(articleId, title))
  }

  return (
    <Screen
      name="article_details_screen"
      scrollProps={{
        tabIndex: 0,
        showsVerticalScrollIndicator: false,
        scrollEventThrottle: 32,
        onScroll: ({ nativeEvent }) => setBarSolid(nativeEvent.contentOffset.y >= solidBarOffset),
      }}
      floating={
        <ArticleBar
          isSolid={isBarSolid}
          hasArticle={article !== undefined}
          isFavourite={isFavourite}
          onBack={navigation.goBack}
          onShare={share}
          onHeart={() => (isFavourite ? setAsking(true) : void setFavourite(true))}
        />
      }
    >
      {(isLoading || isFollowingLink) && <StateView state="loading" />}
      {hasFailed && <StateView state="failed" onRetry={() => void load()} />}
      {article && !isFollowingLink && <ArticleView article={article} onLink={follow} />}
      <RemovalDialog
        visible={isAsking}
        onClose={() => setAsking(false)}
        onRemove={() => void setFavourite(false)}
      />
    </Screen>
  )
}

/**
 * Asks before a favourite is removed. "No" is the positive button, and dismissing the dialog does
 * the same as "No".
 */
function RemovalDialog(props: { visible: boolean; onClose: () => void; onRemove: () => void }) {
  const { visible, onClose, onRemove } = props
  return (
    <Dialog
      visible={visible}
      title={t('articles.remove_favourite_article_text')}
      message={t('articles.remove_favourite_article_description')}
      positive={t('articles.no')}
      positiveOnPress={onClose}
      negative={t('articles.yes')}
      negativeOnPress={() => {
        // The dialog closes without waiting for the server. The heart stays filled until the
        // removal is confirmed.
        onClose()
        onRemove()
      }}
      cancelable
      onDismiss={onClose}
    />
  )
}
