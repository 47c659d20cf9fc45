import { useEffect } from 'react'

import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'

/** After any kind of sign-out, the dashboard loads afresh for whoever signs in. */
export function useDashboardReload(): void {
  const signedIn = useAppSelector(({ app }) => app.signedIn)
  useEffect(() => {
    if (!signedIn) GetterSetter.setDashboardLoaded(false)
  }, [signedIn])
}
