/*
 * Lists the two questionnaires as rows of a menu, each of which opens its own screen. The header's
 * arrow and the back action share one handler, so both ways out return to the tab.
 */
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { returnToTab } from '#/components/entry'
import { isCramped } from '#/components/fontScale'
import { HeaderTitle } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { ContentDrawing } from '#/Images/content'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'

/**
 * `image` is both the row's key and the kind of its drawing, so no two entries may share one. `as
 * const` keeps the routes and text keys as literal types, which lets the compiler check them where
 * they are used; a new test needs only an entry here.
 */
const testsList = [
  {
    image: GlobalConstants.TEST_TYPE_BREASTFEEDING_CONFIDENCE,
    title: 'tests.test_bca_title',
    content: 'tests.test_bca_content',
    route: 'BreastfeedingConfidenceScreen',
  },
  {
    image: GlobalConstants.TEST_TYPE_CONTENT_PERSONALISATION,
    title: 'tests.test_cp_title',
    content: 'tests.test_cp_content',
    route: 'ContentPersonalizationScreen',
  },
] as const

export function TestsScreen() {
  const { navigate } = useAppNavigation()
  const { isDark } = useAppearance()
  const leave = () => void returnToTab()
  return (
    <Screen
      header={<HeaderTitle title={t('tests.test_header_title')} onBackPress={leave} />}
      onBack={leave}
      contentStyle={styles.content}
    >
      {testsList.map(({ image, title, content, route }) => (
        <MenuRow
          key={image}
          title={t(title)}
          subtitle={t(content)}
          drawing={<ContentDrawing kind={image} size={isCramped() ? 40 : 60} isDark={isDark} />}
          onPress={() => navigate(route)}
        />
      ))}
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { gap: 8, paddingTop: 8 } })
