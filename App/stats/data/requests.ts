/**
 * What the statistics ask the server. The handlers store the answers and the screen reads the
 * database; only so do changes reach the phone that are older than the download looks back.
 */
import { type Dispatch } from '@reduxjs/toolkit'

import { sendInBackground, sendRequest } from '#/services/requests'
import { readAllPages } from '#/services/sync/pages'
import { HomeActions } from '#/state/home'
import { type Days, type EntryFilter } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

const perPage = 50
const deletionsPerPage = 100

const always: Days = { from: '', to: '' }

/**
 * Brings the entries that pass a filter up to date, and resolves to whether all requests succeeded.
 * Of a baby's entries without a range of days only the first page is read: they may be years.
 * After `signal`, a newer call has taken over, and nothing more is sent.
 */
export async function refreshEntries(
  dispatch: Dispatch,
  { of, days, memberIds = [] }: EntryFilter,
  signal?: AbortSignal,
): Promise<boolean> {
  const { from, to } = days ?? always
  const babyId = of === 'mother' ? '' : of.babyId
  const members = memberIds.join()
  // Deletions first: an entry that was deleted and then restored may be on both lists.
  const deletions = await readAllPages((page) =>
    sendRequest(
      dispatch,
      HomeActions.getDeletedTrackingApi(from, to, babyId, page, deletionsPerPage, members),
    ),
  )
  if (signal?.aborted) return false

  const ask = (page: number) =>
    of === 'mother'
      ? sendRequest(dispatch, HomeActions.getMotherTrackingApi(from, to, page, perPage))
      : sendRequest(dispatch, HomeActions.getTrackingApi(from, to, babyId, page, perPage, members))
  const hasEntries =
    days || of === 'mother' ? await readAllPages(ask) : (await ask(1)).kind === 'success'
  // A server may know no list of deleted contractions.
  return Boolean((deletions || of === 'mother') && hasEntries)
}

/**
 * A baby's weights or lengths as the server has them; nothing when a page failed. They aren't stored, and
 * until they arrive the chart shows the phone's own.
 */
export async function readMeasurements(
  dispatch: Dispatch,
  babyId: string,
  trackingType: number,
  { from, to }: Days,
): Promise<Tracking[] | undefined> {
  const entries = new Map<string, Tracking>()
  const listed = await readAllPages<Tracking>(
    (page) =>
      sendInBackground(
        dispatch,
        HomeActions.getWhoTrackingApi(from, to, babyId, page, perPage, trackingType),
      ),
    (items) => items.forEach((entry) => entries.set(entry.id, completed(entry))),
  )
  return listed && [...entries.values()]
}

/** The server may leave out what an entry lacks. For stored entries the database fills that in. */
function completed(entry: Tracking): Tracking {
  return {
    ...entry,
    isMother: false,
    trackAt: entry.trackAt || '',
    weight: entry.weight || 0,
    weightUnit: entry.weightUnit || '',
    height: entry.height || 0,
    heightUnit: entry.heightUnit || '',
  }
}
