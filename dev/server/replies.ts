/** The forms that many replies share. */
import type { ListPage, ResponseBody } from '#/state/serverRecords'

export const done: ResponseBody = { code: '00' }

export const confirmed = (id: string): ResponseBody => ({ code: '00', successIds: [id] })

/** Names what the server took of a batch. */
export function taken(successIds: string[], asked: unknown[]): ResponseBody {
  return successIds.length > 0 || asked.length === 0
    ? { code: '00', successIds }
    : { code: '10', label: 'The server could not take this.', successIds }
}

/** A record belongs to the day that is written in it. */
export function wasIn(query: URLSearchParams, { trackAt }: { trackAt: string }): boolean {
  const date = trackAt.slice(0, 10)
  return date >= (query.get('startDate') ?? '') && date <= (query.get('endDate') ?? '9')
}

export function isBy(query: URLSearchParams, { memberId }: { memberId: string }): boolean {
  return query.get('memberIds')?.split(',').includes(memberId) ?? true
}

type Dated = { id: string; trackAt: string }

/** Among equal times the order is fixed too, so that pages neither repeat nor skip a record. */
export function newestFirst(a: Dated, b: Dated): number {
  return Date.parse(b.trackAt) - Date.parse(a.trackAt) || (a.id < b.id ? 1 : -1)
}

/** Without a page size everything comes at once. */
export function page<Item>(items: Item[], query: URLSearchParams): ListPage<Item> {
  const totalCount = items.length
  const perPage = Number(query.get('perPage')) || Math.max(totalCount, 1)
  const currentPage = Number(query.get('page')) || 1
  return {
    items: items.slice((currentPage - 1) * perPage, currentPage * perPage),
    _meta: { currentPage, perPage, totalCount, pageCount: Math.ceil(totalCount / perPage) },
  }
}
