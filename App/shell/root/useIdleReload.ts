import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { sendQuietly } from '#/services/requests'
import { type RootState, type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'

const idleTime = 600_000

function createIdleTimer({ getState, dispatch }: RootStore) {
  let timer: ReturnType<typeof setInterval> | undefined
  const stop = () => clearInterval(timer)
  return {
    stop,
    restart() {
      stop()
      timer = setInterval(() => {
        const { signedIn, isInternetAvailable } = getState().app
        if (signedIn && isInternetAvailable)
          void sendQuietly(dispatch, UserActions.getUserProfile())
      }, idleTime)
    },
  }
}

/** Loads the profile after every ten minutes without a touch. Returns what to call for each touch. */
export function useIdleReload(): () => void {
  const store = useStore<RootState>()
  const [{ restart, stop }] = useState(() => createIdleTimer(store))
  useEffect(() => {
    restart()
    return stop
  }, [restart, stop])
  return restart
}
