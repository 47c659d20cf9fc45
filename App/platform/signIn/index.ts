/** The authorisation code flow with its proof key. */
import { AuthRequest, exchangeCodeAsync } from 'expo-auth-session'
import { randomUUID } from 'expo-crypto'
import { dismissAuthSession } from 'expo-web-browser'

import { isWebAddress } from '../webView/requests'

import { pages } from './pages'
import { type SignInAnswer, type SignInRequest, type SignInService } from './types'

export type { SignInAnswer, SignInRequest, SignInService }

const cancelled: SignInAnswer = { kind: 'cancelled' }
const failed = (reason: string): SignInAnswer => ({ kind: 'failed', reason })

/** An error's message may quote what the provider answered; its code or name doesn't. */
function reasonOf(error: unknown): string {
  if (!(error instanceof Error)) return 'unknown'
  return 'code' in error ? String(error.code) : error.name
}

/** Milliseconds for the exchange of the code, which the user waits for. */
const exchangeTime = 20_000

const timeIsUp = () =>
  new Promise<null>((resolve) => {
    setTimeout(() => resolve(null), exchangeTime)
  })

/** The value by which a token belongs to the one request that asked for it. */
function nonceOf(idToken: string): unknown {
  const payload = idToken.split('.')[1] ?? ''
  return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))).nonce
}

async function authorise(request: SignInRequest, signal: AbortSignal): Promise<SignInAnswer> {
  const { clientId, tokenEndpoint } = request
  // Empty until the configuration is loaded. iOS ends an app that shows such an address.
  if (!isWebAddress(request.authorizationEndpoint)) return failed('No address')
  // The address may have parameters of its own, which the library would run into the others.
  const [authorizationEndpoint, query = ''] = request.authorizationEndpoint.split('?')
  const ownParameters = Object.fromEntries(new URLSearchParams(query))
  const redirectUri = pages.returnAddress(request.phoneRedirectAddress)
  const earlier = await pages.earlierVisit()
  const nonce = earlier?.nonce ?? randomUUID()
  // Asks for a code alone, its default: another app may read the link that returns, and the tokens in it.
  const authorisation = new AuthRequest({
    clientId,
    redirectUri,
    scopes: [...request.scopes],
    state: earlier?.state,
    extraParams: { ...ownParameters, ...request.extraParameters, nonce },
  })
  authorisation.codeVerifier = earlier?.codeVerifier
  authorisation.codeChallenge = earlier?.codeChallenge
  const address = await authorisation.makeAuthUrlAsync({ authorizationEndpoint })
  const { state, codeVerifier, codeChallenge } = authorisation
  const visit = { state, codeVerifier, codeChallenge, nonce }
  const link = earlier?.link ?? (await pages.visit(address, redirectUri, visit, signal))
  if (link === undefined) return cancelled
  await pages.forgetVisit()

  const returned = authorisation.parseReturnUrl(link)
  if (returned.type !== 'success') {
    const reason = returned.type === 'error' ? reasonOf(returned.error) : returned.type
    return reason === 'access_denied' ? cancelled : failed(reason)
  }
  const code = returned.params.code ?? ''
  const extraParams = { code_verifier: codeVerifier ?? '' }
  const exchange = exchangeCodeAsync(
    { clientId, redirectUri, code, extraParams },
    { tokenEndpoint },
  )
  const tokens = await Promise.race([exchange, timeIsUp()])
  if (!tokens) return failed('No answer in time')
  const { idToken = '', refreshToken = '' } = tokens
  if (idToken && nonceOf(idToken) !== nonce) return failed('The token is of another sign-in')
  return { kind: 'signedIn', idToken, refreshToken }
}

/** Android's browser can't be closed from here. */
function closePages(): void {
  try {
    dismissAuthSession()
  } catch {}
}

export const signInService: SignInService = {
  onReturn: pages.onReturn,
  signIn: (request, signal) =>
    new Promise((resolve) => {
      function giveUp() {
        closePages()
        resolve(cancelled)
      }
      signal.addEventListener('abort', giveUp)
      void authorise(request, signal)
        .catch((error: unknown) => failed(reasonOf(error)))
        .then((answer) => {
          signal.removeEventListener('abort', giveUp)
          resolve(answer)
        })
    }),
}
