import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { network } from '#/platform/network'
import { startOutbox } from '#/services/sync'
import { AppActions } from '#/state/app'
import { type RootState } from '#/state/rootState'

/** Lets the screens know whether the phone has a network, and sends what was saved without one. */
export function useSynchronisation(): void {
  const store = useStore<RootState>()
  useEffect(() => {
    const endings = [
      network.onChange((isConnected) =>
        store.dispatch(AppActions.checkInternetConnection(isConnected)),
      ),
      startOutbox(store),
    ]
    return () => endings.forEach((end) => end())
  }, [store])
}
