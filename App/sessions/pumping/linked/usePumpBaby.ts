import { type EntryBaby } from '#/components/babyChoice'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { useSessionBaby } from '../../stopwatch/useSessionBaby'

/** Whom the session on the pump is about. The pump link notes it, and saves the session for that baby. */
export function usePumpBaby(form: EntryBaby): EntryBaby {
  const dispatch = useAppDispatch()
  const watched = useAppSelector(({ home }) => home.watchedSession)
  const noted = {
    hasBegun: Boolean(watched),
    babyId: watched?.babyId,
    note: (babyId: string) => watched && dispatch(HomeActions.watchSession({ ...watched, babyId })),
  }
  return useSessionBaby(noted, form)
}
