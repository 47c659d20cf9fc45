import { type ListPage } from '#/state/serverRecords'

import { type Outcome } from '../requests'

/** No list is so long, even with a single record on each page. */
const impossiblePage = 100_000

/**
 * Reads a list of the server from page 1 to its end, and resolves to the ids that it names, or to
 * nothing when a page failed. `keep` is given each page's records as they arrive.
 *
 * The server need not send `_meta` nor heed the page size, and may answer a page beyond the end with
 * an earlier one. So without `_meta` the end is a page that is empty or has no new id, or one that is refused
 * as every later page is.
 */
export async function readAllPages<Item extends { id: string }>(
  ask: (page: number) => Promise<Outcome<ListPage<Item>>>,
  keep?: (items: Item[]) => unknown,
): Promise<ReadonlySet<string> | undefined> {
  const listed = new Set<string>()
  let total: number | undefined
  let furthest = 0
  for (let page = 1; ; page += 1) {
    const outcome = await ask(page)
    if (outcome.kind === 'refused' && page > 1 && total === undefined) {
      // In trouble, the server would refuse any page. And if it answers a later one, this page is broken.
      if ((await ask(page - 1)).kind !== 'success') return undefined
      for (const missing of [page, page + 1, impossiblePage]) {
        if ((await ask(missing)).kind !== 'refused') return undefined
      }
      return listed
    }
    if (outcome.kind !== 'success') return undefined
    const { items, malformedIds = [], _meta } = outcome.answer
    await keep?.(items)
    const known = listed.size
    for (const id of [...items.map(({ id }) => id), ...malformedIds]) listed.add(id)

    const hasShrunk = _meta !== undefined && page > 1 && _meta.totalCount < (total ?? 0)
    const isLast = (_meta && page >= _meta.pageCount) || (page > furthest && listed.size === known)
    total = _meta?.totalCount
    furthest = Math.max(furthest, page)
    // A record was deleted meanwhile, and others moved up to the page before: that is read again.
    if (hasShrunk) page -= 2
    else if (isLast) return listed
  }
}

/**
 * Those of the ids that a list of the server no longer names, or nothing when it can't be read. It is read
 * at least once, and a second time before anything counts as missing:
 *
 *     Page 1 is read; another phone deletes one of its records.
 *     The first record of page 2 moves up to page 1, and is on no page that was read.
 */
export async function findMissing(
  ids: readonly string[],
  read: (isFirst: boolean) => Promise<ReadonlySet<string> | undefined>,
): Promise<string[] | undefined> {
  const first = await read(true)
  const missing = first && ids.filter((id) => !first.has(id))
  if (!missing?.length) return missing
  const second = await read(false)
  return second && missing.filter((id) => !second.has(id))
}
