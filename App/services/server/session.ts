/**
 * The server's session travels in cookies. When it has expired, the refresh token that the sign-in
 * left in the secure store opens a new one.
 *
 * The cookies of an answer count from the moment it arrives, whoever still waits for it. So requests
 * that bring a session go one at a time, and are broken off when their user leaves:
 *
 *     Leyla's sign-in takes long, and she gives it up; Nora signs in
 *     the answer to Leyla's arrives, and what Nora enters would go to Leyla's account
 */
import * as v from 'valibot'

import { credentials } from '#/platform/credentials'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { Constants, GlobalConstants } from '#/shell/constants'
import { createQueue } from '#/storage/queue'

import { addParam } from './addresses'

export type Renewal =
  | 'renewed'
  /** The user has to sign in again. */
  | 'refused'
  /** Nothing is known; a later request may try again. */
  | 'unavailable'

const renewalTimeout = 12000

const inTurn = createQueue()

let session = 0
/** What was sent in an earlier session is none of this user's business. */
let firstOfUser = 0
let userLeaves = new AbortController()

/** Tells sessions apart: a request remembers in which one it was sent. */
export function currentSession(): number {
  return session
}

/**
 * Sends the request of a sign-in or a sign-out, whose answer brings the session or takes it away. It
 * ends early when `givenUp` is aborted, and when the next sign-in begins.
 */
export function changeSession<Reply>(
  exchange: (signal: AbortSignal) => Promise<Reply>,
  givenUp?: AbortSignal,
): Promise<Reply> {
  const { signal } = userLeaves
  return inTurn(async () => {
    // The session so far may end any moment now. To its other requests that must not look like a lost one.
    firstOfUser = session + 1
    try {
      return await exchange(givenUp ? AbortSignal.any([signal, givenUp]) : signal)
    } finally {
      session += 1
      firstOfUser = session
    }
  })
}

/**
 * Takes the session from the phone, with all that could still bring one. The refresh token has to be
 * gone by then.
 */
export function endSession(): Promise<void> {
  userLeaves.abort()
  userLeaves = new AbortController()
  session += 1
  firstOfUser = session
  return inTurn(() => http.clearCookies())
}

/** An earlier version of the app left the token in the plain store: it moves at the first reading. */
async function getRefreshToken(): Promise<string | null> {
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

async function renew(signal: AbortSignal): Promise<Renewal> {
  const token = await getRefreshToken().catch(() => undefined)
  // The secure store can't be read now, as before the first unlock after a restart.
  if (token === undefined) return 'unavailable'
  // A backup restores the signed-in app without the secure store. Only a sign-in brings a new token.
  if (!token) return 'refused'
  const url = addParam(`${Constants.BASE_URL}oauth`, 'refresh_token', token)
  const { status, data } = await http.send({ method: 'GET', url, timeout: renewalTimeout, signal })
  if (signal.aborted) return 'unavailable'
  if (status === 401 || v.is(refusal, data)) return 'refused'
  if (!v.is(renewedSession, data)) return 'unavailable'
  session += 1
  return 'renewed'
}

let running: Promise<Renewal> | undefined

/**
 * Renews the session in which a request failed. Requests that find it expired at the same time
 * share one renewal, and one whose reply comes later finds the new session already there.
 */
export function autoLogin(expired: number): Promise<Renewal> {
  if (expired < firstOfUser) return Promise.resolve('unavailable')
  if (expired !== session) return Promise.resolve('renewed')
  const { signal } = userLeaves
  running ??= inTurn(() => renew(signal)).finally(() => {
    running = undefined
  })
  return running
}
