/**
 * When a deletion is done: the server confirms it, or it was
 * sent and the server no longer lists the record. A 404 alone proves nothing: a gateway sends it too.
 * Nor does the silence of the look-up by id, which may know some entries only; both together do.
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

async function isMissingIn<Item extends { id: string }>(
  list: Endpoint<EntryFilter, ListPage<Item>>,
  config: ServerConfig,
  id: string,
  filter: EntryFilter = {},
): Promise<boolean | undefined> {
  let isListedAsDeleted = false
  const read = () =>
    readAllPages<Item>(
      async (page) => {
        const reply = await callServer(list, config, { ...filter, page, perPage: 100 })
        return reply.ok ? { kind: 'success', answer: reply.data } : failed(reply).outcome
      },
      (items) => {
        isListedAsDeleted ||= items.some(
          (item) => item.id === id && 'isDeleted' in item && item.isDeleted === true,
        )
      },
    )
  const missing = await findMissing([id], read)
  return isListedAsDeleted || missing?.includes(id)
}

/** Where the server last had the entry. Without members, a baby's list is that of everybody's entries. */
async function isMissingOnItsDay(config: ServerConfig, id: string) {
  const [stored] = await readRecords('Tracking', { id })
  const [sent] = await getMaybeKnown('Tracking', [id])
  const { trackAt, babyId } = { ...stored, ...sent?.version }
  const time = Date.parse(String(trackAt))
  if (!time || !babyId) return undefined
  const filter = { ...daysAround(time), babyId: String(babyId) }
  return isMissingIn(endpoints.getTrackingData, config, id, filter)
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
    const reply =
      status === 404 &&
      (await callServer(endpoints.getListTrackingByIds, config, { trackingIds: [id] }))
    // The look-up may fail for ever.
    if (!reply || !reply.ok) return isMissingOnItsDay(config, id)
    if (reply.data.malformedIds?.includes(id)) return false
    return !reply.data.items.some((entry) => entry.id === id && !entry.isDeleted)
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
