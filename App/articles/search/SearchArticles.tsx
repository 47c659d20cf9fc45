/*
 * Filters the articles of the feed by title as the user types, without a request of its own. The
 * query lives in `SearchArticles` and passes down to the search bar, which reports each change
 * back; the results are worked out again on every render. An empty query shows neither a list nor
 * the notice that nothing was found.
 */
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AlertText } from '#/components/AlertText'
import { IconButton } from '#/components/IconButton'
import { CustomTextInput } from '#/components/input'
import { Screen } from '#/components/screen'
import { useArticles } from '#/home'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { useAppNavigation } from '#/shell/navigation'
import { Fonts } from '#/shell/theme'

import { ArticleList } from '../ArticleList'
import { findArticles } from '../articleRules'

/** Searches the titles that the dashboard's feed holds, and so works offline. */
export function SearchArticles() {
  const { articles } = useArticles()
  const [query, setQuery] = useState('')
  // Nothing is stored, so articles that reach the feed while a query stands appear in the results
  // by themselves.
  const found = findArticles(articles, query)
  return (
    <Screen header={<SearchBar query={query} onChange={setQuery} />} scrolls={false}>
      {found.length > 0 && (
        <ArticleList label={t('articles.articles_header_text')} articles={found} />
      )}
      {found.length === 0 && query !== '' && (
        <View style={styles.nothing}>
          <AlertText font="bold_18" align="center">
            {t('search_arcticles.no_results_found')}
          </AlertText>
        </View>
      )}
    </Screen>
  )
}

/**
 * The field with its back button. Only the focus is kept here; the text belongs to the parent.
 */
function SearchBar({ query, onChange }: { query: string; onChange: (query: string) => void }) {
  const { goBack } = useAppNavigation()
  const { inset, text } = useAppearance()
  const [hasFocus, setFocus] = useState(false)
  // The magnifier shows just while the field is empty and unfocused. It goes as soon as the user
  // taps the field, and stays away after a blur if text remains.
  const isIdle = !hasFocus && query === ''
  return (
    <View style={styles.bar}>
      <IconButton name="back" label={t('accessibility_labels.back_label')} onPress={goBack} />
      <View style={styles.field}>
        <CustomTextInput
          aria-label={t('accessibility_labels.search_articles')}
          value={query}
          onChangeText={(_, typed) => onChange(typed)}
          onFocus={() => setFocus(true)}
          onBlur={() => setFocus(false)}
          onSubmitEditing={() => Keyboard.dismiss()}
          placeholder={hasFocus ? undefined : t('search_arcticles.search')}
          maxLength={40}
          returnKeyType="search"
          inputStyle={[
            styles.input,
            isIdle && styles.besideMagnifier,
            { backgroundColor: inset, borderColor: inset },
          ]}
        />
        {isIdle && (
          <View style={styles.magnifier}>
            <Icon name="search" size={24} color={text} />
          </View>
        )}
      </View>
    </View>
  )
}

/**
 * The magnifier starts at 14 and is 24 wide, so a start padding of 46 leaves 8 between it and the
 * placeholder. `besideMagnifier` must follow `input` in the style list, or the padding of 16 would
 * win. The magnifier takes no touches, so a tap on it reaches the field beneath.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 4,
    paddingStart: 8,
    paddingEnd: 15,
  },
  field: { flex: 1, justifyContent: 'center' },
  input: { ...Fonts.style.regular_16, paddingStart: 16, paddingEnd: 16, borderRadius: 24 },
  besideMagnifier: { paddingStart: 46 },
  magnifier: { position: 'absolute', start: 14, pointerEvents: 'none' },
  nothing: { flex: 1, justifyContent: 'center', padding: 24 },
})
