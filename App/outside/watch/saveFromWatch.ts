/** Saves entries of the watch as `saveEntry` saves a screen's, but many in one request, and each once. */
import { type Store } from '@reduxjs/toolkit'

import { memberIdOf, trackedByOf, userNameOf } from '#/services/entries/author'
import { findBaby } from '#/services/entries/findBaby'
import { withPatience } from '#/services/entries/patience'
import { storeEntry } from '#/services/entries/storeEntry'
import { type Outcome, sendInBackground } from '#/services/requests'
import { Constants } from '#/shell/constants'
import { appendTimeZone } from '#/shell/dates'
import { getVolumeUnits } from '#/shell/units'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type TrackingUpload } from '#/state/serverRecords'
import { getKnownIds } from '#/storage/entries'

import { startOf, valuesOf } from './entryRules'
import { selectedAt } from './selections'
import { type WatchEntry } from './watchRequest'

/** An entry that the phone has, or had until the user deleted it. */
interface Kept {
  id: string
  messageId: WatchEntry['data']['message_id']
}

interface Saved {
  /** The entries that the watch may forget, in their order. */
  kept: Kept[]
  isAnyRefused: boolean
}

type Verdict = Outcome<unknown>['kind']

/**
 * One save at a time: the next one has to find what this one stores. `signedIn` is aborted when the user
 * signs out.
 */
export async function saveFromWatch(
  store: Store<RootState>,
  entries: readonly WatchEntry[],
  signedIn: AbortSignal,
): Promise<Saved> {
  const state = store.getState()
  const selected = state.home.selected_baby
  const baby = await findBaby(selected)
  const userId = await userNameOf(state)
  if (!baby || !userId) return { kept: [], isAnyRefused: false }
  const unit = await getVolumeUnits()
  const items = entries.map((entry) => {
    const messageId = entry.data.message_id
    return { entry, messageId, id: String(messageId ?? '') || uuidV4() }
  })
  const kept = await getKnownIds(items.map(({ id }) => id))

  const fresh = new Map<string, TrackingUpload>()
  for (const { entry, id } of items) {
    if (kept.has(id) || fresh.has(id)) continue
    const start = startOf(entry)
    const { babyId } = (await findBaby(selected, await selectedAt(start))) ?? baby
    const trackAt = await appendTimeZone(start)
    fresh.set(id, { ...valuesOf(entry, unit), id, babyId, trackAt })
  }

  const memberId = memberIdOf(state)
  const extra = {
    trackingMode: Constants.TRACKING_MODE_WATCH,
    trackedBy: trackedByOf(baby, memberId),
    isFromEdit: false,
  } as const

  async function send(trackings: TrackingUpload[]): Promise<Verdict> {
    if (!store.getState().app.isInternetAvailable || signedIn.aborted) return 'unanswered'
    const request = HomeActions.trackingApi({ trackings }, extra)
    const outcome = await withPatience(sendInBackground(store.dispatch, request), signedIn)
    return outcome?.kind ?? 'unanswered'
  }
  const verdicts = await upload([...fresh.values()], send)
  const taken = [...verdicts].filter(([, verdict]) => verdict !== 'refused')
  const isAnyRefused = taken.length < verdicts.size
  if (isAnyRefused && taken.length === 0) return { kept: [], isAnyRefused }

  for (const [tracking, verdict] of taken) {
    if (signedIn.aborted) break
    const record = { ...tracking, memberId, userId }
    const failure = await storeEntry(record, { isAccepted: verdict === 'success' })
    if (!failure) kept.add(tracking.id)
  }
  return { kept: items.filter(({ id }) => kept.has(id)), isAnyRefused }
}

/**
 * One request for all. If the server refuses it, each entry gets a request of its own: else one bad
 * entry would hold back the others every time that the watch repeats its batch.
 */
async function upload(
  trackings: TrackingUpload[],
  send: (trackings: TrackingUpload[]) => Promise<Verdict>,
): Promise<Map<TrackingUpload, Verdict>> {
  const verdicts = new Map<TrackingUpload, Verdict>()
  if (trackings.length === 0) return verdicts
  let verdict = await send(trackings)
  const goesOneByOne = verdict === 'refused' && trackings.length > 1
  for (const tracking of trackings) {
    // Once the server has stopped answering, the rest is left to the outbox.
    if (goesOneByOne && verdict !== 'unanswered') verdict = await send([tracking])
    verdicts.set(tracking, verdict)
  }
  return verdicts
}
