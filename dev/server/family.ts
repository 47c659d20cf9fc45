/** Who belongs together, and the endpoints by which a mother brings caregivers into her family. */
import { randomInt, randomUUID } from 'node:crypto'

import { now } from '#/platform/clock'
import type {
  CaregiverActivationRequest,
  CaregiverFamilyReply,
  CaregiverUpsert,
} from '#/state/serverRecords'
import type { CaregiverSchema } from '#/storage/records'

import { completeProfile } from './accounts'
import { interfaceUrls as urls } from './config'
import { done } from './replies'
import { Refusal, type Routes } from './router'
import { parse, shape } from './shapes'
import type { Store } from './store'
import type { Account, Baby } from './tables'
import { day, localTime } from './times'

/** The mothers whose babies the account looks after, herself first. */
export function ownersFor(store: Store, account: Account): string[] {
  // Somebody who has been invited but hasn't joined has an empty `memberId` and so matches no
  // account here.
  const joined = store
    .all('caregivers')
    .filter(({ memberId, isDeleted }) => memberId === account.id && !isDeleted)
  return [account.id, ...joined.map(({ familyId }) => familyId)]
}

/**
 * Covers the account's own babies and those of the families it has joined. They come in the order
 * of the store, not with the account's own first.
 */
export function babiesFor(store: Store, account: Account): Baby[] {
  const owners = ownersFor(store, account)
  return store.all('babies').filter((baby) => !baby.deletedAt && owners.includes(baby.memberId))
}

/** Everybody who shares a baby with the account. */
export function familyOf(store: Store, account: Account): string[] {
  // Goes up to the owners, then down to their helpers. A caregiver who joined one family is named
  // twice, as her own owner and as that family's helper, so don't count on distinct ids.
  const owners = ownersFor(store, account)
  const helpers = store.all('caregivers').filter(({ familyId }) => owners.includes(familyId))
  return [...owners, ...helpers.map(({ memberId }) => memberId)]
}

/**
 * Marks the record as deleted and keeps it, so that the family's lists can still show who has
 * left.
 */
export function leaveFamily(store: Store, account: Account, familyId: string) {
  for (const caregiver of store.all('caregivers')) {
    if (caregiver.familyId === familyId && caregiver.memberId === account.id) {
      store.put('caregivers', { ...caregiver, isDeleted: true })
    }
  }
}

/**
 * Includes deleted caregivers; the replies pass their `isDeleted` on.
 */
function ownCaregivers(store: Store, account: Account) {
  return store.all('caregivers').filter(({ familyId }) => familyId === account.id)
}

/**
 * A missing caregiver and one of another family get the same 404, because `undefined` never equals
 * the account's id either.
 */
function ownCaregiver(store: Store, account: Account, id: string): CaregiverSchema {
  const caregiver = store.get('caregivers', id)
  if (caregiver?.familyId !== account.id) throw new Refusal(404, 'There is no such caregiver.')
  return caregiver
}

/** A caregiver who has yet to type her code. */
function invitedBy(familyId: string) {
  // The empty `memberId` and the status 0 stand until activation fills in the account and sets the
  // status to 1.
  const createdAt = localTime(now())
  return {
    accountId: '',
    memberId: '',
    familyId,
    status: 0,
    owner: false,
    isDeleted: false,
    createdAt,
  }
}

const isCaregiver = shape<CaregiverUpsert>({ id: 'string', name: 'string', role: 'number' })
const isActivation = shape<CaregiverActivationRequest>({ name: 'string', code: 'string' })

/** Letters and digits that nobody mistakes for one another. */
const codeCharacters = 'ACDEFGHJKLMNPQRTUVWXY3479'

/** Brings anybody into Nora's family, as often as it is typed. */
export const lastingCode = 'NORASFAMILYCODE7'

/** As if Nora had invited that person just now. */
function renewLastingCode(store: Store, name: string) {
  // A new id at each use, so that people who came in with this code earlier keep their own
  // records.
  const caregiver = { ...invitedBy('nora'), id: randomUUID(), name, role: 8, avatar: '' }
  store.put('caregivers', { ...caregiver, updatedAt: caregiver.createdAt })
  store.put('invitations', { id: lastingCode, caregiverId: caregiver.id, expiresAt: now() + day })
}

/**
 * Returns the refusal for the caller to throw, which lets TypeScript see that the code after it
 * has an invitation and a caregiver.
 */
function refuseCode(reason: string) {
  return new Refusal(400, reason, { errorMessages: [{ activateCode: reason }] })
}

/**
 * The steps build on one another: the upsert creates a caregiver, the code route adds an
 * invitation that points to her, and activation ties her to an account and uses the invitation up.
 */
