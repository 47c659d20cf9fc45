/**
 * How each kind of record is brought to the server, whether a screen or the outbox sends it. The server
 * replaces whole records, so it is first asked for its newest copies of those that it may have. The
 * requests' handlers, or `ask` itself, store these copies, and storage/versions.ts lays the phone's
 * changes over them.
 */
import { type Action } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type ProfileReply, type ResponseBody } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { mergeFromServer } from '#/storage/merge'
import { generalList, getMilkOwnersOf, getOtherMilkOwners } from '#/storage/milkLists'
import { type StoredRecords, type Tracking } from '#/storage/records'
import { type UploadedType } from '#/storage/tables'
import { markMoment } from '#/storage/underway'
import { type MaybeKnown } from '#/storage/versions'

import { storeBabies } from '../babies/storeBabies'
import { type AnswerTo, type Outcome, type RequestType } from '../requests'

import { readAllPages } from './pages'
import {
  toBabyUpload,
  toCaregiverUpsert,
  toContractionUpload,
  toEntryUpload,
  toMilkUpload,
  toWholeProfile,
} from './uploads'
import { recentDays } from './window'

export interface Line {
  request<Type extends RequestType>(action: Action<Type>): Promise<Outcome<AnswerTo<Type>>>
  getState(): RootState
}

export interface Answer {
  /** The records that the server no longer has. */
  readonly gone: readonly string[]
  /** The profile holds more than the phone keeps of it. */
  readonly profile?: ProfileReply
}

export type Receipt = Outcome<Pick<ResponseBody, 'successIds'> | undefined>

export interface Courier<Type extends UploadedType> {
  readonly type: Type
  /** Nothing when the server didn't tell. */
  ask(line: Line, records: readonly MaybeKnown[]): Promise<Answer | undefined>
  /** `successIds` names the records that the server has taken. */
  upload(line: Line, records: readonly StoredRecords[Type][], answer?: Answer): Promise<Receipt>
}

const perPage = 100

/**
 * The records that the server has had and no longer lists. It takes two whole readings of the list to
 * tell: records move up while its pages are read.
 */
async function missingFrom(
  read: () => Promise<ReadonlySet<string> | undefined>,
  records: readonly MaybeKnown[],
): Promise<Answer | undefined> {
  let missing = records
  for (let readings = 0; readings === 0 || (readings < 2 && missing.length > 0); readings += 1) {
    const listed = await read()
    if (!listed) return undefined
    missing = missing.filter(({ id, isKnown }) => isKnown && !listed.has(id))
  }
  return { gone: missing.map(({ id }) => id) }
}

function daysOf(records: readonly MaybeKnown[]) {
  const earliest = Math.min(...records.map(({ version }) => Date.parse(String(version.trackAt))))
  return recentDays(earliest, now())
}

/** What the server lists as deleted of the entries that no other list names. */
async function deletedEntries(
  { request }: Line,
  records: readonly MaybeKnown[],
  missing: readonly string[],
) {
  if (missing.length === 0) return { gone: [] }
  const { startDate: from, endDate: to } = daysOf(records)
  const deleted = await readAllPages<{ id: string }>((page) =>
    request(HomeActions.getDeletedTrackingApi(from, to, '', page, perPage, authorsOf(records))),
  )
  return deleted && { gone: missing.filter((id) => deleted.has(id)) }
}

const authorsOf = (records: readonly MaybeKnown[]) =>
  [...new Set(records.map(({ version }) => String(version.memberId ?? '')))].filter(Boolean).join()

const notIn = (listed: ReadonlySet<string>, records: readonly MaybeKnown[]) =>
  records.map(({ id }) => id).filter((id) => !listed.has(id))

export const entries: Courier<'Tracking'> = {
  type: 'Tracking',
  async ask(line, records) {
    const found = await line.request(HomeActions.getListTrackingByIds(records.map(({ id }) => id)))
    if (found.kind === 'unanswered' && !found.isServerFault) return undefined
    if (found.kind === 'success') {
      const listed = new Set(found.answer.items.map(({ id }) => id))
      return deletedEntries(line, records, notIn(listed, records))
    }
    // A look-up that always fails must not hold the entries back for ever. The list tells the same.
    const { startDate: from, endDate: to } = daysOf(records)
    const listed = await readAllPages<Tracking>((page) =>
      line.request(HomeActions.getTrackingApi(from, to, '', page, perPage, authorsOf(records))),
    )
    return listed && deletedEntries(line, records, notIn(listed, records))
  },
  upload: ({ request }, records) =>
    request(HomeActions.localTrackingApi('', { trackings: records.map(toEntryUpload) })),
}

