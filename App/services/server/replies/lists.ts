/** The pages of entries and of stored milk. */
import * as v from 'valibot'

import { isWallClock, timestampOf } from '#/shell/dates/moments'
import { type ListPage, type MilkInventoryUpload, type PageMeta } from '#/state/serverRecords'
import { type Tracking } from '#/storage/records'

import {
  type ReplySchema,
  document,
  listOf,
  maybe,
  number,
  record,
  storedRow,
  text,
} from './checks'

const pageMeta: ReplySchema<PageMeta> = record({
  currentPage: number,
  pageCount: number,
  perPage: number,
  totalCount: number,
})

/** Some servers write null for an empty list. */
function pageOf<Item>(item: ReplySchema<Item>): ReplySchema<ListPage<Item>> {
  return document({ items: v.nullable(listOf(item), []), _meta: maybe(pageMeta) })
}

const withId = record({ id: text })

/** Also names the malformed records, so that a page of nothing else doesn't look like the list's end. */
function recordPageOf<Item extends { id: string }>(
  item: ReplySchema<Item>,
): ReplySchema<ListPage<Item>> {
  const readable = listOf(item)
  return v.pipe(
    pageOf(withId),
    v.transform((page) => {
      const items = v.parse(readable, page.items)
      const read = new Set(items.map(({ id }) => id))
      const malformedIds = page.items.map(({ id }) => id).filter((id) => !read.has(id))
      return { ...page, items, ...(malformedIds.length > 0 && { malformedIds }) }
    }),
  )
}

/**
 * Phones write an entry's time with the offset of their zone, which tells its day and its hour. A server may
 * give it back in UTC or without a zone; then it is written as this phone would.
 */
function withOffset(entry: Tracking): Tracking {
  const { trackAt } = entry
  const isRewritten = trackAt.endsWith('Z') || isWallClock(trackAt)
  return isRewritten ? { ...entry, trackAt: timestampOf(trackAt) || trackAt } : entry
}

export const trackingPage = recordPageOf(
  v.pipe(
    storedRow<Tracking>('Tracking', { id: text, trackingType: number, trackAt: text }),
    v.transform(withOffset),
  ),
)

/** Of a deleted entry the id is enough. */
export const deletedTrackingPage = recordPageOf(storedRow<Tracking>('Tracking', { id: text }))

export const milkPage = recordPageOf(
  storedRow<MilkInventoryUpload>('VirtualFreezerSchema', { id: text, trackAt: text }),
)
