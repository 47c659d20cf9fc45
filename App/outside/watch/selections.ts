/**
 * Which baby was the selected one, and since when. The watch sends an entry when it is over, or hours
 * later, and doesn't say whose it is: it is about the baby that was selected when it began.
 */
import { type Store } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { type Moment, toDate } from '#/shell/dates'
import { type RootState } from '#/state/rootState'
import { changeStoredList, readStoredList } from '#/storage/storedList'

interface Selection {
  babyId: string
  since: number
}

const key = 'baby_selections'
const mostKept = 100

/** Notes each change of the selected baby, until the result is called. A sign-out empties the list. */
export function noteSelections(store: Store<RootState>): () => void {
  let noted: string | undefined

  function look() {
    const { app, home } = store.getState()
    if (!app.rehydrated) return
    const babyId = app.signedIn ? home.selected_baby.babyId : undefined
    if (babyId === noted) return
    noted = babyId
    changeStoredList<Selection>(key, (selections) => {
      if (!babyId) return []
      if (selections.at(-1)?.babyId === babyId) return selections
      return [...selections, { babyId, since: now() }].slice(-mostKept)
    }).catch(() => undefined)
  }

  look()
  return store.subscribe(look)
}

/** The id of the baby that was selected at a moment, if it is known. */
export async function selectedAt(moment: Moment): Promise<string | undefined> {
  const selections = await readStoredList<Selection>(key).catch(() => [])
  const time = toDate(moment).getTime()
  const earlier = selections.filter(({ since }) => since <= time)
  return (earlier.at(-1) ?? selections[0])?.babyId
}
