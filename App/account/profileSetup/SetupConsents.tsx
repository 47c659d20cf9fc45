/*
 * Shows the switches for e-mail offers and, for the United States locale, for beta testing; each
 * hands its one changed field to onChange.
 */
import { Consent, TermsLink } from '#/account/form/Consent'
import { usLocale } from '#/account/phoneSettings'
import { t } from '#/i18n'
import { useAppSelector } from '#/state/hooks'

import { type MotherFormProps } from './useMotherForm'

export function SetupConsents({ form, onChange }: MotherFormProps) {
  // Until the remote configuration holds markets nothing shows, and the form keeps its consent
  // values as they are. An empty list counts as held.
  const hasMarkets = useAppSelector(({ remoteConfig }) => remoteConfig.markets !== undefined)
  if (!hasMarkets) return null
  return (
    <>
      <Consent
        text={t('signup.offer')}
        link={<TermsLink>{t('legal.privacy_terms_conditions')}</TermsLink>}
        value={form.isOptedInForEmail}
        onChange={(isOptedInForEmail) => onChange({ isOptedInForEmail })}
      />
      {form.locale === usLocale && (
        <Consent
          text={t('signup.signMeUpBetaTesting')}
          value={form.isOptedInForTesting}
          onChange={(isOptedInForTesting) => onChange({ isOptedInForTesting })}
        />
      )}
    </>
  )
}
