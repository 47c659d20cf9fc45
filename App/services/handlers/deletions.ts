/**
 * When a deletion is done: the server confirms it, or it was
 * sent and the server no longer lists the record. A 404 alone proves nothing: a gateway sends it too.
 */
import { call, type SagaGenerator, select } from 'typed-redux-saga'

import { RemoteConfigSelectors } from '#/state/remoteConfig'
import { isRefused } from '#/state/requests'
import { type ListPage, type ResponseBody, type ServerConfig } from '#/state/serverRecords'
import { bestEffort } from '#/storage/failure'
import { generalList, getMilkOwnersOf } from '#/storage/milkLists'
import { noteUnconfirmedDeletion } from '#/storage/unconfirmedDeletions'

import { callServer, type ServerReply } from '../server/client'
import { type Endpoint, endpoints, type EntryFilter } from '../server/endpoints'
import { findMissing, readAllPages } from '../sync/pages'

import { failed, namesARecord } from './handler'

type Reply = ServerReply<ResponseBody | undefined>

/** False also when the server's list can't be read. */
type IsGone = (config: ServerConfig, id: string) => Promise<boolean>

async function isMissingIn<Item extends { id: string }>(
  list: Endpoint<EntryFilter, ListPage<Item>>,
  config: ServerConfig,
  id: string,
  filter: EntryFilter = {},
): Promise<boolean> {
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
  return missing?.includes(id) || isListedAsDeleted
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
  async entry(config, id) {
    const reply = await callServer(endpoints.getListTrackingByIds, config, { trackingIds: [id] })
    if (!reply.ok || reply.data.malformedIds?.includes(id)) return false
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
  const isConfirmed = reply.ok && namesARecord(reply.said) && !isRefused(reply.said)
  // Without any reply, the deletion may not have left the phone.
  if (isConfirmed || reply.status === undefined || reply.sessionExpired) return reply
  // The look-up by id may know some entries only, so after a failure its silence proves nothing.
  if (kind === 'entry' && reply.status >= 500) return reply
  const config = yield* select(RemoteConfigSelectors.remoteConfigs)
  if (!(yield* call(() => isGone[kind](config, id)))) return reply
  if (kind === 'entry') yield* call(() => bestEffort(noteUnconfirmedDeletion(id)))
  const said = { code: '00', successIds: [id] }
  return { ok: true, status: reply.status, said, data: said }
}
