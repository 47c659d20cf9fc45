import { subscriber } from '../../accounts'
import type { RouteSamples } from '../sample'

const market = 'LINC_B2C'

export const account = {
  StartScreen: [{ title: 'The start', account: null }],
  LoginScreen1: [{ title: 'Waiting for the provider’s sign-in page', account: null }],
  ProfileSetupScreen: [
    {
      title: 'The set-up of Mira, whose baby the server already has',
      params: { isSignUp: true },
      account: 'mira',
    },
  ],
  WelcomeScreen: [{ title: 'The welcome after a sign-up' }],
  LoginScreen2: [
    { title: 'Nora’s password login', params: { username: 'nora@example.com' }, account: null },
    {
      title: 'A subscriber chooses her password',
      params: { username: subscriber, isActive: true },
      account: null,
    },
  ],
  SignUpScreen: [{ title: 'The sign-up with a password', account: null }],
  NewWelcomeScreen: [{ title: 'The welcome after a first password login' }],
  OptedSetupScreen: [
    { title: 'Text messages, post and product tests', params: { isSignUp: true, market } },
  ],
  PumpSetupScreen: [{ title: 'The questions about her pump', params: { market } }],
  ChangePassword: [{ title: 'The provider’s pages for a new password' }],
} satisfies Partial<RouteSamples>
