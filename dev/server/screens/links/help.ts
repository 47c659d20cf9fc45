import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'Help', route: 'HelpScreen' },
  {
    title: 'Help, in a market without support and consultant',
    route: 'HelpScreen',
    account: 'aroha',
  },
  { title: 'Frequently asked questions', route: 'FaqScreen' },
  { title: 'Legal', route: 'LegalScreen' },
  { title: 'Imprint', route: 'ImprintScreen' },
  { title: 'Privacy and terms', route: 'LegalTermsConditions' },
  { title: 'Licences', route: 'LicensesScreen' },
]
