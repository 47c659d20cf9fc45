import { Pressable, StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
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
      <Pressable
        role="button"
        aria-label={t('accessibility_labels.search_articles')}
        onPress={() => navigate('SearchArticles')}
        style={styles.button}
      >
        <Icon name="search" size={26} color={text} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={t('accessibility_labels.favorite_articles')}
        onPress={() => navigate('FavouriteArticles')}
        style={styles.button}
      >
        <Icon name="heart" size={26} color={text} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', paddingStart: 15, paddingEnd: 4 },
  title: { ...Fonts.style.bold_18, flex: 1 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
})
