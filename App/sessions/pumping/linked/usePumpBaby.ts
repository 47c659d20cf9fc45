/*
 * Tells `useSessionBaby` which baby the pump's session is noted for, and lets it note another in
 * that session's form in the store.
 */
import { useStore } from 'react-redux'

import { type EntryBaby, useEntryBaby } from '#/components/babyChoice'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'

import { useSessionBaby } from '../../stopwatch/useSessionBaby'

import { type ShownSession } from './useShownSession'

/** Whom the session on the pump is about. The pump link saves it for that baby. */
export function usePumpBaby({ session, entry }: ShownSession): EntryBaby {
  const { dispatch, getState } = useStore<RootState>()
  const noted = {
    hasBegun: session !== undefined && !session.entryId,
    babyId: session?.babyId ?? entry?.babyId,
    note(babyId: string) {
      // Read at the time of the call, because the form may have changed since the last drawing;
      // spreading an old one would undo what was entered meanwhile.
      const noted = getState().home.pumpSessions.find(({ id }) => id === session?.id)
      if (!noted) return
      dispatch(HomeActions.changePumpSession(noted.id, { form: { ...noted.form, babyId } }))
    },
  }
  return useSessionBaby(noted, useEntryBaby())
}