export const familyRoutes: Routes = {
  [`GET ${urls.caregivers}`]: ({ store, account, temper }) =>
    ownCaregivers(store, account).map(({ avatar, ...caregiver }) =>
      temper.isBare && !avatar ? caregiver : { ...caregiver, avatar },
    ),

  [`POST ${urls.caregiverUpsert}`]: ({ store, account, body, temper }) => {
    const { id, name, role, avatar = '' } = parse(body, isCaregiver)
    const time = localTime(now())
    // The id is chosen by the client. If it is already taken, `ownCaregiver` makes sure that it
    // belongs to this family before the record is overwritten.
    const known = store.has('caregivers', id) ? ownCaregiver(store, account, id) : undefined
    // The order of the spreads matters: the known record comes first, so membership, status and
    // creation time survive an edit while the sent fields replace the old ones.
    store.put('caregivers', {
      ...(known ?? invitedBy(account.id)),
      id,
      name,
      role,
      avatar,
      updatedAt: time,
      ...(temper.isBare && { isDeleted: false }),
    })
    return { ...done, successId: id }
  },

  /** A new code takes the place of the one before. */
  [`POST ${urls.caregiverCode}`]: ({ store, account }, caregiverId) => {
    // Must come first, or a stranger's request could remove the invitations of another family.
    ownCaregiver(store, account, caregiverId)
    for (const invitation of store.all('invitations')) {
      if (invitation.caregiverId === caregiverId) store.remove('invitations', invitation.id)
    }
    // 25 is the number of `codeCharacters` and has to change with it; `randomInt` leaves out its
    // upper bound, so the index runs from 0 to 24.
    const code = Array.from({ length: 16 }, () => codeCharacters[randomInt(25)]).join('')
    store.put('invitations', { id: code, caregiverId, expiresAt: now() + day })
    return { ...done, successId: code }
  },

  [`DELETE ${urls.caregiver}`]: ({ store, account }, caregiverId) => {
    // Once marked, she no longer counts in `ownersFor`, and a code still open for her is refused
    // as not valid.
    store.put('caregivers', { ...ownCaregiver(store, account, caregiverId), isDeleted: true })
    return done
  },

  [`POST ${urls.caregiverActivation}`]: ({ store, account, body }) => {
    const { name, code } = parse(body, isActivation)
    // Has to run before the look-up below, since each activation removes the invitation. It is
    // skipped for Nora herself and for whoever is already in her family.
    if (code === lastingCode && !ownersFor(store, account).includes('nora')) {
      renewLastingCode(store, name)
    }
    const invitation = store.get('invitations', code)
    const caregiver = invitation && store.get('caregivers', invitation.caregiverId)
    if (!invitation || !caregiver || caregiver.isDeleted) throw refuseCode('This code is not valid')
    if (invitation.expiresAt < now()) throw refuseCode('This code has expired')
    // `ownersFor` begins with the account itself, so this also stops a mother from joining her own
    // family.
    if (ownersFor(store, account).includes(caregiver.familyId)) {
      throw refuseCode('You already belong to this family')
    }
    const member = { accountId: account.id, memberId: account.id, status: 1 }
    store.put('caregivers', { ...caregiver, ...member, updatedAt: localTime(now()) })
    // An invitation works once; removing it after the caregiver is stored keeps a second person
    // from taking her place.
    store.remove('invitations', code)
    // The typed name is used only where the account has none yet.
    completeProfile(store, account, { name: account.mother.name || name })
    return done
  },

  [`GET ${urls.caregiverFamily}`]: ({ store, account, temper }) => {
    // Relies on `ownersFor` putting the account itself first; what remains are the families it has
    // joined.
    const owners = ownersFor(store, account).slice(1)
    const self: CaregiverSchema = {
      id: account.id,
      accountId: account.id,
      memberId: account.id,
      familyId: account.id,
      name: account.mother.name,
      role: 2,
      status: 1,
      avatar: '',
      owner: true,
      isDeleted: false,
      createdAt: '',
      updatedAt: '',
    }
    const babies = babiesFor(store, account)
    // The family members are those of the joined families, without the account itself and without
    // people yet to type their code. `satisfies` makes the compiler insist on every key of the
    // reply, whatever its value.
    return {
      babies: temper.isBare ? babies.map(({ id, memberId }) => ({ id, memberId })) : babies,
      caregiverOwners: owners.map((id) => ({
        id,
        name: store.get('accounts', id)?.mother.name ?? '',
      })),
      caregiverFamilyMembers: store
        .all('caregivers')
        .filter(({ familyId }) => owners.includes(familyId))
        .filter(({ memberId }) => memberId !== '' && memberId !== account.id)
        .map(({ memberId, familyId, name, isDeleted }) => ({
          id: memberId,
          ownerId: familyId,
          name,
          isDeleted,
        })),
      ownerFamily: [self, ...ownCaregivers(store, account)],
    } satisfies Record<keyof CaregiverFamilyReply, unknown>
  },
}
