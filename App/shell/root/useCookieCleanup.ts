import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { http } from '#/platform/http'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

/** At the start, removes the cookies that an earlier user has left. */
export function useCookieCleanup(): void {
  const store = useStore<RootState>()

  const isRestored = useAppSelector(({ app }) => app.rehydrated)
  useEffect(() => {
    if (isRestored && !store.getState().app.signedIn)
      void http.clearCookies().catch(() => undefined)
  }, [isRestored, store])
}
