/** Reads the server's lists of stored milk. The request's handler stores each page. */
import { type Dispatch } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { removeUnlistedMilk } from '#/storage/merge'
import { generalList, getExpectedMilkIds, getOtherMilkOwners } from '#/storage/milkLists'
import { markMoment } from '#/storage/underway'

import { sendInBackground } from '../requests'

import { readAllPages } from './pages'

const perPage = 100

/**
 * Resolves to whether the list was read to its end. Containers that it no longer names are removed,
 * but only when a second reading misses them too:
 *
 *     Page 1 is read; another phone uses one of its containers.
 *     The first container of page 2 moves up to page 1, and is on no page that was read.
 */
export async function downloadMilkOf(
  dispatch: Dispatch,
  owner: string,
  onPage?: (containers: readonly unknown[]) => unknown,
  /** Every other list has been read, so this one should name what none of them has. */
  isLast = owner === generalList,
): Promise<boolean> {
  const askedAt = markMoment()
  const ask = (page: number) =>
    sendInBackground(dispatch, HomeActions.getFreezerInventoryApi(page, perPage, '', '', owner))
  const first = await readAllPages(ask, onPage)
  if (!first) return false
  const missing = (await getExpectedMilkIds(owner, isLast)).filter((id) => !first.has(id))
  if (missing.length === 0) return true
  const second = await readAllPages(ask)
  if (!second) return false
  await removeUnlistedMilk(
    missing.filter((id) => !second.has(id)),
    askedAt,
  )
  return true
}

/**
 * The general list holds only the user's own milk, so a caregiver's phone also reads those of her
 * families. She may have lost the right to one, so only the general list has to succeed.
 */
export async function downloadMilk(dispatch: Dispatch): Promise<boolean> {
  let areOthersRead = true
  for (const owner of await getOtherMilkOwners()) {
    areOthersRead = (await downloadMilkOf(dispatch, owner)) && areOthersRead
  }
  return downloadMilkOf(dispatch, generalList, undefined, areOthersRead)
}
