/**
 * The server's session travels in cookies. When it has expired, the refresh token that the sign-in
 * left in the secure store opens a new one.
 */
import * as v from 'valibot'

import { credentials } from '#/platform/credentials'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { Constants, GlobalConstants } from '#/shell/constants'

import { addParam } from './addresses'

export type Renewal =
  | 'renewed'
  /** The user has to sign in again. */
  | 'refused'
  /** Nothing is known; a later request may try again. */
  | 'unavailable'

const renewalTimeout = 12000

/** An earlier version of the app left the token in the plain store: it moves at the first reading. */
export async function getRefreshToken(): Promise<string | null> {
  const name = GlobalConstants.REFRESH_TOKEN
  const secured = await credentials.get(name)
  if (secured) return secured
  const plain = await keyValueStore.getItem(name)
  if (!plain) return null
  await credentials.set(name, plain)
  await keyValueStore.removeItem(name)
  return plain
}

const renewedSession = v.looseObject({ refresh_token: v.string() })
const refusal = v.looseObject({ code: v.literal('01') })

async function renew(): Promise<Renewal> {
  const token = await getRefreshToken().catch(() => undefined)
  // The secure store can't be read now, as before the first unlock after a restart.
  if (token === undefined) return 'unavailable'
  // A backup restores the signed-in app without the secure store. Only a sign-in brings a new token.
  if (!token) return 'refused'
  const url = addParam(`${Constants.BASE_URL}oauth`, 'refresh_token', token)
  const { status, data } = await http.send({ method: 'GET', url, timeout: renewalTimeout })
  if (status === 401 || v.is(refusal, data)) return 'refused'
  return v.is(renewedSession, data) ? 'renewed' : 'unavailable'
}

let session = 0
let running: Promise<Renewal> | undefined

/** Tells sessions apart: a request remembers in which one it was sent. */
export function currentSession(): number {
  return session
}

/**
 * Renews the session in which a request failed. Requests that find it expired at the same time
 * share one renewal, and one whose reply comes later finds the new session already there.
 */
export function autoLogin(expired: number): Promise<Renewal> {
  if (expired !== session) return Promise.resolve('renewed')
  running ??= renew().then((result) => {
    if (result === 'renewed') session += 1
    running = undefined
    return result
  })
  return running
}
