import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { type RootState } from '#/state/rootState'

import { startWatchLink } from './watchLink'

/** Links the app with its companion on a smartwatch, whether or not a user is signed in. */
export function WatchDataHandler() {
  const store = useStore<RootState>()
  useEffect(() => startWatchLink(store), [store])
  return null
}
