/** The server's session: opened with the identity provider's id token, carried by a cookie. */
import type { IncomingMessage } from 'node:http'

import { done } from './replies'
import { type OpenCall, type OpenRoutes } from './router'
import { digest, newSecret } from './secrets'
import type { Store } from './store'
import type { Account } from './tables'

function sessionId(request: IncomingMessage): string {
  const secret = /(?:^|; )session=([^;]*)/.exec(request.headers.cookie ?? '')?.[1]
  return digest(secret ?? '')
}

export function signedInAccount(store: Store, request: IncomingMessage): Account | undefined {
  const session = store.get('sessions', sessionId(request))
  return session && store.get('accounts', session.accountId)
}

export function newRefreshToken(store: Store, accountId: string): string {
  const refreshToken = newSecret()
  store.put('refreshTokens', { id: digest(refreshToken), accountId })
  return refreshToken
}

/** Nothing for a token that is unknown or withdrawn. */
export function openSession(store: Store, refreshToken: string) {
  const token = store.get('refreshTokens', digest(refreshToken))
  const account = token && store.get('accounts', token.accountId)
  if (!account) return undefined
  const secret = newSecret()
  store.put('sessions', { id: digest(secret), accountId: account.id, refreshToken: token.id })
  return { account, cookie: `session=${secret}` }
}

export function endSession(store: Store, request: IncomingMessage) {
  store.remove('sessions', sessionId(request))
}

/** On every phone, and for good. */
export function endSessionsOf(store: Store, accountId: string) {
  for (const table of ['sessions', 'refreshTokens'] as const) {
    for (const record of store.all(table)) {
      if (record.accountId === accountId) store.remove(table, record.id)
    }
  }
}

export function expireSessions(store: Store) {
  for (const { id } of store.all('sessions')) store.remove('sessions', id)
}

/** The sessions end, and can't be renewed. */
export function withdrawTokens(store: Store) {
  expireSessions(store)
  for (const { id } of store.all('refreshTokens')) store.remove('refreshTokens', id)
}

const cookieRules = 'Path=/; HttpOnly; SameSite=Lax'

export const sessionRoutes: OpenRoutes = {
  /** With an id token: a new sign-in. With the server's own refresh token alone: a renewal. */
  'GET oauth': ({ store, identity, query, response }: OpenCall) => {
    const idToken = query.get('id_token')
    const signedIn = idToken ? identity.accountOf(idToken) : undefined
    const refreshToken = idToken
      ? signedIn && newRefreshToken(store, signedIn)
      : query.get('refresh_token')
    const session = refreshToken ? openSession(store, refreshToken) : undefined
    if (!session) {
      response.statusCode = 401
      return { code: '01', message: 'Unauthorized' }
    }
    response.setHeader('Set-Cookie', `${session.cookie}; ${cookieRules}`)
    return {
      refresh_token: refreshToken,
      idp: 'local',
      incompleteProfile: session.account.mother.incompleteProfile ?? false,
    }
  },

  /** The identity provider's sign-out address; the provider asks who it is at every sign-in anyway. */
  'GET sign-out': ({ store, request, response }) => {
    const session = store.get('sessions', sessionId(request))
    if (session) {
      store.remove('sessions', session.id)
      store.remove('refreshTokens', session.refreshToken)
    }
    response.setHeader('Set-Cookie', `session=; ${cookieRules}; Max-Age=0`)
    return done
  },
}
