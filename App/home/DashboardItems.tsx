import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { LoadingSpinner } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { type ArticleId } from '#/state/serverRecords'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { ArticleCard } from './articles/ArticleCard'
import { useArticles } from './articles/useArticles'
import { BabyImageSection } from './babyCard/BabyImageSection'
import { ArticlesHeader } from './header/ArticlesHeader'
import { LastTrackingsHandler } from './lastTrackings/LastTrackingsHandler'
import { PromoBanner } from './promo/PromoBanner'

/** The dashboard's one scrolling list: the baby, the latest entries, the banner and the articles. */
export function DashboardItems({ now }: { now: number }) {
  const { page, surface } = useAppearance()
  const { navigate } = useAppNavigation()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const { articles, isLoadingMore, loadMore } = useArticles()
  const [isOfflineNoticeOpen, setOfflineNoticeOpen] = useState(false)

  const onArticleClick = (articleId: ArticleId) => {
    logInBackground(Constants.CONTENT_INTERACTION, { article: 'opened' })
    if (isOnline) navigate('ArticleDetailsScreen', { articleId })
    else setOfflineNoticeOpen(true)
  }

  return (
    <>
      <FlatList
        data={articles}
        keyExtractor={(_article, position) => String(position)}
        renderItem={({ item }) => (
          <ArticleCard article={item} onPress={() => onArticleClick(item.id)} />
        )}
        // No more fit on the first screen. The list adds the others right after it.
        initialNumToRender={2}
        onEndReached={loadMore}
        onEndReachedThreshold={0.1}
        showsVerticalScrollIndicator={false}
        style={{ backgroundColor: page }}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          <>
            <View style={[styles.top, { backgroundColor: surface }]}>
              <BabyImageSection now={now} />
              <LastTrackingsHandler now={now} />
              <PromoBanner />
            </View>
            {articles.length > 0 && <ArticlesHeader />}
          </>
        }
        ListFooterComponent={isLoadingMore ? <LoadingSpinner doNotFill /> : null}
      />
      {isOfflineNoticeOpen && (
        <Dialog
          title={t('my_baby.article_details_offline_text')}
          positive={t('login.ok')}
          positiveOnPress={() => setOfflineNoticeOpen(false)}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  /** The last card stays clear of the button that floats over the tabs. */
  content: { paddingBottom: 80 },
  top: { paddingTop: 8, paddingBottom: 20 },
})
