/**
 * When a deletion is done: the server confirms it, or it was sent and the server's lists show that the
 * record is gone. A 404 alone proves nothing: a gateway sends it too. After a refusal, an entry is gone only
 * if it is listed as deleted.
 */
import { call, type SagaGenerator, select } from 'typed-redux-saga'

import { RemoteConfigSelectors } from '#/state/remoteConfig'
import { isRefused } from '#/state/requests'
import { type ListPage, type ResponseBody, type ServerConfig } from '#/state/serverRecords'
import { bestEffort } from '#/storage/failure'
import { generalList, getMilkOwnersOf } from '#/storage/milkLists'
import { readRecords } from '#/storage/reads'
import { noteUnconfirmedDeletion } from '#/storage/unconfirmedDeletions'
import { getMaybeKnown } from '#/storage/versions'

import { callServer, type ServerReply } from '../server/client'
import { type Endpoint, endpoints, type EntryFilter } from '../server/endpoints'
import { findMissing, readAllPages } from '../sync/pages'
import { daysAround } from '../sync/window'

import { failed, namesARecord } from './handler'

type Reply = ServerReply<ResponseBody | undefined>

/** Nothing when the server doesn't tell, and the outbox has to go on trying. */
type IsGone = (config: ServerConfig, id: string, status: number) => Promise<boolean | undefined>

function readList<Item extends { id: string }>(
  list: Endpoint<EntryFilter, ListPage<Item>>,
  config: ServerConfig,
  filter: EntryFilter,
  keep?: (items: Item[]) => unknown,
) {
  return readAllPages<Item>(async (page) => {
    const reply = await callServer(list, config, { ...filter, page, perPage: 100 })
    return reply.ok ? { kind: 'success', answer: reply.data } : failed(reply).outcome
  }, keep)
}

async function isMissingIn<Item extends { id: string }>(
  list: Endpoint<EntryFilter, ListPage<Item>>,
  config: ServerConfig,
  id: string,
  filter: EntryFilter = {},
): Promise<boolean | undefined> {
  let isListedAsDeleted = false
  const read = () =>
    readList(list, config, filter, (items) => {
      isListedAsDeleted ||= items.some(
        (item) => item.id === id && 'isDeleted' in item && item.isDeleted === true,
      )
    })
  const missing = await findMissing([id], read)
  return isListedAsDeleted || missing?.includes(id)
}

/** What the phone knows of an entry that it has. */
async function findEntry(id: string) {
  const [stored] = await readRecords('Tracking', { id })
  const [sent] = await getMaybeKnown('Tracking', [id])
  const { trackAt, babyId } = { ...stored, ...sent?.version }
  const time = Date.parse(String(trackAt))
  if (!time || !babyId) return undefined
  return {
    /** Where the server last had it. Without members, a baby's lists are those of everybody's entries. */
    day: { ...daysAround(time), babyId: String(babyId) },
    /** The server lists no deletion of what it never had. */
    mayBeOnServer: stored?.isSync || sent !== undefined,
  }
}

/** The owners in whose storage the container may be; nothing when the server doesn't tell them. */
async function findOwners(config: ServerConfig, id: string): Promise<string[] | undefined> {
  const known = await getMilkOwnersOf(id)
  if (known.length > 0) return known
  const family = await callServer(endpoints.caregiverFamilyInfo, config, undefined)
  if (!family.ok) return undefined
  return [generalList, ...(family.data.caregiverOwners ?? []).map((owner) => owner.id)]
}

const isGone = {
  async entry(config, id, status) {
    const lookUp = await callServer(endpoints.getListTrackingByIds, config, { trackingIds: [id] })
    const isNamed =
      lookUp.ok &&
      (lookUp.data.malformedIds?.includes(id) ||
        lookUp.data.items.some((entry) => entry.id === id && !entry.isDeleted))
    if (isNamed) return false
    const entry = await findEntry(id)
    // The phone has heard of its deletion elsewhere while a screen still showed it.
    if (!entry) return lookUp.ok && status === 404 ? true : undefined
    // The look-up may know some entries only, or fail for ever.
    const isMissing = await isMissingIn(endpoints.getTrackingData, config, id, entry.day)
    if (!isMissing || status === 404 || !entry.mayBeOnServer) return isMissing
    // Somebody may have moved it to another day or baby, so the server has to name it as deleted.
    const deleted = await readList(endpoints.getDeletedTrackingsData, config, entry.day)
    return deleted?.has(id)
  },
  async baby(config, id) {
    const reply = await callServer(endpoints.getMyBabies, config, undefined)
    return reply.ok && !reply.data.babies.some((baby) => baby.babyId === id && !baby.isDeleted)
  },
  async pump(config, id) {
    const reply = await callServer(endpoints.getPumpList, config, undefined)
    return reply.ok && !reply.data.pumps.some((pump) => pump.pumpId === id && !pump.deleteFlag)
  },
  contraction: (config, id) => isMissingIn(endpoints.getMotherTrackingData, config, id),
  /** The general list tells nothing of the milk of a family that the user has joined. */
  async container(config, id) {
    const owners = await findOwners(config, id)
    for (const memberIds of owners ?? []) {
      const filter = { memberIds }
      if (!(await isMissingIn(endpoints.getFreezerInventoryApi, config, id, filter))) return false
    }
    return owners !== undefined
  },
} satisfies Record<string, IsGone>

/** The reply to a deletion, or a confirmation in its place when the record turns out to be gone. */
export function* checkDeletion(
  kind: keyof typeof isGone,
  id: string,
  reply: Reply,
): SagaGenerator<Reply> {
  const { status } = reply
  const isConfirmed = reply.ok && namesARecord(reply.said) && !isRefused(reply.said)
  // Without any reply, the deletion may not have left the phone.
  if (isConfirmed || status === undefined || reply.sessionExpired) return reply
  const isRefusal = failed(reply).outcome.kind === 'refused'
  if (kind === 'entry' && status !== 404 && !isRefusal) return reply
  const config = yield* select(RemoteConfigSelectors.remoteConfigs)
  const isDone = yield* call(() => isGone[kind](config, id, status))
  // It may have been refused because the record is gone: this is no answer yet.
  if (isDone === undefined && isRefusal) return { ok: false, status, problem: 'UNEXPECTED_REPLY' }
  if (!isDone) return reply
  if (kind === 'entry') yield* call(() => bestEffort(noteUnconfirmedDeletion(id)))
  const said = { code: '00', successIds: [id] }
  return { ok: true, status, said, data: said }
}
