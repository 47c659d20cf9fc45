/*
 * Shows the packaged terms in the app's language, with the translated privacy address built into
 * their link. Requests from the page go to followOutsideLink first.
 */
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { followOutsideLink } from '#/shell/links'
import { languageCode } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'

import { PackagedPage } from './PackagedPage'
import { termsPage } from './pages'

/** The privacy, cookie and terms page, before and after the sign-in. */
export function LegalTermsConditions() {
  const navigation = useAppNavigation()
  const title = t('legal.privacy_terms_conditions')

  // `onRequest` answers with the opposite of followOutsideLink, so an address that it has taken
  // over isn't also loaded in the page.
  return (
    <Screen
      name="legal_terms_conditions_screen"
      scrolls={false}
      header={<HeaderTitle title={title} titleLines={2} onBackPress={() => navigation.goBack()} />}
    >
      <PackagedPage
        label={title}
        readPage={() => termsPage(languageCode(), t('mom_information.other_link'))}
        onRequest={({ url }) => !followOutsideLink(url)}
      />
    </Screen>
  )
}
