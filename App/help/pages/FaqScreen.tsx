/*
 * Shows the packaged questions and answers under a translated title. The header takes its title
 * colour from the current theme, while the page below is told to stay light.
 */
import { useAppearance } from '#/components/appearance'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'

import { PackagedPage } from './PackagedPage'
import { faqPage } from './pages'

/** The page is English in every language, and light in both themes. */
export function FaqScreen() {
  const navigation = useAppNavigation()
  const { secondaryText } = useAppearance()
  const title = t('help.frequently_asked_questions')
  // The screen doesn't scroll, since the page scrolls inside its own web view.
  return (
    <Screen
      name="faq_screen"
      scrolls={false}
      header={
        <HeaderTitle
          title={title}
          titleTextColor={secondaryText}
          onBackPress={() => navigation.goBack()}
        />
      }
    >
      <PackagedPage label={title} readPage={faqPage} isAlwaysLight />
    </Screen>
  )
}
