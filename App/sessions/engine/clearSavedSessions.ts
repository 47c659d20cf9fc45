import { type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { timedSessions, TimerActions } from '#/state/timer'
import { orElse } from '#/storage/failure'
import { readRecords } from '#/storage/reads'

const isSaved = (id: string) =>
  orElse(false, async () => (await readRecords('Tracking', { id })).length > 0)

/**
 * The app may have ended between saving an entry and clearing its stopwatch. Resumed and saved again,
 * that stopwatch would overwrite the entry.
 */
export async function clearSavedSessions({ getState, dispatch }: Store<RootState>): Promise<void> {
  for (const kind of timedSessions) {
    const id = getState().timer.sessions[kind]?.id
    if (id && (await isSaved(id)) && getState().timer.sessions[kind]?.id === id) {
      dispatch(TimerActions.clearSession(kind))
      if (kind === 'pumping') dispatch(HomeActions.pumpingManualData(null))
    }
  }
  const id = getState().timer.stoppedContraction?.id
  if (id && (await isSaved(id))) dispatch(TimerActions.contractionSaved(id))
}
