/**
 * How each kind of record is brought to the server, whether a screen or the outbox sends it. The server
 * replaces whole records, so it is first asked for its newest copies of those that it may have. The
 * requests' handlers, or `ask` itself, store these copies, and storage/versions.ts lays the phone's
 * changes over them.
 */
import { type Action, type Store } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type ProfileReply, type ResponseBody } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { mergeFromServer } from '#/storage/merge'
import { generalList, getMilkOwnersOf, getOtherMilkOwners } from '#/storage/milkLists'
import { type StoredRecords } from '#/storage/records'
import { type UploadedType } from '#/storage/tables'
import { markMoment, noteChange, profileId } from '#/storage/underway'
import { type MaybeKnown } from '#/storage/versions'

import { storeBabies } from '../babies/storeBabies'
import { type AnswerTo, type Outcome, type RequestType, sendInBackground } from '../requests'
import { unanswered } from '../server/outcomes'

import { findMissing, readAllPages } from './pages'
import {
  toBabyUpload,
  toCaregiverUpsert,
  toContractionUpload,
  toEntryUpload,
  toMilkUpload,
  toWholeProfile,
} from './uploads'
import { type Days, daysAround, recentDays, slowness } from './window'

export interface Line {
  request<Type extends RequestType>(action: Action<Type>): Promise<Outcome<AnswerTo<Type>>>
  getState(): RootState
}

/** Sends in the background, and nothing more once `stopped` is aborted. */
export const lineUntil = (
  stopped: AbortSignal,
  { dispatch, getState }: Store<RootState>,
): Line => ({
  request: async (action) => (stopped.aborted ? unanswered : sendInBackground(dispatch, action)),
  getState,
})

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
  /** `successIds` names the records that the server has taken. A first upload comes without an answer. */
  upload(line: Line, records: readonly StoredRecords[Type][], answer?: Answer): Promise<Receipt>
}

const perPage = 100

/** The server may go on listing what was deleted. */
const present = <Item extends { readonly isDeleted?: boolean }>(listed: readonly Item[]) =>
  listed.filter(({ isDeleted }) => !isDeleted)

/** Only what the server has had can be missing from its list. */
async function askList(
  read: () => Promise<ReadonlySet<string> | undefined>,
  records: readonly MaybeKnown[],
): Promise<Answer | undefined> {
  const known = records.filter(({ isKnown }) => isKnown).map(({ id }) => id)
  const gone = await findMissing(known, read)
  return gone && { gone }
}

type EntryRequest = ReturnType<(typeof HomeActions)['getTrackingApi' | 'getMotherTrackingApi']>

type PageOf = (days: Days, page: number, authors: string) => EntryRequest

const pageOfEntries: PageOf = ({ startDate, endDate }, page, authors) =>
  HomeActions.getTrackingApi(startDate, endDate, '', page, perPage, authors)

const pageOfContractions: PageOf = ({ startDate, endDate }, page) =>
  HomeActions.getMotherTrackingApi(startDate, endDate, page, perPage)

/** When the entry was, as far as the server has told. */
const timeOf = ({ version }: MaybeKnown) => Date.parse(String(version.trackAt)) || now()

const authorsOf = (records: readonly MaybeKnown[]) =>
  [...new Set(records.map(({ version }) => String(version.memberId ?? '')))].filter(Boolean).join()

/**
 * Hardly anybody moves an entry to another day. So a single one is first looked for where the server last had
 * it, and no page is read after the one that names it. Resolves to whether it is there.
 */
async function isOnItsDay(
  { request }: Line,
  records: readonly MaybeKnown[],
  pageOf: PageOf,
): Promise<boolean> {
  const [record] = records
  if (!record?.isKnown || records.length > 1) return false
  const days = daysAround(timeOf(record))
  let isNamed = false
  await readAllPages<{ id: string }>(
    async (page) => (isNamed ? unanswered : request(pageOf(days, page, authorsOf(records)))),
    (items) => (isNamed ||= items.some(({ id }) => id === record.id)),
  )
  return isNamed
}

/**
 * What the dated lists tell of entries. An entry that was deleted and then restored may be on both, so it is
 * gone only if the other one lacks it, and that is read last: its handler brings such entries back.
 */
async function askLists(
  { request }: Line,
  records: readonly MaybeKnown[],
  pageOf: PageOf,
): Promise<Answer | undefined> {
  const times = records.map(timeOf)
  const latest = Math.max(...times)
  // Nobody has moved what the server never had. So months of a pump's sessions need not read all since.
  const isNew = records.every(({ isKnown }) => !isKnown)
  const until = isNew ? latest : Math.max(latest, now() + slowness)
  const days = recentDays(Math.min(...times), now(), until)
  const authors = authorsOf(records)
  const { startDate, endDate } = days
  const deleted = await readAllPages<{ id: string }>((page) =>
    request(HomeActions.getDeletedTrackingApi(startDate, endDate, '', page, perPage, authors)),
  )
  if (!deleted) return undefined
  const listed = await readAllPages<{ id: string }>((page) => request(pageOf(days, page, authors)))
  if (!listed) return undefined
  return { gone: records.map(({ id }) => id).filter((id) => deleted.has(id) && !listed.has(id)) }
}

export const entries: Courier<'Tracking'> = {
  type: 'Tracking',
  async ask(line, records) {
    if (await isOnItsDay(line, records, pageOfEntries)) return { gone: [] }
    const found = await line.request(HomeActions.getListTrackingByIds(records.map(({ id }) => id)))
    if (found.kind === 'unanswered' && !found.isServerFault) return undefined
    // The look-up may fail for ever, or know some entries only. That must neither hold an entry back nor
    // let it go out as this phone last saw it.
    const named = found.kind === 'success' ? found.answer.items.map(({ id }) => id) : []
    const others = records.filter(({ id }) => !named.includes(id))
    if (others.length === 0) return { gone: [] }
    return askLists(line, others, pageOfEntries)
  },
  upload: ({ request }, records) =>
    request(HomeActions.localTrackingApi('', { trackings: records.map(toEntryUpload) })),
}

export const contractions: Courier<'Tracking'> = {
  type: 'Tracking',
  async ask(line, records) {
    if (await isOnItsDay(line, records, pageOfContractions)) return { gone: [] }
    return askLists(line, records, pageOfContractions)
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
    return askList(async () => {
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
    askList(async () => {
      const outcome = await request(HomeActions.getMyBabies())
      if (outcome.kind !== 'success') return undefined
      await storeBabies(getState(), outcome.answer.babies)
      return new Set(present(outcome.answer.babies).map(({ babyId }) => babyId))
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
    askList(async () => {
      const outcome = await request(UserActions.getCareGivers())
      if (outcome.kind !== 'success') return undefined
      return new Set(present(outcome.answer).map(({ id }) => id))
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
    // An answer that was asked for earlier is an old one now.
    noteChange(profileId)
    return { gone: [], profile: outcome.answer }
  },
  async upload({ request }, [stored], answer) {
    if (!stored?.mother) return { kind: 'success', answer: undefined }
    const update = toWholeProfile({ ...stored, mother: stored.mother }, answer?.profile)
    return takenWhole(await request(UserActions.addProfile(update)), [stored.username])
  },
}
