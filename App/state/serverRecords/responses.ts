/** What many replies have in common. */

export interface ResponseBody {
  /** "00": success. "10": an error whose `label` is meant for the user. */
  code?: string
  label?: string
  message?: string
  /** The ids of the records that the server took. */
  successIds?: string[]
  /** The id of the one record, or the code, that the request was about. */
  successId?: string
  errorMessages?: unknown[]
  /** 401: the session is not accepted. */
  status?: number
}

/** Pages count from 1. */
export interface PageMeta {
  currentPage: number
  pageCount: number
  perPage: number
  totalCount: number
}

export interface ListPage<Item> {
  items: Item[]
  _meta?: PageMeta
  /** Added by the app: records of the page that are not in `items` because they can't be read. */
  malformedIds?: string[]
}

/** How a request ended. */
export interface ApiResponse<Body = unknown> {
  /** True for a status from 200 to 299. */
  ok: boolean
  /** Missing when no reply arrived. */
  status?: number
  /** Kind of the failure, for the log. */
  problem?: string
  data?: Body
}
