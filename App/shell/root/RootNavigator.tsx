/*
 * Chooses by the page from `rootPage` which of four trees is drawn; a change of page takes the old
 * tree down with its navigation state.
 */
import { useEffect } from 'react'

import { AuthStack } from '#/account/AuthStack'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'

import { AppStack } from './AppStack'
import { MaintenanceScreen } from './MaintenanceScreen'
import { reached } from './milestones'
import { rootPage } from './rootPage'
import { SplashScreen } from './SplashScreen'

export function RootNavigator() {
  const page = useAppSelector(rootPage)
  const opted = useAppSelector(({ app }) => app.opted)

  // The opt-in that another account left unfinished is done with once the record has changed.
  useEffect(() => GetterSetter.setUserChangedWithoutCompletedItsProfile(false), [opted])

  // Maintenance counts too, even before anything is restored. The mark is set again at each later
  // change to a page other than the splash, such as a sign-out.
  useEffect(() => {
    if (page !== 'splash') reached('stateRestored')
  }, [page])

  switch (page) {
    case 'maintenance':
      return <MaintenanceScreen />
    case 'splash':
      return <SplashScreen />
    case 'signedIn':
      return <AppStack />
    case 'signedOut':
      return <AuthStack screenName="StartScreen" />
  }
}
