import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { useEntryPicture } from '#/components/entry'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type DetailedSession, detailKeys, TimerActions } from '#/state/timer'

/**
 * The note, the experience and the picture of a feed or a sleep. They are kept with its session, so that they are
 * still there when the user comes back to it. A visit without a session leaves nothing behind.
 */
export function useSessionDetails(kind: DetailedSession) {
  const store = useStore<RootState>()
  const hasBegun = useAppSelector(({ timer }) => timer.sessions[kind] !== null)
  const [kept] = useState(() => store.getState().timer[detailKeys[kind]])
  const [note, setNote] = useState(kept.note)
  const [isBadSession, setBadSession] = useState(kept.isBadSession)
  const { picture, choose } = useEntryPicture(kept.pictureId)

  useEffect(() => {
    if (hasBegun) store.dispatch(TimerActions.keepDetails(kind, { note, isBadSession }))
  }, [hasBegun, kind, note, isBadSession, store])

  useEffect(() => {
    if (!hasBegun) return
    let isCurrent = true
    const keep = (pictureId: string) => {
      if (isCurrent) store.dispatch(TimerActions.keepDetails(kind, { pictureId }))
    }
    // A picture counts once its copy is on the phone.
    if (picture.isKept) {
      picture.isKept.then(
        () => keep(picture.id),
        () => keep(''),
      )
    } else {
      keep(picture.id)
    }
    return () => {
      isCurrent = false
    }
  }, [hasBegun, kind, picture, store])

  /** A feed's ending side may have been chosen before there was anything to time. */
  useEffect(
    () => () => {
      if (store.getState().timer.sessions[kind]) return
      store.dispatch(TimerActions.clearSession(kind))
    },
    [kind, store],
  )

  function clear() {
    setNote('')
    setBadSession(false)
    choose({})
  }

  return { note, setNote, isBadSession, setBadSession, picture, choosePicture: choose, clear }
}
