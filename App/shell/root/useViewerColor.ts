import { useStore } from 'react-redux'

import { useReturnToFront } from '#/components/useReturnToFront'
import { AppActions } from '#/state/app'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

/** Whether the window is black for the picture viewer. In the light theme that ends while the user is away. */
export function useViewerColor(): boolean {
  const store = useStore<RootState>()
  useReturnToFront(() => {
    const { checkDarkMode, themeSelected } = store.getState().app
    if (checkDarkMode && themeSelected !== 'dark') store.dispatch(AppActions.darkModeStatus(false))
  })
  return useAppSelector(({ app }) => app.checkDarkMode)
}
