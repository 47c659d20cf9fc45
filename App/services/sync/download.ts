/**
 * Brings the phone what the rest of the family, or the user's other phone, has entered, changed and
 * deleted. Nothing of it takes the place of a change that the server doesn't have yet.
 */
import { type Dispatch } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { HomeActions } from '#/state/home'
import { getBabiesList } from '#/storage/babies'
import { getDownloaded, saveDownloaded } from '#/storage/downloads'
import { orElse } from '#/storage/failure'
import { getMemberList } from '#/storage/family'
import { getMotherProfile } from '#/storage/profile'
import { type AddBaby } from '#/storage/records'

import { sendInBackground } from '../requests'

import { downloadMilk } from './milk'
import { readAllPages } from './pages'
import { recentDays } from './window'

const perPage = 100

type ListRequest = ReturnType<
  (typeof HomeActions)['getTrackingApi' | 'getMotherTrackingApi' | 'getDeletedTrackingApi']
>

/** The handlers of these requests store each page (receivedEntries.ts). */
function readList(dispatch: Dispatch, request: (page: number) => ListRequest) {
  return readAllPages<{ id: string }>((page) => sendInBackground(dispatch, request(page)))
}

/** Who makes entries for the family's babies. */
async function getMembers(): Promise<string> {
  const babies: Pick<AddBaby, 'memberId'>[] = await getBabiesList()
  const members = await Promise.all((babies.length > 0 ? babies : [{}]).map(getMemberList))
  return [...new Set(members.flat().map(({ memberId }) => memberId))].filter(Boolean).join()
}

async function downloadRecentEntries(dispatch: Dispatch, startedAt: number): Promise<boolean> {
  const { recentAt } = await getDownloaded()
  const { startDate: from, endDate: to } = recentDays(recentAt, startedAt)
  const members = await getMembers()
  // Deletions first: an entry that was deleted and then restored may be on both lists.
  const deletions = await readList(dispatch, (page) =>
    HomeActions.getDeletedTrackingApi(from, to, '', page, perPage, members),
  )
  const lists = await Promise.all([
    readList(dispatch, (page) => HomeActions.getTrackingApi(from, to, '', page, perPage, members)),
    readList(dispatch, (page) => HomeActions.getMotherTrackingApi(from, to, page, perPage)),
  ])
  const isComplete = [deletions, ...lists].every(Boolean)
  // After a failure the window keeps its start. The very first download only fixes that start.
  if (isComplete || recentAt === 0) await saveDownloaded({ recentAt: startedAt })
  return isComplete
}

const getAccount = async () => (await getMotherProfile())?.username

/**
 * Reads, without dates, what has never been read: for each baby the entries of everybody, also of those
 * who have left the family. Later changes come with the statistics' requests.
 */
async function downloadHistory(dispatch: Dispatch): Promise<boolean> {
  const histories = [...(await getDownloaded()).histories]
  const account = await getAccount()
  let isComplete = true
  async function readOnce(name: string, request: (page: number) => ListRequest) {
    if (histories.includes(name)) return
    // When another account signs in, the pages that were stored so far are wiped.
    if ((await readList(dispatch, request)) && (await getAccount()) === account) {
      histories.push(name)
      await saveDownloaded({ histories })
    } else isComplete = false
  }

  for (const { babyId } of await getBabiesList()) {
    await readOnce(babyId, (page) => HomeActions.getTrackingApi('', '', babyId, page, perPage, ''))
  }
  await readOnce('contractions', (page) => HomeActions.getMotherTrackingApi('', '', page, perPage))
  return isComplete
}

/**
 * `recent` settles once the latest entries and the stored milk are read, and is what a screen waits
 * for; `whole` settles after the older entries. Each is false when a list failed so far. The other
 * lists are read all the same, and the next download asks for the failed one again.
 *
 * Recent entries are asked for by member, older ones by baby. `isFamilyKnown` is false when the request
 * for either has failed: some entries may then not be asked for, and the download is not noted as complete.
 */
export function downloadFromServer(dispatch: Dispatch, { isFamilyKnown = true } = {}) {
  const startedAt = now()
  const recent = Promise.all([
    orElse(false, () => downloadRecentEntries(dispatch, startedAt)),
    orElse(false, () => downloadMilk(dispatch)),
  ]).then((results) => results.every(Boolean))
  const whole = recent.then((isRecentComplete) =>
    orElse(false, async () => {
      const isComplete = (await downloadHistory(dispatch)) && isRecentComplete
      if (isComplete && isFamilyKnown) await saveDownloaded({ wholeAt: startedAt })
      return isComplete
    }),
  )
  return { recent, whole }
}
