/** Reads the server's lists of stored milk. The request's handler stores each page. */
import { type Dispatch } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { removeUnlistedMilk } from '#/storage/merge'
import {
  generalList,
  getExpectedMilkIds,
  getOtherMilkOwners,
  hasUnnamedMilk,
} from '#/storage/milkLists'
import { markMoment, type Moment } from '#/storage/underway'

import { sendInBackground } from '../requests'

import { findMissing, readAllPages } from './pages'

const perPage = 100

interface Reading {
  onPage?: (containers: readonly unknown[]) => unknown
  /** Every other list has been read, so this one should name what none of them has. */
  isLast?: boolean
  /** What has been added since then may be on none of the lists. */
  askedAt?: Moment
}

/** Resolves to whether the list was read to its end. Containers that it no longer names are removed. */
export async function downloadMilkOf(
  dispatch: Dispatch,
  owner: string,
  { onPage, isLast, askedAt = markMoment() }: Reading = {},
): Promise<boolean> {
  const ask = (page: number) =>
    sendInBackground(dispatch, HomeActions.getFreezerInventoryApi(page, perPage, '', '', owner))
  const hasUnnamed = isLast ?? (owner === generalList && (await isOnlyList(dispatch)))
  const missing = await findMissing(await getExpectedMilkIds(owner, hasUnnamed), (isFirst) =>
    readAllPages(ask, isFirst ? onPage : undefined),
  )
  if (!missing) return false
  if (missing.length > 0) await removeUnlistedMilk(missing, askedAt)
  return true
}

/** Milk that no list has named may be in a family that the phone has yet to hear of. */
const areFamiliesKnown = async (dispatch: Dispatch): Promise<boolean> =>
  !(await hasUnnamedMilk()) ||
  (await sendInBackground(dispatch, UserActions.caregiverFamilyInfo())).kind === 'success'

const isOnlyList = async (dispatch: Dispatch): Promise<boolean> =>
  (await areFamiliesKnown(dispatch)) && (await getOtherMilkOwners()).length === 0

/**
 * The general list holds only the user's own milk, so a caregiver's phone also reads those of her
 * families. She may have lost the right to one, so only the general list has to succeed.
 */
export async function downloadMilk(dispatch: Dispatch): Promise<boolean> {
  const askedAt = markMoment()
  let areOthersRead = await areFamiliesKnown(dispatch)
  for (const owner of await getOtherMilkOwners()) {
    areOthersRead = (await downloadMilkOf(dispatch, owner)) && areOthersRead
  }
  return downloadMilkOf(dispatch, generalList, { isLast: areOthersRead, askedAt })
}
