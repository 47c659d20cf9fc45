/*
 * Lays out article cards in a long list and opens the details screen with the id of the one
 * pressed.
 */
import { StyleSheet } from 'react-native'

import { LongList } from '#/components/list'
import { ArticleCard } from '#/home'
import { useAppNavigation } from '#/shell/navigation'
import { type ArticleSummary } from '#/state/serverRecords'

interface Props {
  /**
   * Label, isLoadingMore and onEndReached go to LongList unchanged.
   */
  label: string
  /**
   * The same article may occur twice, because rows are keyed by position and not by id.
   */
  articles: readonly ArticleSummary[]
  isLoadingMore?: boolean
  onEndReached?: () => void
}

/** A column of cards, each of which opens its article. */
export function ArticleList({ articles, ...list }: Props) {
  const { navigate } = useAppNavigation()
  return (
    <LongList
      {...list}
      data={articles}
      keyExtractor={(_article, position) => String(position)}
      renderItem={({ item }) => (
        <ArticleCard
          article={item}
          onPress={() => navigate('ArticleDetailsScreen', { articleId: item.id })}
        />
      )}
      keyboardDismissMode="on-drag"
      contentContainerStyle={styles.content}
    />
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 12 } })
