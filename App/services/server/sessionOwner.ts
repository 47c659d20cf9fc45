/**
 * Whose session it is. On phones a page in a web view shares the app's cookies, and can make them
 * those of another account:
 *
 *     a page signs in as Grace; Nora's next feed goes to Grace's account, and counts as sent
 *
 * Only the profile names the account. So it is loaded before anything else when the cookies may have
 * changed: at the start, in a new session, after a page, and when the user comes back to the app.
 */
import { countPages } from '#/platform/webView/pageCount'
import { orElse } from '#/storage/failure'
import { getMotherProfile } from '#/storage/profile'

import { type ServerReply } from './client'
import { currentSession } from './session'

let absences = 0

/** The user has left the app. */
export function noteAbsence(): void {
  absences += 1
}

/** Stays the same for as long as nothing can have changed the cookies. */
const cookieState = () => [currentSession(), countPages(), absences].join()

let known: string | undefined
let asked: { state: string; answer: Promise<ServerReply<unknown>> } | undefined

export function isOwnerKnown(): boolean {
  return known === cookieState()
}

/** The profile that is being loaded now, if it will tell. */
export function ownerUnderWay(): Promise<ServerReply<unknown>> | undefined {
  return asked?.state === cookieState() ? asked.answer : undefined
}

/**
 * Every loaded profile passes here. Of a signed-in user, another account's counts as a lost session.
 * At a sign-in it may be anybody's.
 */
export function checkOwner<Profile>(
  loading: Promise<ServerReply<Profile>>,
  nameIn: (profile: Profile) => string | null | undefined,
  isSignedIn: boolean,
): Promise<ServerReply<Profile>> {
  const state = cookieState()
  async function check(): Promise<ServerReply<Profile>> {
    const reply = await loading
    if (!reply.ok) return reply
    const stored = isSignedIn ? await orElse(undefined, getMotherProfile) : undefined
    const name = nameIn(reply.data)
    if (stored && !name) return { ok: false, problem: 'UNEXPECTED_REPLY' }
    if (stored && name !== stored.username) {
      return { ok: false, sessionExpired: true, isOfAnother: true }
    }
    known = state
    return reply
  }
  const answer = check().finally(() => {
    if (asked?.answer === answer) asked = undefined
  })
  asked = { state, answer }
  return answer
}
