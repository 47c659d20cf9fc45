import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { useReturnToFront } from '#/components/useReturnToFront'
import { AppActions } from '#/state/app'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

/** Lets the dashboard load afresh after the user was away, and after any kind of sign-out. */
export function useDashboardReload(): void {
  const store = useStore<RootState>()
  const signedIn = useAppSelector(({ app }) => app.signedIn)
  useEffect(() => {
    if (!signedIn) GetterSetter.setDashboardLoaded(false)
  }, [signedIn])
  useReturnToFront(() => {
    GetterSetter.setDashboardLoaded(false)
    const { checkDarkMode, themeSelected } = store.getState().app
    if (checkDarkMode && themeSelected !== 'dark') store.dispatch(AppActions.darkModeStatus(false))
  })
}
