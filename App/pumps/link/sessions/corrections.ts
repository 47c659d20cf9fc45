/**
 * What is entered after a session was saved corrects its entry. So she can type what she has just measured
 * on the pumping screen of the idle pump.
 */
import { type Store } from '@reduxjs/toolkit'

import { crashReports } from '#/platform/crashReports'
import { now } from '#/platform/clock'
import { changeEntry, type EntryChanges } from '#/services/entries/changeEntry'
import { isMilkGone, linkedContainer } from '#/services/milk'
import { containerOf, dataOfEntry } from '#/sessions'
import { showFailureAlert } from '#/shell/failures'
import { changedValues } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type PumpingFormData } from '#/state/home/pumpSessions'
import { type RootState } from '#/state/rootState'
import { getEntriesById } from '#/storage/entries'
import { createQueue } from '#/storage/queue'
import { type Tracking } from '#/storage/records'

import { formToSave } from './formToSave'

/** Milliseconds without a change after which she has left the field. */
const pause = 1500

async function changesOf(
  entry: Tracking,
  entered: PumpingFormData,
  containerId: string,
): Promise<EntryChanges> {
  const {
    note: remark,
    pictureId,
    inventory,
    babyId,
    lastBreast,
    isBadSession,
    ...amounts
  } = entered
  const { amountTotal: amount, amountTotalUnit: unit } = amounts
  const container = linkedContainer(entry)
  // Stored milk can't become none, and what was used up stays as it was.
  const isFixed = isMilkGone(entry) || (container !== undefined && amount === 0)
  const form = await formToSave({ ...dataOfEntry(entry), ...entered }, containerId)
  const fill = entry.savedMilk
    ? undefined
    : containerOf(form, { containerId, openedAt: now(), now: now() })
  return {
    ...changedValues({ remark, babyId, lastBreast, isBadSession, ...(!isFixed && amounts) }, {}),
    ...(pictureId !== undefined && { picture: { id: pictureId } }),
    ...(container &&
      !isFixed &&
      amount !== undefined &&
      unit !== undefined && {
        containerVolume: { id: container.id, amount, unit },
      }),
    ...(fill && { savedMilk: true, container: fill }),
  }
}

async function correctEntry(store: Store<RootState>, id: string): Promise<void> {
  const session = store.getState().home.pumpSessions.find((each) => each.id === id)
  if (!session?.entryId) return
  const { entryId, form } = session
  const [entry] = await getEntriesById([entryId])
  const problem =
    entry &&
    (await changeEntry(store, entry, await changesOf(entry, form, id), {
      trackingMode: 'manual',
      screen: new AbortController().signal,
    }))
  store.dispatch(HomeActions.pumpSessionSaved(id, entryId, form))
  if (problem) showFailureAlert({ message: problem })
}

/** Also brings what the end of the app has interrupted. Returns the way to stop. */
export function keepEntriesCorrected(store: Store<RootState>): () => void {
  const inTurn = createQueue()
  let timer: ReturnType<typeof setTimeout> | undefined
  let awaited: readonly PumpingFormData[] = []

  const due = () =>
    store
      .getState()
      .home.pumpSessions.filter(({ entryId, form }) => entryId && Object.keys(form).length > 0)

  function correct() {
    clearTimeout(timer)
    for (const { id } of due()) {
      inTurn(() => correctEntry(store, id)).catch((error: unknown) =>
        crashReports.recordError(error, 'Correction of a pump session'),
      )
    }
  }

  function look() {
    const forms = due().map(({ form }) => form)
    if (forms.length === awaited.length && forms.every((form, place) => form === awaited[place]))
      return
    awaited = forms
    clearTimeout(timer)
    if (forms.length > 0) timer = setTimeout(correct, pause)
  }

  look()
  const unsubscribe = store.subscribe(look)
  return () => {
    clearTimeout(timer)
    unsubscribe()
  }
}
