import { subscriber } from '../../accounts'
import type { ScreenLink } from '../link'

const market = 'LINC_B2C'

export const links: ScreenLink[] = [
  {
    title: 'The set-up of Mira, whose baby the server already has',
    route: 'ProfileSetupScreen',
    params: { isSignUp: true },
    account: 'mira',
  },
  { title: 'The welcome after a sign-up', route: 'WelcomeScreen' },
  {
    title: 'Nora’s password login',
    route: 'LoginScreen2',
    params: { username: 'nora@example.com' },
    account: null,
  },
  {
    title: 'A subscriber chooses her password',
    route: 'LoginScreen2',
    params: { username: subscriber, isActive: true },
    account: null,
  },
  { title: 'The sign-up with a password', route: 'SignUpScreen', account: null },
  { title: 'The welcome after a first password login', route: 'NewWelcomeScreen' },
  {
    title: 'Text messages, post and product tests',
    route: 'OptedSetupScreen',
    params: { isSignUp: true, market },
  },
  { title: 'The questions about her pump', route: 'PumpSetupScreen', params: { market } },
  { title: 'The provider’s pages for a new password', route: 'ChangePassword' },
]
