import { StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { Fonts } from '#/shell/theme'

export function ArticlesHeader() {
  const { text } = useAppearance()
  const { navigate } = useAppNavigation()
  return (
    <View style={styles.band}>
      <Text
        role="heading"
        maxFontSizeMultiplier={fontScaleCap.text}
        style={[styles.title, { color: text }]}
      >
        {t('articles.articles_header_text')}
      </Text>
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

const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', paddingStart: 15, paddingEnd: 4 },
  title: { ...Fonts.style.bold_18, flex: 1 },
})
