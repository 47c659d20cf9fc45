/**
 * Brings the phone what the rest of the family, or the user's other phone, has entered, changed and
 * deleted. Nothing of it takes the place of a change that the server doesn't have yet.
 */
import { type Action, type Dispatch } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { HomeActions } from '#/state/home'
import { getDownloaded, saveDownloaded } from '#/storage/downloads'
import { orElse } from '#/storage/failure'
import { readRecords } from '#/storage/reads'
import { watchChanges } from '#/storage/underway'
import { deleteRecords, mergeFromServer } from '#/storage/writes'

import { type Outcome, sendInBackground } from '../requests'
import { type ListPage } from '#/state/serverRecords'

import { always, type Days, isWholeDue, recentDays } from './window'

const perPage = 100

/**
 * Reads one page after the other, and yields whether it came to the end. When the list gets shorter
 * on the way, entries have moved up to the page before, which is then read once more.
 */
async function readPages<Item>(
  ask: (page: number) => Promise<Outcome<ListPage<Item>>>,
  keep?: (items: Item[]) => Promise<unknown>,
): Promise<boolean> {
  let total = 0
  for (let page = 1; ; page += 1) {
    const outcome = await ask(page)
    if (outcome.kind !== 'success') return false
    const { items, _meta } = outcome.answer
    await keep?.(items)
    const { totalCount = 0, pageCount = 1 } = _meta ?? {}
    if (page > 1 && totalCount < total) page -= 2
    else if (page >= pageCount) return true
    total = totalCount
  }
}

/** The requests themselves keep what they bring. */
async function downloadEntries(dispatch: Dispatch, { startDate, endDate }: Days): Promise<boolean> {
  const inDays = [startDate, endDate] as const
  return (
    (await readPages((page) =>
      sendInBackground(dispatch, HomeActions.getTrackingApi(...inDays, '', page, perPage)),
    )) &&
    (await readPages((page) =>
      sendInBackground(dispatch, HomeActions.getMotherTrackingApi(...inDays, page, perPage)),
    )) &&
    (await readPages((page) =>
      sendInBackground(dispatch, HomeActions.getDeletedTrackingApi(...inDays, '', page, perPage)),
    ))
  )
}

/** Of a container that was used up or deleted elsewhere, only its absence from the list tells. */
async function downloadMilk(dispatch: Dispatch): Promise<boolean> {
  const isChanged = watchChanges()
  const listed = new Set<string>()
  const isComplete = await readPages(
    (page) => sendInBackground(dispatch, HomeActions.getFreezerInventoryApi(page, perPage, '', '')),
    async (containers) => {
      for (const { id } of containers) listed.add(id)
      await mergeFromServer(
        'VirtualFreezerSchema',
        containers.filter(({ id }) => !isChanged(id)),
      )
    },
  )
  if (!isComplete) return false
  const isKnownToServer = { isSync: true, isDeleted: false }
  for (const { id } of await readRecords('VirtualFreezerSchema', isKnownToServer)) {
    if (listed.has(id) || isChanged(id)) continue
    await deleteRecords('VirtualFreezerSchema', { id, ...isKnownToServer })
  }
  return true
}

async function downloadRecent(dispatch: Dispatch): Promise<boolean> {
  const recentAt = now()
  const days = recentDays(await getDownloaded(), recentAt)
  const isComplete = (await downloadEntries(dispatch, days)) && (await downloadMilk(dispatch))
  if (isComplete) await saveDownloaded({ recentAt })
  return isComplete
}

async function downloadWhole(dispatch: Dispatch): Promise<boolean> {
  const wholeAt = now()
  const babies = (await readRecords('AddBaby', { isDeleted: false })).map(({ babyId }) => babyId)
  if (!isWholeDue(await getDownloaded(), wholeAt, babies)) return true
  const isComplete = await downloadEntries(dispatch, always)
  if (isComplete) await saveDownloaded({ wholeAt, babies })
  return isComplete
}

/**
 * `recent` settles once the latest entries and the stored milk are up to date, and is what a screen
 * waits for. `whole` settles later, when older entries had to be read too. Both yield false when the
 * server didn't answer to the end; what came until then is kept.
 */
export function downloadFromServer(dispatch: Dispatch<Action>) {
  const recent = orElse(false, () => downloadRecent(dispatch))
  const whole = recent.then(
    (isComplete) => isComplete && orElse(false, () => downloadWhole(dispatch)),
  )
  return { recent, whole }
}
