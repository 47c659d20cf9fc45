/**
 * Which profiles came from the server as they are, and when they were asked for. The store changes its own
 * copy, as when another baby is chosen, and that must not take the place of what is newer on the phone.
 */
import { type ProfileReply } from '#/state/serverRecords'
import { type Moment } from '#/storage/underway'

const moments = new WeakMap<ProfileReply, Moment>()

export function noteProfileAnswer(profile: ProfileReply, askedAt: Moment): ProfileReply {
  moments.set(profile, askedAt)
  return profile
}

export const profileAskedAt = (profile: ProfileReply): Moment | undefined => moments.get(profile)
