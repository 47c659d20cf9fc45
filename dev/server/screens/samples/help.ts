/*
 * Samples for help and the legal texts. The account makes the variants: 'aroha' has a market
 * without support, and null means that nobody is signed in.
 */
import type { RouteSamples } from '../sample'

export const help = {
  HelpScreen: [
    { title: 'Help' },
    { title: 'Help, in a market without support and consultant', account: 'aroha' },
  ],
  FaqScreen: [{ title: 'Frequently asked questions' }],
  LegalScreen: [{ title: 'Legal' }],
  ImprintScreen: [{ title: 'Imprint' }],
  LegalTermsConditions: [
    { title: 'Privacy and terms' },
    { title: 'Privacy and terms, before the sign-in', account: null },
  ],
  LicensesScreen: [{ title: 'Licences' }],
} satisfies Partial<RouteSamples>
