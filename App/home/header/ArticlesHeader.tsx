/*
 * Draws the band above the articles: a heading and two icon buttons, one leading to the article
 * search and one to the favourites. It keeps no state; the icons take their colour from the
 * current appearance.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'

export function ArticlesHeader() {
  const { text } = useAppearance()
  const { navigate } = useAppNavigation()
  return (
    <View style={styles.band}>
      <AppText role="heading" font="bold_18" style={styles.title}>
        {t('articles.articles_header_text')}
      </AppText>
      <IconButton
        name="search"
        label={t('accessibility_labels.search_articles')}
        color={text}
        onPress={() => navigate('SearchArticles')}
      />
      <IconButton
        name="heart"
        label={t('accessibility_labels.favorite_articles')}
        color={text}
        onPress={() => navigate('FavouriteArticles')}
      />
    </View>
  )
}

/**
 * The title takes all the width that the icons leave, which keeps both of them at the end of the
 * band.
 */
const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', paddingStart: 15, paddingEnd: 4 },
  title: { flex: 1 },
})
