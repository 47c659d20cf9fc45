import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

/** Ends what is left of a session: cookies of an earlier user at start, and a session that has expired. */
export function useSession(): void {
  const store = useStore<RootState>()

  const isRestored = useAppSelector(({ app }) => app.rehydrated)
  useEffect(() => {
    if (isRestored && !store.getState().app.signedIn)
      void http.clearCookies().catch(() => undefined)
  }, [isRestored, store])

  const isLoginError = useAppSelector(({ user }) => user.isLoginError)
  useEffect(() => {
    const { message, userProfile } = store.getState().user
    if (!isLoginError || !message?.includes('Session expired')) return
    const username = userProfile?.mother?.username
    if (username) {
      // Whoever signs in next may be somebody else.
      const key = GlobalConstants.USER_LAST_LOGGEDIN_EMAIL
      void keyValueStore.setItem(key, username).catch(() => undefined)
    }
    store.dispatch(AppActions.loggedOut())
  }, [isLoginError, store])
}
