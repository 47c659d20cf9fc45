import { useStore } from 'react-redux'

import { AppActions } from '#/state/app'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

import { useReturnToFront } from './useReturnToFront'

/** Lets the dashboard load afresh after the user was away. */
export function useDashboardReload(): void {
  const store = useStore<RootState>()
  useReturnToFront(() => {
    GetterSetter.setDashboardLoaded(false)
    const { checkDarkMode, themeSelected } = store.getState().app
    if (checkDarkMode && themeSelected !== 'dark') store.dispatch(AppActions.darkModeStatus(false))
  })
}
