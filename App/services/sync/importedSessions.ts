/**
 * Every phone of an account gives a pump's record the same id. So before a session from a pump's memory
 * is sent for the first time, the server is asked whether it knows it:
 *
 *     one phone saves session 8 with 120 ml; the other, offline, imports record 8 with no amount
 *     the other would now send 0 ml, or bring back the session if it was deleted meanwhile
 */
import { now } from '#/platform/clock'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { getEntriesById } from '#/storage/entries'
import { type Tracking } from '#/storage/records'
import { changeStoredList, readStoredList } from '#/storage/storedList'
import { isBeingUploaded, watchChanges } from '#/storage/underway'
import { markSent, removeForGood } from '#/storage/writes'

import { type Pass } from './outboxSteps'
import { readAllPages } from './pages'
import { receiveEntries } from './receivedEntries'
import { recentDays } from './window'

const key = GlobalConstants.UNCHECKED_PUMP_SESSIONS
const perPage = 100

/** Nothing has been entered for the session. */
export function isBlankSession(entry: Pick<Tracking, 'amountTotal' | 'remark' | 'picture'>) {
  return !(entry.amountTotal > 0 || entry.remark || entry.picture)
}

/** The ids of the imported sessions that may not be sent yet. */
export const getUncheckedSessions = () => readStoredList<string>(key)

/** Call it before the sessions are written, with their uploads reserved. */
export async function noteImportedSessions(ids: readonly string[]): Promise<void> {
  await changeStoredList<string>(key, (all) => [...new Set([...all, ...ids])])
}

/** The server's copies of the sessions and its deletions, or nothing if it didn't tell both. */
async function askServer(request: Pass['request'], sessions: readonly Tracking[]) {
  const earliest = Math.min(...sessions.map(({ trackAt }) => Date.parse(trackAt)))
  const { startDate: from, endDate: to } = recentDays(earliest, now())
  const author = sessions[0]?.memberId ?? ''

  const found = await request(HomeActions.getListTrackingByIds(sessions.map(({ id }) => id)))
  if (found.kind === 'unanswered' && !found.isServerFault) return undefined
  const copies = found.kind === 'success' ? [...found.answer.items] : []
  if (found.kind !== 'success') {
    // A look-up that always fails must not hold the sessions back for ever. The list tells the same.
    const listed = await readAllPages(
      (page) => request(HomeActions.getTrackingApi(from, to, '', page, perPage, author)),
      (items) => copies.push(...items),
    )
    if (!listed) return undefined
  }
  const deleted = await readAllPages<{ id: string }>((page) =>
    request(HomeActions.getDeletedTrackingApi(from, to, '', page, perPage, author)),
  )
  return deleted && { copies, deleted }
}

/** Resolves to whether the server has told what it knows of the sessions. */
async function yieldToServer(request: Pass['request'], sessions: readonly Tracking[]) {
  const isChanged = watchChanges()
  const answer = await askServer(request, sessions)
  if (!answer) return false
  const { copies, deleted } = answer
  const untouched = sessions.filter(({ id }) => !isChanged(id))
  const known = untouched.filter(({ id }) => copies.some((copy) => copy.id === id))
  const gone = untouched.filter((session) => deleted.has(session.id) && !known.includes(session))
  if (known.length > 0) {
    // Only a row that counts as sent takes the server's copy.
    await markSent('Tracking', known)
    const items = copies.filter((copy) => known.some(({ id }) => id === copy.id))
    await receiveEntries(false)({ items })
  }
  if (gone.length > 0) {
    await removeForGood(
      'Tracking',
      gone.map(({ id }) => id),
    )
  }
  return true
}

/**
 * The server's copy, or its deletion, takes the place of each session for which nothing was entered on
 * this phone. Resolves to whether the others may be sent now. Without `reserved` it takes all that wait.
 * A blank session that could not be checked stays on the phone, and the outbox asks again.
 */
export async function checkImportedSessions(
  request: Pass['request'],
  reserved?: readonly string[],
): Promise<boolean> {
  const ids = reserved ?? (await getUncheckedSessions()).filter((id) => !isBeingUploaded(id))
  if (ids.length === 0) return true
  const blank = (await getEntriesById(ids)).filter((each) => !each.isSync && isBlankSession(each))
  let checked = 0
  while (checked < blank.length) {
    if (!(await yieldToServer(request, blank.slice(checked, checked + perPage)))) break
    checked += perPage
  }
  const waiting = new Set(blank.slice(checked).map(({ id }) => id))
  const cleared = new Set(ids.filter((id) => !waiting.has(id)))
  if (cleared.size > 0)
    await changeStoredList<string>(key, (all) => all.filter((id) => !cleared.has(id)))
  return waiting.size === 0
}
