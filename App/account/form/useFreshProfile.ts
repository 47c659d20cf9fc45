import { useEffect, useEffectEvent, useState } from 'react'

import { sendRequest } from '#/services/requests'
import { useAppDispatch } from '#/state/hooks'
import { type ProfileMother } from '#/state/serverRecords'
import { UserActions } from '#/state/user'

interface Options {
  isWanted?: boolean
  /** The profile counts as loading until this is done. */
  onLoad?: (mother: ProfileMother) => Promise<void> | void
}

/** Asks for the profile when the screen opens. After a failure there is no `mother`. */
export function useFreshProfile({ isWanted = true, onLoad }: Options = {}) {
  const dispatch = useAppDispatch()
  const [profile, setProfile] = useState<{ isLoading: boolean; mother?: ProfileMother }>({
    isLoading: isWanted,
  })
  const take = useEffectEvent(async (mother: ProfileMother | undefined) => {
    if (mother) await onLoad?.(mother)
    setProfile({ isLoading: false, mother })
  })
  useEffect(() => {
    if (!isWanted) return
    let isOpen = true
    void sendRequest(dispatch, UserActions.getUserProfile()).then((outcome) => {
      if (isOpen) void take((outcome.kind === 'success' && outcome.answer.mother) || undefined)
    })
    return () => {
      isOpen = false
    }
  }, [dispatch, isWanted])
  return profile
}
