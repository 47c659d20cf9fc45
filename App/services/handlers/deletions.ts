/**
 * When the deletion of a record that the phone keeps too is done: the server confirms it, or it was
 * sent and the server no longer lists the record. A 404 alone proves nothing: a gateway sends it too.
 */
import { call, type SagaGenerator, select } from 'typed-redux-saga'

import { RemoteConfigSelectors } from '#/state/remoteConfig'
import { isRefused } from '#/state/requests'
import { type ListPage, type ResponseBody, type ServerConfig } from '#/state/serverRecords'
import { bestEffort } from '#/storage/failure'
import { noteUnconfirmedDeletion } from '#/storage/unconfirmedDeletions'

import { callServer, type ServerReply } from '../server/client'
import { type Endpoint, endpoints, type EntryFilter } from '../server/endpoints'
import { unanswered } from '../server/outcomes'
import { readAllPages } from '../sync/pages'

import { namesARecord } from './handler'

type Reply = ServerReply<ResponseBody | undefined>

/** False also when the server's list can't be read. */
type IsGone = (config: ServerConfig, id: string) => Promise<boolean>

const isNotIn =
  <Item extends { id: string }>(list: Endpoint<EntryFilter, ListPage<Item>>): IsGone =>
  async (config, id) => {
    let isListedAsDeleted = false
    const listed = await readAllPages<Item>(
      async (page) => {
        const reply = await callServer(list, config, { page, perPage: 100 })
        return reply.ok ? { kind: 'success', answer: reply.data } : unanswered
      },
      (items) => {
        isListedAsDeleted ||= items.some(
          (item) => item.id === id && 'isDeleted' in item && item.isDeleted === true,
        )
      },
    )
    return isListedAsDeleted || listed?.has(id) === false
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
  contraction: isNotIn(endpoints.getMotherTrackingData),
  container: isNotIn(endpoints.getFreezerInventoryApi),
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
  const config = yield* select(RemoteConfigSelectors.remoteConfigs)
  if (!(yield* call(() => isGone[kind](config, id)))) return reply
  if (kind === 'entry') yield* call(() => bestEffort(noteUnconfirmedDeletion(id)))
  const said = { code: '00', successIds: [id] }
  return { ok: true, status: reply.status, said, data: said }
}
