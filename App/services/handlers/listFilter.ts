import { type Action } from '@reduxjs/toolkit'

import { type EntryFilter } from '../server/endpoints'

interface ListRequest extends Action {
  page: number
  perPage: number
  startDate: string
  endDate: string
  babyId?: string
  memberId?: string
  trackingType?: number
}

/** The requests for pages of records all name their restrictions alike. */
export function listFilter(request: ListRequest): EntryFilter {
  const { page, perPage, startDate, endDate, babyId, trackingType, memberId } = request
  return { page, perPage, startDate, endDate, babyId, trackingType, memberIds: memberId }
}
