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

import { type Outcome } from '../requests'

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

/** A server that answers the question with an error must not hold the sessions back for ever. */
const isUnreached = (outcome: Outcome<unknown>) =>
  outcome.kind === 'unanswered' && !outcome.isServerFault

/** Resolves to whether the server was reached. */
async function yieldToServer(request: Pass['request'], sessions: readonly Tracking[]) {
  const isChanged = watchChanges()
  const found = await request(HomeActions.getListTrackingByIds(sessions.map(({ id }) => id)))
  if (isUnreached(found)) return false

  let isReached = true
  const earliest = Math.min(...sessions.map(({ trackAt }) => Date.parse(trackAt)))
  const { startDate, endDate } = recentDays(earliest, now())
  const author = sessions[0]?.memberId ?? ''
  const deleted = await readAllPages<{ id: string }>(async (page) => {
    const outcome = await request(
      HomeActions.getDeletedTrackingApi(startDate, endDate, '', page, perPage, author),
    )
    isReached = !isUnreached(outcome)
    return outcome
  })

  const copies = found.kind === 'success' ? found.answer.items : []
  const untouched = sessions.filter(({ id }) => !isChanged(id))
  const known = untouched.filter(({ id }) => copies.some((copy) => copy.id === id))
  const gone = untouched.filter((session) => deleted?.has(session.id) && !known.includes(session))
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
  return isReached
}

/**
 * The server's copy, or its deletion, takes the place of each session for which nothing was entered on
 * this phone. Resolves to whether the others may be sent now. Without `reserved` it takes all that wait.
 */
export async function checkImportedSessions(
  request: Pass['request'],
  reserved?: readonly string[],
): Promise<boolean> {
  const ids = reserved ?? (await getUncheckedSessions()).filter((id) => !isBeingUploaded(id))
  if (ids.length === 0) return true
  const blank = (await getEntriesById(ids)).filter((each) => !each.isSync && isBlankSession(each))
  for (let start = 0; start < blank.length; start += perPage) {
    if (!(await yieldToServer(request, blank.slice(start, start + perPage)))) return false
  }
  await changeStoredList<string>(key, (all) => all.filter((id) => !ids.includes(id)))
  return true
}
