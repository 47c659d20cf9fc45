/** For unit tests: a provider whose user has already made up her mind. */
import { type SignInAnswer, type SignInRequest, type SignInService } from './types'

export type { SignInAnswer, SignInRequest, SignInService }

export const signInService: SignInService = {
  signIn: async () => ({ kind: 'signedIn', idToken: 'id', refreshToken: 'refresh' }),
  onReturn: () => () => {},
}
