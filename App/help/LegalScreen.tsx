/*
 * Shows the legal menu from the translated list and links each kind of row to its screen; a listed
 * kind that has no entry in `actions` would still be drawn, but its press would do nothing.
 */
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'

import { Menu } from './Menu'

export function LegalScreen() {
  const { navigate } = useAppNavigation()
  return (
    <Menu
      name="legal_screen"
      title={t('legal.header_title')}
      rows={t('LegalList').LegalListData}
      actions={{
        [GlobalConstants.LEGAL_TYPE_IMPRINT]: () => navigate('ImprintScreen'),
        [GlobalConstants.LEGAL_TYPE_PRIVACY_TERMS_AND_CONDITION]: () =>
          navigate('LegalTermsConditions'),
        [GlobalConstants.LEGAL_TYPE_LICENSES]: () => navigate('LicensesScreen'),
      }}
    />
  )
}
