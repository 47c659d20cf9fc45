/**
 * The server has two tempers, so that the app can't come to rely on what only this server does.
 *
 * "helpful" is the default. "bare" does no more than the maker's server is known to do:
 * - Lists of entries, deletions, contractions and milk have no `_meta`. An empty one may be null, and a page
 *   after the last one is an error where deletions and milk are listed.
 * - Somebody without a baby is told so in four ways, none of them an empty list.
 * - It stores what it is sent. An upload after a deletion revives the record, and the copy of a
 *   milk container inside an entry stays as it was uploaded.
 * - Deleting what is already gone is answered with 404.
 * - The list of deletions goes by the entry's day only, not by the day of its deletion, and still names
 *   an entry that was revived.
 * - The look-up by ids, which the album needs, finds only entries with a picture.
 * - A caregiver without a picture has no `avatar`.
 * - The parts of a baby's journey have dates in another form than entries.
 * - Replies hold only the members that the app may read. Where any reply counts as success,
 *   it is `true` or "OK".
 * - Of every third batch of several records it takes only the first half.
 */
import type { ServerResponse } from 'node:http'

import type { ResponseBody } from '#/state/serverRecords'

import { confirmed, page } from './replies'
import { Content, Refusal } from './router'

export const temperNames = ['helpful', 'bare'] as const
export type TemperName = (typeof temperNames)[number]

export function isTemperName(name: unknown): name is TemperName {
  return temperNames.some((known) => known === name)
}

export class Temper {
  private batches = 0
  private successes = 0
  private emptyPages = 0
  private missingBabies = 0

  constructor(public name: TemperName) {}

  get isBare(): boolean {
    return this.name === 'bare'
  }

  /** A page of a list of which the app may read `items` only. */
  page(items: object[], query: URLSearchParams): object {
    const whole = page(items, query)
    if (!this.isBare) return whole
    const isNull = whole.items.length === 0 && ++this.emptyPages % 2 === 1
    return { items: isNull ? null : whole.items }
  }

  /** As `page`, of a list where a page after the last one is an error. */
  existingPage(items: object[], query: URLSearchParams): object {
    const isAfterLast = Number(query.get('page')) > 1 && page(items, query).items.length === 0
    if (this.isBare && isAfterLast) throw new Refusal(404, 'There is no such page.')
    return this.page(items, query)
  }

  /** For somebody who has none. */
  noBabies(response: ServerResponse): object {
    if (!this.isBare) return { babies: [] }
    switch (++this.missingBabies % 4) {
      case 1:
        response.statusCode = 204
        return new Content('text/plain', '')
      case 2:
        throw new Refusal(404, 'There are no babies.')
      case 3:
        return { babies: null }
      default:
        return { code: '00' }
    }
  }

  /** The records of a batch that the server looks at. */
  partOf<Item>(batch: Item[]): Item[] {
    const isCut = this.isBare && batch.length > 1 && ++this.batches % 3 === 0
    return isCut ? batch.slice(0, Math.ceil(batch.length / 2)) : batch
  }

  /** For a request where any reply counts as success. */
  anySuccess(helpfulReply: ResponseBody): object {
    if (!this.isBare) return helpfulReply
    return ++this.successes % 2 === 1
      ? new Content('application/json', 'true')
      : new Content('text/plain', 'OK')
  }

  /** For a request of whose reply the app may read `successIds` only. */
  idsOnly(helpfulReply: ResponseBody): ResponseBody {
    return this.isBare ? { successIds: helpfulReply.successIds } : helpfulReply
  }

  deleted(id: string): ResponseBody {
    return this.idsOnly(confirmed(id))
  }
}