export const contractions: Courier<'Tracking'> = {
  type: 'Tracking',
  async ask(line, records) {
    const { startDate: from, endDate: to } = daysOf(records)
    const listed = await readAllPages<Tracking>((page) =>
      line.request(HomeActions.getMotherTrackingApi(from, to, page, perPage)),
    )
    return listed && deletedEntries(line, records, notIn(listed, records))
  },
  upload: ({ request }, records) =>
    request(HomeActions.motherTrackingApi({ trackings: records.map(toContractionUpload) })),
}

/**
 * The owners whose lists may name the containers: those that have, or else all. After another account has
 * used the phone, only the server knows them all. Nothing when it doesn't tell.
 */
async function ownersOf({ request }: Line, containers: readonly MaybeKnown[]) {
  const named = await Promise.all(containers.map(({ id }) => getMilkOwnersOf(id)))
  if (named.every((owners) => owners.length > 0)) return new Set(named.flat())
  const family = await request(UserActions.caregiverFamilyInfo())
  if (family.kind !== 'success') return undefined
  return new Set([...named.flat(), ...(await getOtherMilkOwners()), generalList])
}

export const milk: Courier<'VirtualFreezerSchema'> = {
  type: 'VirtualFreezerSchema',
  async ask(line, records) {
    const owners = await ownersOf(line, records)
    if (!owners) return undefined
    return missingFrom(async () => {
      const named = new Set<string>()
      for (const owner of owners) {
        const listed = await readAllPages((page) =>
          line.request(HomeActions.getFreezerInventoryApi(page, perPage, '', '', owner)),
        )
        if (!listed) return undefined
        for (const id of listed) named.add(id)
      }
      return named
    }, records)
  },
  upload: ({ request }, records) =>
    request(HomeActions.createBottleApi({ milkInventories: records.map(toMilkUpload) })),
}

export const babies: Courier<'AddBaby'> = {
  type: 'AddBaby',
  ask: ({ request, getState }, records) =>
    missingFrom(async () => {
      const outcome = await request(HomeActions.getMyBabies())
      if (outcome.kind !== 'success') return undefined
      await storeBabies(getState(), outcome.answer.babies)
      return new Set(outcome.answer.babies.map(({ babyId }) => babyId))
    }, records),
  upload: ({ request }, records) =>
    request(UserActions.syncBabyName({ babies: { babies: records.map(toBabyUpload) } })),
}

/** For requests whose success stands for all that was sent, whether or not the server names it. */
export const takenWhole = (outcome: Outcome<unknown>, successIds: string[]): Receipt =>
  outcome.kind === 'success' ? { kind: 'success', answer: { successIds } } : outcome

export const caregivers: Courier<'CaregiverSchema'> = {
  type: 'CaregiverSchema',
  ask: ({ request }, records) =>
    missingFrom(async () => {
      const outcome = await request(UserActions.getCareGivers())
      return outcome.kind === 'success' ? new Set(outcome.answer.map(({ id }) => id)) : undefined
    }, records),
  /** No invitation code is asked for: it would expire unseen. */
  async upload({ request }, [caregiver]) {
    if (!caregiver) return { kind: 'success', answer: undefined }
    return takenWhole(await request(UserActions.addCareGiver(toCaregiverUpsert(caregiver))), [
      caregiver.id,
    ])
  },
}

export const profile: Courier<'UserMotherProfile'> = {
  type: 'UserMotherProfile',
  async ask({ request }, [asked]) {
    const outcome = await request(UserActions.getUserProfile())
    const username = outcome.kind === 'success' ? outcome.answer.mother?.username : undefined
    if (outcome.kind !== 'success' || !username || username !== asked?.id) return undefined
    await mergeFromServer('UserMotherProfile', [{ ...outcome.answer, username }], markMoment())
    return { gone: [], profile: outcome.answer }
  },
  async upload({ request }, [stored], answer) {
    if (!stored?.mother) return { kind: 'success', answer: undefined }
    const update = toWholeProfile({ ...stored, mother: stored.mother }, answer?.profile)
    return takenWhole(await request(UserActions.addProfile(update)), [stored.username])
  },
}
