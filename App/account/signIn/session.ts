/** Opens a session of the server, which its cookies carry, with the identity provider's tokens. */
import * as v from 'valibot'

import { credentials } from '#/platform/credentials'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { addParam } from '#/services/server/addresses'
import { endSession, changeSession } from '#/services/server/session'
import { Constants, GlobalConstants } from '#/shell/constants'

/** The server's answer to the exchange; its status says nothing. */
export interface OAuthSessionReply {
  /** Renews the session later. */
  refresh_token: string
  /** The kind of the account at the identity provider: "local" has a password. */
  idp: string
  /** A new account, whose market and profile are still missing. */
  incompleteProfile: boolean
}

const reply = v.looseObject({
  refresh_token: v.fallback(v.string(), ''),
  idp: v.fallback(v.string(), ''),
  incompleteProfile: v.fallback(v.boolean(), false),
})

const exchangeTime = 20_000

/**
 * Resolves to nothing when the server opens no session, and rejects when it has no readable answer or
 * is given up. Neither the address nor the answer may reach any log.
 */
export async function exchangeTokens(
  idToken: string,
  refreshToken: string,
  givenUp?: AbortSignal,
): Promise<OAuthSessionReply | undefined> {
  const address = addParam(`${Constants.BASE_URL}oauth`, 'id_token', idToken)
  const url = addParam(address, 'refresh_token', refreshToken)
  const { data } = await changeSession(
    (signal) => http.send({ method: 'GET', url, timeout: exchangeTime, signal }),
    givenUp,
  )
  const session = v.safeParse(reply, data)
  if (!session.success) throw new Error('finalUrl fetching error')
  const isOpen = !['', 'undefined'].includes(session.output.refresh_token)
  return isOpen ? session.output : undefined
}

/** The token first: a request that finds the session expired looks for it. */
export async function keepSession({ refresh_token, idp }: OAuthSessionReply): Promise<void> {
  await credentials.set(GlobalConstants.REFRESH_TOKEN, refresh_token)
  await keyValueStore.setItem(GlobalConstants.REFRESH_PASSWORD, idp)
}

export const tokenRemovals = [
  () => credentials.remove(GlobalConstants.REFRESH_TOKEN),
  // An earlier version of the app left the token in the plain store.
  () =>
    keyValueStore.multiRemove([GlobalConstants.REFRESH_TOKEN, GlobalConstants.REFRESH_PASSWORD]),
]

/** The token goes first, so that no request under way opens a new session with it. */
export const sessionEndings = [...tokenRemovals, endSession]

/** Whatever another user, or a sign-in that was given up, has left. */
export async function forgetSession(): Promise<void> {
  for (const end of sessionEndings) await end()
}
